import { useEffect, useEffectEvent, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useSelector } from 'react-redux';
import { postTrade } from '@/api/actions/transactionsActions';
import { toRequestNumber } from '@/api/figures';
import { createApi } from '@/api/request/createApi';
import { navigationService, useCloseScreen, useRouteParams } from '@/app/shared/navigation';
import { useScreenTitle } from '@/app/shared/screens/useScreenTitle';
import { LoadingOrError } from '@/components/LoadingOrError';
import { Page } from '@/components/Page';
import { TransactionConfirm } from '@/components/transaction/TransactionConfirm';
import { useBalanceOf } from '@/money/balances/useBalanceOf';
import { useCreateTransaction } from '@/money/creation/useCreateTransaction';
import { useFees } from '@/money/gateways/useGateways';
import { useConfirmationValues } from '@/money/resources/useConfirmationValues';
import { useFeeFormat } from '@/money/useFeeFormat';
import { useMoneyFormat } from '@/money/useMoneyFormat';
import type { RootState } from '@/store/rootReducer';
import { accountCurrencySelector } from '@/store/selectors';
import { SellEvents, trackSell, trackSellView } from '../sellEvents';
import { calculateSale } from '../sellModel';
import { SELL_GATEWAY } from '../useSellTerms';

/**
 * Confirmation of a sale at a price that the exchange guarantees for a while. When that is over, the customer
 * is back on the screen before, which requests a new one.
 */
export default function SellCryptoConfirm() {
  const { t } = useTranslation();
  const { fiat, format } = useMoneyFormat();
  const { getCostRows } = useFeeFormat('SELL');
  const confirmation = useSellCryptoConfirm();
  const { crypto, ticker, localCurrency, sale, selectedAlternative } = confirmation;
  useScreenTitle(`${t('confirm_sell_for')}:`);

  if (!sale) return <LoadingOrError {...confirmation.loadState} />;

  const formatMoney = (value: string) => fiat({ value, currency: localCurrency });
  const costs = selectedAlternative
    ? { ...selectedAlternative, worth: `≈ ${formatMoney(selectedAlternative.feeInMoney)}` }
    : sale;
  return (
    <Page>
      <TransactionConfirm
        image
        ticker={ticker}
        amountDetail={format({ value: crypto, currency: ticker, withTicker: false })}
        conversionDetail={formatMoney(sale.amount)}
        amount={fiat({ value: confirmation.price.sell_rate, currency: localCurrency, isPrice: true })}
        expiresIn={confirmation.price.expires_in}
        details={[
          { text: t('sale_amount'), value: formatMoney(sale.amount) },
          ...getCostRows({ fee: costs }, fiat),
        ]}
        result={{ text: t('total_to_accredit'), value: formatMoney(costs.rest) }}
        enabledFeeZLT={confirmation.alternative !== undefined}
        activeFeeZLT={selectedAlternative !== undefined}
        setActiveFeeZLT={confirmation.onToggleAlternative}
        zltEnough={sale.alternative.isEnough}
        totalZLT={format({
          value: confirmation.feeCoinBalance,
          currency: sale.alternative.currency,
          withTicker: false,
        })}
        continueText={t('sell')}
        onPressContinue={confirmation.onSell}
        cancelText={t('cancel')}
        cancel={confirmation.onCancel}
        loading={confirmation.isCreating}
      />
    </Page>
  );
}

/** Makes the sale at its guaranteed price. */
function useSellCryptoConfirm() {
  const { crypto, ticker, price } = useRouteParams('SellCryptoConfirm');
  const closeScreen = useCloseScreen();
  const localCurrency = useSelector(accountCurrencySelector) ?? '';
  const currency_pair = `${ticker}_${localCurrency}`;
  const { shown, loadState, isStillValid } = useConfirmationValues({
    fees: useFees({ gateway: SELL_GATEWAY, action: 'SELL', pair: currency_pair }),
  });
  const fees = shown?.fees;
  /** The other coin that can pay the fee. */
  const feeCoin = fees?.alternativeTicker;
  const isZltEnabled = useSelector(({ zlt }: RootState) => zlt.ZLTEnabled === true);
  const feeCoinBalance = useBalanceOf()(feeCoin);
  const [wantsAlternative, setWantsAlternative] = useState(false);
  const { isCreating, create } = useCreateTransaction();

  const sale =
    fees &&
    calculateSale({
      crypto,
      ticker,
      moneyTicker: localCurrency,
      fees,
      rate: price.sell_rate,
      alternativeRate: price.alt_sell_rate,
      alternativeBalance: feeCoinBalance,
    });
  const hasFee = Number(sale?.fee) > 0;
  const canUseFeeCoin = isZltEnabled && feeCoin && feeCoinBalance && hasFee;
  /** The costs in the other coin. Undefined without such a coin, its price, a fee or a known balance. */
  const alternative = canUseFeeCoin && sale?.alternative.fee ? sale.alternative : undefined;
  /** Set if the customer has chosen to pay the fee in the other coin. */
  const selectedAlternative = wantsAlternative ? alternative : undefined;

  const eventParams = {
    txn_type: 'SELL',
    source_currency: localCurrency,
    destination_currency: ticker,
    total_fiat: sale && Number(sale.amount),
  };
  const trackView = useEffectEvent(() => trackSellView(SellEvents.View_trade_confirm, eventParams));
  const isLoaded = sale !== undefined;
  useEffect(() => {
    if (isLoaded) trackView();
  }, [isLoaded]);

  const onToggleAlternative = (isEnabled: boolean) => {
    const params = { ...eventParams, discount_fee: isEnabled };
    trackSell(SellEvents.Select_trade_confirm_fee_discount, params);
    setWantsAlternative(isEnabled);
  };
  const onCancel = () => {
    trackSell(SellEvents.Select_trade_confirm_cancel, eventParams);
    closeScreen();
  };
  const onSell = () =>
    create({
      isStillValid,
      send: async () =>
        postTrade(await createApi('CREATE_TRANSACTION_REQUEST'), {
          txn_type: 'SELL',
          amount: toRequestNumber(crypto),
          promise: price.uuid,
          currency_pair,
          gateway_data: {},
          gateway: SELL_GATEWAY,
          alternative_fee: selectedAlternative !== undefined,
        }),
      onDone: ({ id }) => {
        trackSell(SellEvents.Select_trade_confirm_continue, eventParams);
        navigationService.openOverHome({ name: 'SwapResult', params: { id } });
      },
      errorKey: 'sell_error',
      showsReason: true,
      onOutcomeUnknown: navigationService.goHome,
    });

  return {
    crypto,
    ticker,
    localCurrency,
    price,
    loadState,
    sale,
    feeCoinBalance,
    alternative,
    selectedAlternative,
    isCreating,
    onToggleAlternative,
    onCancel,
    onSell,
  };
}
