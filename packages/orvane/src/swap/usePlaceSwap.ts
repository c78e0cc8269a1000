import { useRoute } from '@react-navigation/native';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useGetAccount } from '../core/account';
import { useRefreshAfterPayment, type WalletToken } from '../core/balances';
import { host } from '../host';
import { showToastIfLeft } from '../results/showResult';
import { SEGMENT_EVENTS } from '../ui/events';
import { formatNumber } from '../ui/formats';
import {
  type SwapQuoteRequest,
  useForgetAllowances,
  usePostSwapOrder,
  type useSwapQuote,
} from './swapRequests';

/** The receipt of a swap. */
export interface SwapTrxDetails {
  fromAddress: string;
  toAddress: string;
  from: { symbol: string; name: string; icon?: string; amount: string };
  to: { symbol: string; name: string; icon?: string; amount: string };
  trxHash: string;
  gasFee: string;
  date: Date;
}

interface Order {
  question: SwapQuoteRequest;
  quote: NonNullable<ReturnType<typeof useSwapQuote>['quote']>;
  fromToken: WalletToken;
  /** The typed amount, in plain digits. */
  text: string;
  usePermit: boolean;
}

/** Places a swap at the price shown. If the customer has left the screen, a toast reports the outcome. */
export function usePlaceSwap() {
  const { t } = useTranslation();
  const { key } = useRoute();
  const { address } = useGetAccount();
  const refreshAfterPayment = useRefreshAfterPayment();
  const forgetAllowances = useForgetAllowances();
  const postOrder = usePostSwapOrder();
  const [isOrdering, setOrdering] = useState(false);
  const [failure, setFailure] = useState<string>();
  const [receipt, setReceipt] = useState<SwapTrxDetails>();

  /** Resolves to undefined if nothing was sent. The customer has then been told why. */
  const place = async ({ question, quote, fromToken, text, usePermit }: Order) => {
    setOrdering(true);
    setFailure(undefined);
    const outcome = await postOrder({
      fromTokenAddress: question.from,
      toTokenAddress: question.to.address,
      amount: question.amount,
      usePermit,
    });
    setOrdering(false);
    if (!outcome) return undefined;
    refreshAfterPayment();
    forgetAllowances();
    if (outcome.status === 'refused') {
      setFailure('orvane_mobile_swap_error');
      showToastIfLeft(key, t('orvane_mobile_trx_refused'));
      return 'refused';
    }
    if (outcome.status === 'unknown' || !outcome.data.createdOrder) return 'unknown';
    host.track(SEGMENT_EVENTS.SWAP_SUCCESS, {
      amount: text,
      token_from: fromToken.symbol,
      token_to: question.to.symbol,
    });
    setReceipt({
      fromAddress: address ?? '',
      toAddress: question.to.address,
      from: describe(fromToken.symbol, fromToken.name, fromToken.logo.url, text),
      to: describe(question.to.symbol, question.to.name, question.to.logoURI, quote.received),
      trxHash: outcome.data.createdOrder.orderHash,
      gasFee: quote.networkCommission,
      date: new Date(),
    });
    const symbols = { fromToken: fromToken.symbol, toToken: question.to.symbol };
    showToastIfLeft(key, t('orvane_mobile_completed_swap_subtitle', symbols));
    return 'done';
  };

  return { isOrdering, failure, forgetFailure: () => setFailure(undefined), receipt, place };
}

const describe = (symbol: string, name: string, icon: string | null | undefined, amount: string) => ({
  symbol,
  name,
  icon: icon ?? undefined,
  amount: formatNumber(amount, { code: symbol }),
});
