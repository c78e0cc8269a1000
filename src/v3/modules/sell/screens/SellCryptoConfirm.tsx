import { useIsFocused, useNavigation } from '@react-navigation/native';
import { useEffect, useEffectEvent, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useSelector } from 'react-redux';
import { postTrade } from '@/api/actions/transactionsActions';
import { createApi } from '@/api/request/createApi';
import { navigationService, useRouteParams } from '@/app/shared/navigation';
import { Missing } from '@/components/Missing';
import { Page } from '@/components/Page';
import { TransactionConfirm } from '@/components/transaction/TransactionConfirm';
import { useNavigationHeaderTitle } from '@/components/useNavigationHeaderTitle';
import { tickers } from '@/lib/core/basics';
import { useCreation } from '@/money/creation/useCreation';
import { timeLeft, useSecondsLeft } from '@/money/quotes/deadline';
import { useMoney } from '@/money/useMoney';
import type { RootState } from '@/store/rootReducer';
import { SellEvents, trackSell, viewSell } from '../sellEvents';
import { priceSale } from '../sellModel';
import { useSellTerms } from '../useSellTerms';

/** A sale at the promised price. When the price runs out the customer is back at the amount, where he gets a new one. */
export default function SellCryptoConfirm() {
  const { t } = useTranslation();
  const { format, price, feeRate } = useMoney();
  const { crypto, ticker, gateway, promise, deadline } = useRouteParams('SellCryptoConfirm');
  const { money, pair, fees, holds, reading, balanceOf } = useSellTerms(ticker);
  const { fee = '0', alternativeFee = '0' } = fees ?? {};
  const isZltEnabled = useSelector(({ zlt }: RootState) => zlt.ZLTEnabled === true);
  const [paysInZlt, setPaysInZlt] = useState(false);
  const { isCreating, create } = useCreation();
  const navigation = useNavigation();
  const isInFront = useIsFocused();
  const secondsLeft = useSecondsLeft(deadline);
  useNavigationHeaderTitle('confirm_sell_for');

  const rewardBalance = balanceOf(tickers.ZLT);
  const sale = priceSale({
    crypto,
    ticker,
    fee,
    alternativeFee,
    rate: promise.sell_rate,
    rewardRate: promise.alt_sell_rate,
    rewardBalance,
    rewardTicker: tickers.ZLT,
  });
  const inMoney = (value: string) => format({ value, currency: money });
  const told = {
    txn_type: 'SELL',
    source_currency: money,
    destination_currency: ticker,
    total_fiat: sale.amount,
  };
  const view = useEffectEvent(() => viewSell(SellEvents.View_trade_confirm, told));
  useEffect(() => view(), []);

  /** From under another screen it would take that one away. */
  const leave = () => navigation.isFocused() && navigationService.goBack();
  const cancel = () => {
    trackSell(SellEvents.Select_trade_confirm_cancel, told);
    leave();
  };
  const hasRunOut = secondsLeft === 0 && !isCreating && isInFront;
  const runOut = useEffectEvent(cancel);
  useEffect(() => {
    if (hasRunOut) runOut();
  }, [hasRunOut]);

  const sell = async () => {
    if (!(await holds()) || timeLeft(deadline) === 0) return;
    await create({
      send: async () =>
        postTrade(await createApi('CREATE_TRANSACTION_REQUEST'), {
          txn_type: 'SELL',
          amount: crypto,
          promise: promise.uuid,
          currency_pair: pair,
          gateway_data: {},
          gateway,
          alternative_fee: paysInZlt,
        }),
      onDone: ({ id }) => {
        trackSell(SellEvents.Select_trade_confirm_continue, told);
        navigationService.openOverHome({ name: 'SwapResult', params: { id } });
      },
      errorKey: 'sell_error',
      // The price is used up.
      onRefused: leave,
      onUnknown: navigationService.goBack,
    });
  };

  if (!fees) return <Missing {...reading} />;
  return (
    <Page>
      <TransactionConfirm
        image
        ticker={ticker}
        amountDetail={format({ value: crypto, currency: ticker, withTicker: false })}
        conversionDetail={inMoney(sale.amount)}
        amount={price(promise.sell_rate, money)}
        expiresIn={secondsLeft}
        details={[
          { text: t('sale_amount'), value: inMoney(sale.amount) },
          { text: `${t('zelto_fee')} ${feeRate(fee)}`, value: inMoney(sale.fee), disabled: paysInZlt },
          {
            text: `${t('zelto_fee')} ${feeRate(alternativeFee)}`,
            value: `${format({ value: sale.inReward, currency: tickers.ZLT })}`,
            value2: `≈ ${inMoney(sale.alternativeFee)}`,
            disabled: !paysInZlt,
          },
        ]}
        result={{ text: t('total_to_accredit'), value: inMoney(paysInZlt ? sale.amount : sale.total) }}
        enabledFeeZLT={
          isZltEnabled && Number(sale.fee) > 0 && sale.inReward !== undefined && rewardBalance !== ''
        }
        activeFeeZLT={paysInZlt}
        setActiveFeeZLT={(isOn) => {
          trackSell(SellEvents.Select_trade_confirm_fee_discount, { ...told, discount_fee: isOn });
          setPaysInZlt(isOn);
        }}
        zltEnough={sale.isRewardEnough}
        totalZLT={format({ value: rewardBalance, currency: tickers.ZLT, withTicker: false })}
        continueText={t('sell')}
        onPressContinue={sell}
        cancelText={t('cancel')}
        cancel={cancel}
        loading={isCreating}
      />
    </Page>
  );
}
