import { toDecimal } from '@zelto/core-library';
import { Alert } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { useSelector } from 'react-redux';
import { openRoute } from '@/app/shared/navigation';
import { CurrencySheet } from '@/components/currencies/CurrencySheet';
import { OneLine } from '@/components/OneLine';
import { useCurrencies } from '@/money/currencies/useCurrencies';
import { useMoney } from '@/money/useMoney';
import { balanceDataSelector } from '@/store/selectors';

interface BalanceSheetProps {
  isVisible: boolean;
  selected: string;
  onSelect: (ticker: string) => void;
  onClose: () => void;
}

/** Which balance pays. Empty ones can't. */
export function BalanceSheet({ isVisible, selected, onSelect, onClose }: BalanceSheetProps) {
  const { t } = useTranslation();
  const { format } = useMoney();
  const { getCurrencyInfo } = useCurrencies();
  const filled = useSelector(balanceDataSelector)
    .filter(({ amount }) => toDecimal(amount || 0).gt(0))
    .toSorted((one, other) => toDecimal(other.amount).cmp(one.amount));
  const amounts = new Map(filled.map(({ currency, amount }) => [currency, amount]));
  return (
    <CurrencySheet
      isVisible={isVisible}
      title={t('uma_complete_amount_modal_send_currency_subtitle')}
      currencies={filled.flatMap(({ currency }) => getCurrencyInfo(currency) ?? [])}
      selected={selected}
      onSelect={onSelect}
      onClose={onClose}
      renderDetail={(currency) => (
        <OneLine fontSize="BodyM" fontType="Bold" textAlign="Right" style={{ maxWidth: '50%' }}>
          {format({ value: amounts.get(currency), currency })}
        </OneLine>
      )}
      empty={
        <Alert
          widthAlert="100%"
          hideClose
          titleText={t('uma_modal_select_send_currency_alert_title')}
          numberOfLinesForTitle={2}
          showAction
          actionName={t('uma_modal_select_send_currency_alert_action')}
          onPressAction={() => {
            onClose();
            openRoute({ name: 'Buy' });
          }}
        />
      }
    />
  );
}
