import { Loader, NorvelaButton, TextView } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { useScreenTitle } from '@/app/shared/screens/useScreenTitle';
import { AmountEntry } from '@/components/amount/AmountEntry';
import { LoadingOrError } from '@/components/LoadingOrError';
import { ConditionsModal } from '@/components/modals/ConditionsModal';
import { Page } from '@/components/Page';
import { useTradeData } from '@/money/quotes/useTradeData';
import { useFeeFormat } from '@/money/useFeeFormat';
import { QuotationInfo } from '../components/QuotationInfo';
import { useBuyCryptoDirectBuyAmount } from '../useDirectBuy';

/** Screen for the amount of a purchase that is paid through a payment service. */
export default function BuyCryptoDirectBuyAmount() {
  const { t } = useTranslation();
  useScreenTitle(t('cashIn_deposit_amount_input'));
  const { formatFeeLine } = useFeeFormat('BUY');
  const purchase = useBuyCryptoDirectBuyAmount();
  const { currency, costs, rate, error, errorText } = purchase;
  const { state, retry } = useTradeData();

  if (state !== 'success') return <LoadingOrError state={state} retry={retry} />;
  if (!costs) return <LoadingOrError {...purchase.loadState} />;
  return (
    <Page>
      <AmountEntry
        cryptoTicker={currency}
        conversionRate={rate}
        toggleVisible={false}
        onValueChange={(_numbers, { money = '0' }) => purchase.setAmount(money)}
      >
        <QuotationInfo currency={currency} />
        {Number(costs.percentage) > 0 && (
          <TextView fontSize="BodyM" textColor="neutralLight">
            {formatFeeLine(costs)}
          </TextView>
        )}
        {errorText ? (
          <TextView fontSize="BodyM" textColor="error" nativeProps={{ role: 'alert' }}>
            {errorText}
          </TextView>
        ) : null}
      </AmountEntry>
      <NorvelaButton
        buttonType="PRIMARY"
        buttonSize="LARGE"
        text={t('continue')}
        disabled={error}
        terms={rate}
        onPress={purchase.next}
      />
      {/* The money must come from an account in the customer's own name. */}
      <ConditionsModal
        isVisible={purchase.isDialogOpen}
        iconClose
        title={t('buy_crypto_direct_buy_amount_modal_title')}
        subtitle={t('buy_crypto_direct_buy_amount_modal_subtitle')}
        onPress={purchase.buy}
        onClose={purchase.closeDialog}
      />
      {purchase.isCreating && <Loader />}
    </Page>
  );
}
