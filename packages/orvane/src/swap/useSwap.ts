import { useIsFocused, useNavigation, useRoute } from '@react-navigation/native';
import { retryAll } from '@zelto/core-library';
import { useState } from 'react';
import { Exact, getBalanceTokenFormatted, getBaseUnits } from '../core/amounts';
import { useGetAllBalances, type WalletToken } from '../core/balances';
import { isSameAddress } from '../core/isSameAddress';
import { useOwnNetwork, useUser } from '../core/user';
import { SCREENS } from '../navigation/screens';
import { useWalletParams, walletNavigation } from '../navigation/walletNavigation';
import { showFailureOver } from '../results/showEnd';
import { firstPriority } from '../transactions/priorities';
import { encodeApprove } from '../transactions/tokenCalls';
import { useGetGas } from '../transactions/useGetGas';
import {
  addressOf,
  canBeSwapped,
  findByAddress,
  getWrappedAddress,
  partialValue,
  refusalOf,
  type SwapChoice,
  type SwapListToken,
  spendableOf,
  toSwapToken,
} from './swapModel';
import {
  isEnough,
  type SwapQuestion,
  useGetSwapAllowance,
  useGetTokensToSwap,
  useSwapQuote,
} from './swapRequests';
import { usePlaceSwap } from './usePlaceSwap';

interface Typed {
  /** Plain digits. */
  text: string;
  /** The token for which the amount was typed. It doesn't count for another one. */
  token?: string;
}

const NOTHING: Typed = { text: '' };
/** How many decimals "max" writes for a coin. */
const SHORT = 8;

/** The two tokens of a swap. Until the customer chooses, it begins with the first one that they have. */
function useTokens(swapTokens: readonly SwapListToken[]) {
  const { id } = useUser().selectedChain;
  const { allTokens, error, refresh } = useGetAllBalances();
  const { choice, choose } = useChoice(id);
  const own = allTokens?.filter(canBeSwapped(id)) ?? [];
  const owned = findByAddress(own, choice.to, addressOf);
  return {
    choice,
    choose,
    // Nothing takes the place of a choice, also when nothing is left of that.
    fromToken: choice.from ? findByAddress(own, choice.from, addressOf) : own[0],
    toToken:
      findByAddress(swapTokens, choice.to, (token) => token.address) ??
      (owned && toSwapToken(owned, swapTokens)),
    /** The token to get, when the customer has some of it. */
    owned,
    isLoading: !allTokens && !error,
    hasFailed: !allTokens && Boolean(error),
    retry: refresh,
  };
}

/** The amount that was typed, and whether there is so much to give. */
function useTypedAmount(token: WalletToken | undefined) {
  const { id } = useUser().selectedChain;
  const [lastTyped, setTyped] = useState(NOTHING);
  const { spendable, retry } = useSpendable(token);
  const { text } = lastTyped.token === nameOf(token, id) ? lastTyped : NOTHING;
  const amount = token && /\d/.test(text) ? getBaseUnits(text, token.decimals) : '0';
  return {
    text,
    amount,
    spendable,
    retry,
    isValid: spendable !== undefined && new Exact(amount).gt(0) && new Exact(amount).lte(spendable.most),
    type: (next: string, ofToken = token) => setTyped({ text: next, token: nameOf(ofToken, id) }),
  };
}

/** Whether the aggregator may take so much of a token. The permission costs a fee: nobody is asked for one on a guess. */
function useAllowance(
  token: WalletToken | undefined,
  { amount, isValid }: { amount: string; isValid: boolean },
  list: ReturnType<typeof useGetTokensToSwap>,
) {
  const listed = findByAddress(list.tokens ?? [], token && addressOf(token), ({ address }) => address);
  const usePermit = listed?.eip2612 === true;
  const isNeeded = token !== undefined && !token.isNative && !usePermit;
  const { allowance, ...reading } = useGetSwapAllowance(isNeeded ? addressOf(token) : undefined, {
    needed: isValid ? amount : '0',
    isWatched: useIsFocused(),
  });
  // The list tells which tokens need none.
  const isKnown = !isNeeded || (list.tokens !== undefined && allowance !== undefined);
  return {
    usePermit,
    isKnown,
    notAllowed: isNeeded && isKnown && isValid && !isEnough(allowance, amount),
    retry: isNeeded ? retryAll(list.hasFailed && list.retry, reading.hasFailed && reading.retry) : undefined,
  };
}

/** The swap of one token of the selected network for another. */
export function useSwap() {
  const { key } = useRoute();
  const { selectedChain } = useUser();
  const { isElsewhere } = useOwnNetwork();
  const list = useGetTokensToSwap();
  const swapTokens = list.tokens ?? [];
  const { choice, choose, fromToken, toToken, owned, ...balances } = useTokens(swapTokens);
  const { text, amount, spendable, isValid, type, ...fees } = useTypedAmount(fromToken);
  const { usePermit, notAllowed, ...allowance } = useAllowance(fromToken, { amount, isValid }, list);
  const { isOrdering, failure, forgetFailure, receipt, place } = usePlaceSwap();
  const [asked, setAsked] = useState<SwapQuestion>();

  const question: SwapQuestion | undefined =
    fromToken && toToken && isValid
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

  const change = (next: string, token = fromToken) => {
    type(next, token);
    forgetFailure();
  };
  const tellProblem = () => {
    if (fromToken && new Exact(amount).gt(fromToken.balance.amount))
      return 'orvane_mobile_swap_no_funds_error';
    if (spendable && new Exact(amount).gt(spendable.most)) return 'orvane_mobile_swap_native_token_error';
    return failure ?? (refusal && refusalOf(refusal.detail));
  };
  const requestQuote = () => {
    forgetFailure();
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
    const ended = await place({ question, quote, fromToken, text, usePermit });
    if (ended === 'done') change('');
    if (ended !== 'unknown') return;
    // Clears the form, since another press could swap a second time.
    setAsked(undefined);
    change('');
    showFailureOver(key, { isUncertain: true });
  };

  return {
    ...balances,
    selectedChain,
    fromToken,
    toToken,
    text,
    /** Nothing can be ordered until it is known whether the aggregator may take the token. */
    canGoOn:
      isValid && allowance.isKnown && !notAllowed && toToken !== undefined && !isQuoting && !isElsewhere,
    /** That is being found out. */
    isChecking: isValid && !allowance.isKnown && !allowance.retry,
    /** Given when that, or what a coin's fees leave of it, couldn't be read. */
    onReadAgain: allowance.retry ?? fees.retry,
    valueInUsd: fromToken && /\d/.test(text) ? partialValue(text, fromToken) : undefined,
    // An order takes from the balance.
    error: isOrdering ? undefined : tellProblem(),
    quote,
    isQuoting,
    isOrdering,
    // An order uses up what was allowed.
    notAllowed: notAllowed && !isOrdering,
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

/** The same key for a coin and its wrapped token, since the coin is converted first. */
const nameOf = (token: WalletToken | undefined, chainId: string) =>
  token && `${chainId} ${((token.isNative && getWrappedAddress(chainId)) || addressOf(token)).toLowerCase()}`;

/** How much of a token can be given; nothing while a coin's fees aren't known. */
function useSpendable(token: WalletToken | undefined) {
  const { id, swapSpender } = useUser().selectedChain;
  const wrapped = token?.isNative ? getWrappedAddress(id) : undefined;
  const { estimate, failure } = useGetGas(
    wrapped ? { to: wrapped, value: '0', data: encodeApprove(swapSpender, '1') } : undefined,
  );
  // Why there is no fee for what would fail is told when the conversion is confirmed.
  const fee = wrapped && !failure?.wouldFail ? estimate?.estimatedTxFees[firstPriority(id)]?.wei : '0';
  return {
    spendable: token && fee !== undefined ? spendableOf(token, fee) : undefined,
    retry: failure && !failure.wouldFail ? failure.retry : undefined,
  };
}

const isSameQuestion = (one: SwapQuestion | undefined, other: SwapQuestion | undefined): boolean =>
  one !== undefined &&
  other !== undefined &&
  one.amount === other.amount &&
  isSameAddress(one.from, other.from) &&
  isSameAddress(one.to.address, other.to.address);
