import { TextView, type TextViewProps } from '@zelto/norvela';
import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useSelector } from 'react-redux';
import { getQuessaLimits, type QuessaLimits } from '@/api/actions/limitsActions';
import { ApiFailure } from '@/api/request/answer';
import { getFormatDate } from '@/money/market/formats';
import { useMoneyFormat } from '@/money/useMoneyFormat';
import { accountDataSelector } from '@/store/selectors';
import { useAppDispatch } from '@/store/useAppDispatch';
import { Panel } from './Panel';

/** Panel with the limits that the premium programme grants. Renders nothing for other customers. */
export function QuessaLimitsHeader() {
  const isPremium = useSelector(accountDataSelector)?.is_otc_account;
  return isPremium ? <GrantedLimits /> : null;
}

function GrantedLimits() {
  const { t } = useTranslation();
  const dispatch = useAppDispatch();
  const { amount } = useMoneyFormat();
  const [limits, setLimits] = useState<QuessaLimits['data']>();
  const [isOpen, setOpen] = useState(false);
  useEffect(() => {
    dispatch(getQuessaLimits()).then((response) => {
      if (response instanceof ApiFailure || response.data.status !== 'success') return;
      setLimits(response.data.data);
    });
  }, [dispatch]);
  if (!limits) return null;

  const { created, buy_limit, sell_limit, currency } = limits;
  const formatAmount = (value: string) => amount({ amount: value, currency, always: true });
  return (
    <Panel
      title={t('quessa_active_limits_header_title')}
      icon="ZeltoQuessaLogo"
      isOpen={isOpen}
      onToggle={() => setOpen(!isOpen)}
    >
      <Line
        label={t('quessa_active_limits_date_title')}
        value={getFormatDate(created, 'D/MM/Y')}
        valueColor="primary"
      />
      <Line label={t('quessa_active_limits_item_title_buy')} value={formatAmount(buy_limit)} />
      <Line label={t('quessa_active_limits_item_title_sell')} value={formatAmount(sell_limit)} />
    </Panel>
  );
}

interface LineProps {
  label: string;
  value: string;
  valueColor?: TextViewProps['textColor'];
}

const Line = ({ label, value, valueColor }: LineProps) => (
  <TextView fontSize="BodyM" textColor="neutralLight" textAlign="Left">
    {`${label}: `}
    <TextView fontSize="BodyM" fontType="Bold" textColor={valueColor}>
      {value}
    </TextView>
  </TextView>
);
