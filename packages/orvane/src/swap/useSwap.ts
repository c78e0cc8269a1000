import { useNavigation } from '@react-navigation/native';
import { useRef, useState } from 'react';
import { useGetAccount } from '../core/account';
import { Exact, getBaseUnits } from '../core/amounts';
import { useGetAllBalances, useRefreshBalances, type WalletToken } from '../core/balances';
import { useUser } from '../core/user';
import { getWalletToken } from '../core/walletToken';
import { host } from '../host';
import { SCREENS } from '../navigation/screens';
import { useWalletParams, walletNavigation } from '../navigation/walletNavigation';
import { SEGMENT_EVENTS } from '../ui/events';
import type { SwapChoice } from './routes';
import {
  addressOf,
  findByAddress,
  isSameAddress,
  partialValue,
  readAmount,
  refusalOf,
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
  text: string;
  /** The whole balance: its last digits don't pass through the text. */
  isMax: boolean;
}

const NOTHING: Typed = { text: '', isMax: false };

/** The swap of one token of the selected network for another. */
export function useSwap() {
  const { selectedChain } = useUser();
  const { address } = useGetAccount();
  const { allTokens, isLoading, error: balancesError, refresh } = useGetAllBalances();
  const refreshBalances = useRefreshBalances();
  const { tokens: swapTokens = [] } = useGetTokensToSwap();
  const { choice, choose } = useChoice(selectedChain.id);
  const [typed, setTyped] = useState(NOTHING);
  const [asked, setAsked] = useState<SwapQuestion>();
  const [isOrdering, setOrdering] = useState(false);
  /** A second press can come before the first one is drawn. */
  const hasBegun = useRef(false);
  const [failure, setFailure] = useState<string>();
  const [receipt, setReceipt] = useState<SwapTrxDetails>();
  const postOrder = usePostSwapOrder();

  const own = allTokens.filter(({ possibleSpam }) => !possibleSpam);
  const fromToken = findByAddress(own, choice.from, addressOf) ?? own[0];
  const owned = findByAddress(own, choice.to, addressOf);
  const toToken =
    findByAddress(swapTokens, choice.to, (token) => token.address) ??
    (owned && toSwapToken(owned, swapTokens));
  const amount = amountOf(typed, fromToken);
  const isValidAmount =
    fromToken !== undefined && new Exact(amount).gt(0) && new Exact(amount).lte(fromToken.balance.amount);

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
  const { allowance, isLoading: isCheckingAllowance } = useGetSwapAllowance(
    needsAllowance ? addressOf(fromToken) : undefined,
  );
  const notAllowed =
    needsAllowance && !isCheckingAllowance && isValidAmount && new Exact(allowance ?? 0).lt(amount);

  const change = (next: Typed) => {
    setTyped(next);
    setFailure(undefined);
  };
  const requestQuote = () => {
    setFailure(undefined);
    if (isAsked) ask();
    else setAsked(question);
  };

  const order = async () => {
    if (!question || !quote || !fromToken || hasBegun.current) return;
    if (isExpired()) {
      ask();
      return;
    }
    if (fromToken.isNative) {
      walletNavigation.navigate(SCREENS.SWAP_NATIVE, {
        amount: new Exact(typed.text).toFixed(),
        units: amount,
        choice,
      });
      return;
    }
    hasBegun.current = true;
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
    hasBegun.current = false;
    setOrdering(false);
    if (!outcome) return;
    refreshBalances();
    if (outcome.ended === 'unknown') {
      // One more press could swap again.
      setAsked(undefined);
      change(NOTHING);
      walletNavigation.navigate(SCREENS.ERROR, { isUncertain: true });
    } else if (outcome.ended === 'refused' || !outcome.data.createdOrder) {
      setFailure('orvane_mobile_swap_error');
    } else {
      host.track(SEGMENT_EVENTS.SWAP_SUCCESS, {
        amount: typed.text,
        token_from: fromToken.symbol,
        token_to: question.to.symbol,
      });
      setTyped(NOTHING);
      setReceipt({
        fromAddress: address ?? '',
        toAddress: question.to.address,
        from: describe(fromToken.symbol, fromToken.name, fromToken.logo.url, typed.text),
        to: describe(question.to.symbol, question.to.name, question.to.logoURI, quote.toTokenAmount),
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
    text: typed.text,
    isValidAmount,
    valueInUsd: fromToken && typed.text ? partialValue(typed.text, fromToken) : undefined,
    isTooMuch: fromToken !== undefined && new Exact(amount).gt(fromToken.balance.amount),
    error: failure ?? (refusal && refusalOf(refusal.detail)),
    quote,
    isQuoting,
    isOrdering,
    notAllowed,
    isLoading: isLoading && own.length === 0,
    hasFailed: Boolean(balancesError) && own.length === 0,
    retry: refresh,
    canSwitch: owned !== undefined && fromToken !== undefined,
    receipt,
    onChangeAmount: (text: string) => {
      const plain = readAmount(text, fromToken?.decimals ?? 0);
      if (plain !== undefined) change({ text: plain, isMax: false });
    },
    onUseMax: () => fromToken && change({ text: fromToken.balance.amountFormated, isMax: true }),
    onSwitch: () => {
      if (!owned || !fromToken) return;
      choose({ ...choice, from: addressOf(owned), to: addressOf(fromToken) });
      change(NOTHING);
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
        amount: new Exact(typed.text).toFixed(),
        choice: { ...choice, from: addressOf(fromToken) },
      }),
    onPressButton: quote ? order : requestQuote,
    onPromiseExpired: ask,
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
  amount: `${amount} ${symbol}`,
});

function amountOf({ text, isMax }: Typed, token: WalletToken | undefined): string {
  if (!token || !/\d/.test(text)) return '0';
  return isMax ? token.balance.amount : getBaseUnits(text, token.decimals);
}

const isSameQuestion = (one: SwapQuestion | undefined, other: SwapQuestion | undefined): boolean =>
  one !== undefined &&
  other !== undefined &&
  one.amount === other.amount &&
  isSameAddress(one.from, other.from) &&
  isSameAddress(one.to.address, other.to.address);
