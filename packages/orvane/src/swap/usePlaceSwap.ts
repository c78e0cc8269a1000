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
  quoteRequest: SwapQuoteRequest;
  quote: NonNullable<ReturnType<typeof useSwapQuote>['quote']>;
  fromToken: WalletToken;
  /** The typed amount, in plain digits. */
  text: string;
  usePermit: boolean;
}

/** Places a swap. If the customer has left the screen, a toast reports the outcome. */
export function usePlaceSwap() {
  const { t } = useTranslation();
  const { key } = useRoute();
  const { address } = useGetAccount();
  const refreshAfterPayment = useRefreshAfterPayment();
  const forgetAllowances = useForgetAllowances();
  const postOrder = usePostSwapOrder();
  const [isOrdering, setOrdering] = useState(false);
  const [errorKey, setErrorKey] = useState<string>();
  const [receipt, setReceipt] = useState<SwapTrxDetails>();

  /** Resolves to undefined if nothing was sent, which the customer has been told, or after a logout. */
  const placeSwap = async ({ quoteRequest, quote, fromToken, text, usePermit }: Order) => {
    setOrdering(true);
    setErrorKey(undefined);
    const outcome = await postOrder({
      fromTokenAddress: quoteRequest.from,
      toTokenAddress: quoteRequest.to.address,
      amount: quoteRequest.amount,
      usePermit,
    });
    setOrdering(false);
    if (!outcome) return undefined;

    refreshAfterPayment();
    forgetAllowances();
    if (outcome.status === 'refused') {
      setErrorKey('orvane_mobile_swap_error');
      showToastIfLeft(key, t('orvane_mobile_trx_refused'));
      return 'refused';
    }
    if (outcome.status === 'unknown' || !outcome.data.createdOrder) return 'unknown';

    host.track(SEGMENT_EVENTS.SWAP_SUCCESS, {
      amount: text,
      token_from: fromToken.symbol,
      token_to: quoteRequest.to.symbol,
    });
    setReceipt({
      fromAddress: address ?? '',
      toAddress: quoteRequest.to.address,
      from: toReceiptToken(fromToken.symbol, fromToken.name, fromToken.logo.url, text),
      to: toReceiptToken(
        quoteRequest.to.symbol,
        quoteRequest.to.name,
        quoteRequest.to.logoURI,
        quote.received,
      ),
      trxHash: outcome.data.createdOrder.orderHash,
      gasFee: quote.networkCommission,
      date: new Date(),
    });
    const symbols = { fromToken: fromToken.symbol, toToken: quoteRequest.to.symbol };
    showToastIfLeft(key, t('orvane_mobile_ordered_swap_subtitle', symbols));
    return 'done';
  };

  return { isOrdering, errorKey, clearError: () => setErrorKey(undefined), receipt, placeSwap };
}

const toReceiptToken = (symbol: string, name: string, icon: string | null | undefined, amount: string) => ({
  symbol,
  name,
  icon: icon ?? undefined,
  amount: formatNumber(amount, { code: symbol }),
});
