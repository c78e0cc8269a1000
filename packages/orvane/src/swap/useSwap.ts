import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { useGetAccount } from '../core/account';
import { Exact, getBalanceTokenFormatted, getBaseUnits } from '../core/amounts';
import { useFollowBalances, useGetAllBalances, type WalletToken } from '../core/balances';
import { useUser } from '../core/user';
import { getWalletToken } from '../core/walletToken';
import { host } from '../host';
import { SCREENS } from '../navigation/screens';
import { useWalletParams, walletNavigation } from '../navigation/walletNavigation';
import { firstPriority } from '../transactions/priorities';
import { encodeApprove } from '../transactions/tokenCalls';
import { useGetGas } from '../transactions/useGetGas';
import { SEGMENT_EVENTS } from '../ui/events';
import { formatNumber } from '../ui/formats';
import {
  addressOf,
  canBeSwapped,
  findByAddress,
  getWrappedAddress,
  isSameAddress,
  partialValue,
  refusalOf,
  type SwapChoice,
  spendableOf,
  toSwapToken,
} from './swapModel';
import {
  type SwapQuestion,
  useGetSwapAllowance,
  useGetTokensToSwap,
  usePostSwapOrder,
  useSwapQuote,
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

interface Typed {
  /** Plain digits. */
  text: string;
  /** The token for which the amount was typed. It doesn't count for another one. */
  token?: string;
}

const NOTHING: Typed = { text: '' };
/** How many decimals "max" writes for a coin. */
const SHORT = 8;

/** The swap of one token of the selected network for another. */
export function useSwap() {
  const { selectedChain } = useUser();
  const { address } = useGetAccount();
  const { allTokens, isLoading, error: balancesError, refresh } = useGetAllBalances();
  const followBalances = useFollowBalances();
  const { tokens: swapTokens = [], isLoading: isListing } = useGetTokensToSwap();
  const { choice, choose } = useChoice(selectedChain.id);
  const [lastTyped, setTyped] = useState(NOTHING);
  const [asked, setAsked] = useState<SwapQuestion>();
  const [isOrdering, setOrdering] = useState(false);
  const [failure, setFailure] = useState<string>();
  const [receipt, setReceipt] = useState<SwapTrxDetails>();
  const postOrder = usePostSwapOrder();

  const own = allTokens.filter(canBeSwapped(selectedChain.id));
  const fromToken = findByAddress(own, choice.from, addressOf) ?? own[0];
  const owned = findByAddress(own, choice.to, addressOf);
  const toToken =
    findByAddress(swapTokens, choice.to, (token) => token.address) ??
    (owned && toSwapToken(owned, swapTokens));
  const spendable = useSpendable(fromToken);
  const { text } = lastTyped.token === nameOf(fromToken, selectedChain.id) ? lastTyped : NOTHING;
  const amount = fromToken && /\d/.test(text) ? getBaseUnits(text, fromToken.decimals) : '0';
  const isValidAmount =
    spendable !== undefined && new Exact(amount).gt(0) && new Exact(amount).lte(spendable.most);

  const question: SwapQuestion | undefined =
    fromToken && toToken && isValidAmount
      ? { from: addressOf(fromToken), fromSymbol: fromToken.symbol, to: toToken, amount }
      : undefined;
  // An edit, another token or another network is another question: nobody has asked that one yet.
  const isAsked = isSameQuestion(asked, question);
  const {
    quote,
    isLoading: isQuoting,
    refusal,
    isExpired,
    ask,
  } = useSwapQuote(isAsked ? question : undefined);

  const listed = findByAddress(swapTokens, fromToken && addressOf(fromToken), (token) => token.address);
  const usePermit = listed?.eip2612 === true;
  const needsAllowance = fromToken !== undefined && !fromToken.isNative && !usePermit;
  const { allowance, isLoading: isReadingAllowance } = useGetSwapAllowance(
    needsAllowance ? addressOf(fromToken) : undefined,
  );
  // The list tells which tokens need none: it costs a fee.
  const isCheckingAllowance = needsAllowance && (isListing || isReadingAllowance);
  const notAllowed =
    needsAllowance && !isCheckingAllowance && isValidAmount && new Exact(allowance ?? 0).lt(amount);

  const change = (next: string, token = fromToken) => {
    setTyped({ text: next, token: nameOf(token, selectedChain.id) });
    setFailure(undefined);
  };
  const tellProblem = () => {
    if (fromToken && new Exact(amount).gt(fromToken.balance.amount))
      return 'orvane_mobile_swap_no_funds_error';
    if (spendable && new Exact(amount).gt(spendable.most)) return 'orvane_mobile_swap_native_token_error';
    return failure ?? (refusal && refusalOf(refusal.detail));
  };
  const requestQuote = () => {
    setFailure(undefined);
    if (isAsked) ask();
    else setAsked(question);
  };

  const order = async () => {
    if (!question || !quote || !fromToken) return;
    if (isExpired()) {
      ask();
      return;
    }
    if (fromToken.isNative) {
      walletNavigation.navigate(SCREENS.SWAP_NATIVE, {
        amount: new Exact(text).toFixed(),
        units: amount,
        worth: partialValue(text, fromToken),
        choice: { ...choice, from: addressOf(fromToken) },
      });
      return;
    }
    setOrdering(true);
    setFailure(undefined);
    const orvaneSecret = await getWalletToken();
    // The customer has been told why there is none.
    const outcome = orvaneSecret
      ? await postOrder({
          orvaneSecret,
          fromTokenAddress: question.from,
          toTokenAddress: question.to.address,
          amount,
          usePermit,
        })
      : undefined;
    setOrdering(false);
    if (!outcome) return;
    followBalances();
    if (outcome.ended === 'unknown') {
      // Clears the form, since another press could swap a second time.
      setAsked(undefined);
      change('');
      walletNavigation.navigate(SCREENS.ERROR, { isUncertain: true });
    } else if (outcome.ended === 'refused' || !outcome.data.createdOrder) {
      setFailure('orvane_mobile_swap_error');
    } else {
      host.track(SEGMENT_EVENTS.SWAP_SUCCESS, {
        amount: text,
        token_from: fromToken.symbol,
        token_to: question.to.symbol,
      });
      setTyped(NOTHING);
      setReceipt({
        fromAddress: address ?? '',
        toAddress: question.to.address,
        from: describe(fromToken.symbol, fromToken.name, fromToken.logo.url, text),
        to: describe(question.to.symbol, question.to.name, question.to.logoURI, quote.received),
        trxHash: outcome.data.createdOrder.orderHash,
        gasFee: quote.networkCommission,
        date: new Date(),
      });
    }
  };

  return {
    selectedChain,
    fromToken,
    toToken,
    text,
    /** Nothing can be ordered until it is known whether the aggregator may take the token. */
    canGoOn: isValidAmount && !notAllowed && toToken !== undefined && !isQuoting && !isCheckingAllowance,
    valueInUsd: fromToken && /\d/.test(text) ? partialValue(text, fromToken) : undefined,
    error: tellProblem(),
    quote,
    isQuoting,
    isOrdering,
    notAllowed,
    isLoading: isLoading && own.length === 0,
    hasFailed: Boolean(balancesError) && own.length === 0,
    retry: refresh,
    canSwitch: owned !== undefined && fromToken !== undefined,
    receipt,
    onChangeAmount: (plain: string) => change(plain),
    onUseMax:
      fromToken &&
      spendable &&
      (() => {
        const all = new Exact(getBalanceTokenFormatted(spendable.offered, fromToken.decimals));
        // Cutting a coin's decimals loses nothing: some of it stays for the fee anyway.
        change(
          all.toDecimalPlaces(fromToken.isNative ? SHORT : fromToken.decimals, Exact.ROUND_DOWN).toFixed(),
        );
      }),
    /** Exchanges the two tokens; the amount that would have been received becomes the one to give. */
    onSwitch: () => {
      if (!owned || !fromToken) return;
      choose({ ...choice, from: addressOf(owned), to: addressOf(fromToken) });
      change(quote?.received ?? '', owned);
    },
    onPick: (side: 'from' | 'to') =>
      walletNavigation.navigate(SCREENS.SELECT_TOKENS_TO_SWAP, {
        side,
        choice: { ...choice, from: fromToken && addressOf(fromToken) },
      }),
    onAllow: () =>
      fromToken &&
      walletNavigation.navigate(SCREENS.SWAP_ALLOWANCE, {
        token: fromToken,
        amount: new Exact(text).toFixed(),
        choice: { ...choice, from: addressOf(fromToken) },
      }),
    onPressButton: quote ? order : requestQuote,
  };
}

/** Which tokens the customer has chosen. The screen's parameters keep it: other screens come back with a new one. */
function useChoice(chainId: string) {
  const navigation = useNavigation();
  const chosen = useWalletParams(SCREENS.SWAP)?.choice;
  // Another network has other tokens.
  const choice: SwapChoice = chosen?.chainId === chainId ? chosen : { chainId };
  return { choice, choose: (next: SwapChoice) => navigation.setParams({ choice: next }) };
}

const describe = (symbol: string, name: string, icon: string | null | undefined, amount: string) => ({
  symbol,
  name,
  icon: icon ?? undefined,
  amount: formatNumber(amount, { code: symbol }),
});

/** The same key for a coin and its wrapped token, since the coin is converted first. */
const nameOf = (token: WalletToken | undefined, chainId: string) =>
  token && `${chainId} ${((token.isNative && getWrappedAddress(chainId)) || addressOf(token)).toLowerCase()}`;

/** How much of a token can be given; nothing while a coin's fees aren't known. */
function useSpendable(token: WalletToken | undefined) {
  const { id, swapSpender } = useUser().selectedChain;
  const wrapped = token?.isNative ? getWrappedAddress(id) : undefined;
  const { estimate, hasFailed } = useGetGas(
    wrapped ? { to: wrapped, value: '0', data: encodeApprove(swapSpender, '1') } : undefined,
  );
  // They are told again, and needed, when the conversion is confirmed.
  const fee = wrapped && !hasFailed ? estimate?.estimatedTxFees[firstPriority(id)]?.wei : '0';
  return token && fee !== undefined ? spendableOf(token, fee) : undefined;
}

const isSameQuestion = (one: SwapQuestion | undefined, other: SwapQuestion | undefined): boolean =>
  one !== undefined &&
  other !== undefined &&
  one.amount === other.amount &&
  isSameAddress(one.from, other.from) &&
  isSameAddress(one.to.address, other.to.address);
