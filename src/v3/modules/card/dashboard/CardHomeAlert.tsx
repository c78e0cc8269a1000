import { Alert } from '@zelto/norvela';
import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useCashbackPolicy } from '@/money/card/useCashbackPolicy';
import { plainStorage } from '@/platform/plainStorage';
import { DashboardBlock } from '../components/DashboardBlock';

/** Storage key, whose value is "true" once the customer has closed the alert. */
const CLOSED_KEY = '@showAlertCard';

/** Alert that says how much cashback purchases give. It is shown until the customer closes it. */
export function CardHomeAlert() {
  const { t } = useTranslation();
  const { percentage, percentageFiat, cashbackCurrencies } = useCashbackPolicy();
  const [isShown, setShown] = useState(true);

  useEffect(() => {
    plainStorage
      .getItem(CLOSED_KEY)
      .then((closed) => closed === 'true' && setShown(false))
      .catch(() => undefined);
  }, []);

  const handleClose = () => {
    setShown(false);
    // If this can't be stored, the alert appears again at the next start.
    plainStorage.setItem(CLOSED_KEY, 'true').catch(() => undefined);
  };

  if (!isShown || percentage === undefined || percentageFiat === undefined) return null;

  return (
    <DashboardBlock>
      <Alert
        alertType="Loud"
        widthAlert="100%"
        titleText={t('products_zelto_card_dashboard_alert_button_title')}
        subtitle={t('products_zelto_card_dashboard_alert_button_subtitle', {
          percentageCrypto: percentage,
          percentageFiat,
          cashbackCurrency: cashbackCurrencies,
        })}
        onClose={handleClose}
      />
    </DashboardBlock>
  );
}
