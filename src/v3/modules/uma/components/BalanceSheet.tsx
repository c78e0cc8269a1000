import { toDecimal } from '@zelto/core-library';
import { Alert } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { useSelector } from 'react-redux';
import { openRoute } from '@/app/shared/navigation';
import { AmountWithValue } from '@/components/currencies/AmountWithValue';
import { CurrencySheet } from '@/components/currencies/CurrencySheet';
import { useCurrencies } from '@/money/currencies/useCurrencies';
import { useReferenceAmount } from '@/money/prices/useReferenceAmount';
import { resources } from '@/money/resources/resources';
import { useResources } from '@/money/resources/useResources';
import { useMoneyFormat } from '@/money/useMoneyFormat';
import { balanceDataSelector } from '@/store/selectors';

interface BalanceSheetProps {
  isVisible: boolean;
  selected: string;
  onSelect: (ticker: string) => void;
  onClose: () => void;
}

/** Bottom sheet for choosing the balance from which a payment is made. Empty balances are disabled. */
export function BalanceSheet({ isVisible, selected, onSelect, onClose }: BalanceSheetProps) {
  const { t } = useTranslation();
  const { getCurrencyInfo } = useCurrencies();
  const loadState = useResources(resources.balances, resources.currencies);
  const balances = [...useSelector(balanceDataSelector)].sort((a, b) =>
    toDecimal(b.amount || 0).cmp(toDecimal(a.amount || 0)),
  );
  const amounts = new Map(balances.map(({ currency, amount }) => [currency, amount || '0']));
  const isEmpty = (ticker: string) => toDecimal(amounts.get(ticker) ?? 0).isZero();

  return (
    <CurrencySheet
      isVisible={isVisible}
      title={t('uma_complete_amount_modal_send_currency_subtitle')}
      currencies={balances.flatMap(({ currency }) => getCurrencyInfo(currency) ?? [])}
      loadState={loadState}
      selected={selected}
      onSelect={onSelect}
      onClose={onClose}
      isDisabled={isEmpty}
      renderDetail={(currency) => <BalanceAmount currency={currency} amount={amounts.get(currency) ?? '0'} />}
      footer={
        balances.every(({ currency }) => isEmpty(currency)) && (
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
        )
      }
    />
  );
}

function BalanceAmount({ currency, amount }: { currency: string; amount: string }) {
  const { format } = useMoneyFormat();
  const worth = useReferenceAmount()({ currency, amount });
  return (
    <AmountWithValue
      amount={format({ value: amount, currency })}
      worth={worth && format({ value: worth.amount, currency: worth.currency })}
    />
  );
}
