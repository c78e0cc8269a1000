import { Loader } from '@zelto/norvela';
import { useEffect, useEffectEvent, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useSelector } from 'react-redux';
import { postTrade } from '@/api/actions/transactionsActions';
import { createApi } from '@/api/request/createApi';
import { navigationService, useRouteParams } from '@/app/shared/navigation';
import { LoadError } from '@/components/LoadError';
import { LoadingOrError } from '@/components/LoadingOrError';
import { Page } from '@/components/Page';
import { TransactionConfirm } from '@/components/transaction/TransactionConfirm';
import { useNavigationHeaderTitle } from '@/components/useNavigationHeaderTitle';
import { tickers } from '@/lib/core/basics';
import { useBalanceOf } from '@/money/balances/useBalanceOf';
import { useCreateTransaction } from '@/money/creation/useCreateTransaction';
import { useFees } from '@/money/gateways/useGateways';
import { useGuaranteedPrice } from '@/money/quotes/useGuaranteedPrice';
import { useConfirmationValues } from '@/money/resources/useConfirmationValues';
import { useFeeFormat } from '@/money/useFeeFormat';
import { useMoneyFormat } from '@/money/useMoneyFormat';
import type { RootState } from '@/store/rootReducer';
import { accountCurrencySelector } from '@/store/selectors';
import { SellEvents, trackSell, trackSellView } from '../sellEvents';
import { calculateSale } from '../sellModel';
import { SELL_GATEWAY } from '../useSellTerms';

/** Confirmation of a sale at a price that the exchange holds for a while. An expired price is renewed. */
export default function SellCryptoConfirm() {
  const { t } = useTranslation();
  const { format, price } = useMoneyFormat();
  const { getFeeRow } = useFeeFormat('SELL');
  const { crypto, ticker } = useRouteParams('SellCryptoConfirm');
  const money = useSelector(accountCurrencySelector) ?? '';
  const currency_pair = `${ticker}_${money}`;
  const { shown, loadState, isStillValid } = useConfirmationValues({
    fees: useFees({ gateway: SELL_GATEWAY, action: 'SELL', pair: currency_pair }),
  });
  const coin = shown?.fees.alternativeTicker;
  const {
    quote: promise,
    deadline,
    isAsking,
    error,
    askPrice,
    take,
  } = useGuaranteedPrice({
    key: 'PROMISE_REQUEST',
    currency_pair,
    alt_currency_pair: coin ? `${coin}_${money}` : null,
    isLoaded: shown !== undefined,
  });
  const isZltEnabled = useSelector(({ zlt }: RootState) => zlt.ZLTEnabled === true);
  const rewardBalance = useBalanceOf()(tickers.ZLT);
  const [wantsZlt, setWantsZlt] = useState(false);
  const { isCreating, create } = useCreateTransaction();
  useNavigationHeaderTitle('confirm_sell_for');

  const sale =
    shown &&
    promise &&
    calculateSale({
      crypto,
      ticker,
      moneyTicker: money,
      fee: shown.fees.fee,
      alternativeFee: shown.fees.alternativeFee,
      rate: promise.sell_rate,
      rewardRate: promise.alt_sell_rate,
      rewardBalance,
      rewardTicker: tickers.ZLT,
    });
  const eventParams = {
    txn_type: 'SELL',
    source_currency: money,
    destination_currency: ticker,
    total_fiat: sale?.amount,
  };
  const trackView = useEffectEvent(() => trackSellView(SellEvents.View_trade_confirm, eventParams));
  const isPriced = sale !== undefined;
  useEffect(() => {
    if (isPriced) trackView();
  }, [isPriced]);

  if (isCreating) return <Loader />;
  if (!shown) return <LoadingOrError {...loadState} />;
  /** Why the price couldn't be renewed; undefined while a new one is being requested. */
  const failure = isAsking ? undefined : error;
  if (!sale) return <Page>{failure ? <LoadError reason={failure} onRetry={askPrice} /> : <Loader />}</Page>;

  const { fee, alternativeFee } = shown.fees;
  const inMoney = (value: string) => format({ value, currency: money });
  const canPayInZlt =
    isZltEnabled &&
    coin !== undefined &&
    Number(sale.fee) > 0 &&
    sale.inReward !== undefined &&
    rewardBalance !== '';
  const paysInZlt = wantsZlt && canPayInZlt;

  const sell = () => {
    // Sells at the price on the screen, even if a newer one is requested meanwhile.
    const taken = take();
    if (!taken) return undefined;
    return create({
      isStillValid,
      send: async () =>
        postTrade(await createApi('CREATE_TRANSACTION_REQUEST'), {
          txn_type: 'SELL',
          amount: crypto,
          promise: taken.uuid,
          currency_pair,
          gateway_data: {},
          gateway: SELL_GATEWAY,
          alternative_fee: paysInZlt,
        }),
      onDone: ({ id }) => {
        trackSell(SellEvents.Select_trade_confirm_continue, eventParams);
        navigationService.openOverHome({ name: 'SwapResult', params: { id } });
      },
      errorKey: 'sell_error',
      // Requests a new price, because a promised price can be used only once.
      onRefused: askPrice,
      onNotSent: askPrice,
      onOutcomeUnknown: navigationService.goBack,
    });
  };

  return (
    <Page>
      <TransactionConfirm
        image
        ticker={ticker}
        amountDetail={format({ value: crypto, currency: ticker, withTicker: false })}
        conversionDetail={inMoney(sale.amount)}
        amount={price(promise.sell_rate, money)}
        renewal={{ deadline, error: failure }}
        details={[
          { text: t('sale_amount'), value: inMoney(sale.amount) },
          getFeeRow(
            paysInZlt
              ? {
                  percentage: alternativeFee,
                  fee: sale.inReward,
                  currency: tickers.ZLT,
                  worth: `≈ ${inMoney(sale.alternativeFee)}`,
                }
              : { percentage: fee, fee: sale.fee, currency: money },
          ),
        ]}
        result={{ text: t('total_to_accredit'), value: inMoney(paysInZlt ? sale.amount : sale.total) }}
        enabledFeeZLT={canPayInZlt}
        activeFeeZLT={paysInZlt}
        setActiveFeeZLT={(isEnabled) => {
          trackSell(SellEvents.Select_trade_confirm_fee_discount, {
            ...eventParams,
            discount_fee: isEnabled,
          });
          setWantsZlt(isEnabled);
        }}
        zltEnough={sale.isRewardEnough}
        totalZLT={format({ value: rewardBalance, currency: tickers.ZLT, withTicker: false })}
        continueText={t(failure ? 'error_handler_action' : 'sell')}
        onPressContinue={failure ? askPrice : sell}
        cancelText={t('cancel')}
        cancel={() => {
          trackSell(SellEvents.Select_trade_confirm_cancel, eventParams);
          navigationService.goBack();
        }}
      />
    </Page>
  );
}
