import { useIsFocused, useNavigation, useRoute } from '@react-navigation/native';
import { combineRetries } from '@zelto/core-library';
import { useState } from 'react';
import { Exact, getBalanceTokenFormatted, getBaseUnits } from '../core/amounts';
import { useGetAllBalances, type WalletToken } from '../core/balances';
import { isSameAddress } from '../core/isSameAddress';
import { useScreenNetwork, useUser } from '../core/user';
import { SCREENS } from '../navigation/screens';
import { useWalletParams, walletNavigation } from '../navigation/walletNavigation';
import { showFailureOver } from '../results/showResult';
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
  type SwapQuoteRequest,
  useGetSwapAllowance,
  useGetTokensToSwap,
  useSwapQuote,
} from './swapRequests';
import { usePlaceSwap } from './usePlaceSwap';

interface Typed {
  /** The typed amount, in plain digits. */
  text: string;
  /** The token for which the amount was typed. For another token the amount is ignored. */
  token?: string;
}

const EMPTY_INPUT: Typed = { text: '' };
/** The number of decimals that "max" fills in for a native coin. */
const MAX_COIN_DECIMALS = 8;

/** The two tokens of a swap. Unless another is chosen, the wallet's first suitable token is swapped. */
function useTokens(swapTokens: readonly SwapListToken[]) {
  const { id } = useUser().selectedChain;
  const { allTokens, error, refresh } = useGetAllBalances();
  const { choice, choose } = useChoice(id);
  const swappableTokens = allTokens?.filter(canBeSwapped(id)) ?? [];
  const owned = findByAddress(swappableTokens, choice.to, addressOf);
  return {
    choice,
    choose,
    // If the customer has nothing left of the chosen token, no other one takes its place.
    fromToken: choice.from ? findByAddress(swappableTokens, choice.from, addressOf) : swappableTokens[0],
    toToken:
      findByAddress(swapTokens, choice.to, (token) => token.address) ??
      (owned && toSwapToken(owned, swapTokens)),
    /** The token to receive as it is in the wallet. Undefined if the customer has none of it. */
    owned,
    isLoading: !allTokens && !error,
    isError: !allTokens && Boolean(error),
    retry: refresh,
  };
}

/** The typed amount, and whether the customer has that much to give. */
function useTypedAmount(token: WalletToken | undefined) {
  const { id } = useUser().selectedChain;
  const [lastTyped, setTyped] = useState(EMPTY_INPUT);
  const { spendable, retry } = useSpendable(token);
  const { text } = lastTyped.token === tokenKeyOf(token, id) ? lastTyped : EMPTY_INPUT;
  const amount = token && /\d/.test(text) ? getBaseUnits(text, token.decimals) : '0';
  return {
    text,
    amount,
    spendable,
    retry,
    isValid: spendable !== undefined && new Exact(amount).gt(0) && new Exact(amount).lte(spendable.most),
    type: (next: string, ofToken = token) => setTyped({ text: next, token: tokenKeyOf(ofToken, id) }),
  };
}

/**
 * Whether the aggregator may take the amount of a token. An approval costs a network fee, so the customer is
 * asked for one only once the current allowance is known.
 */
function useAllowance(
  token: WalletToken | undefined,
  { amount, isValid }: { amount: string; isValid: boolean },
  list: ReturnType<typeof useGetTokensToSwap>,
) {
  const listed = findByAddress(list.tokens ?? [], token && addressOf(token), ({ address }) => address);
  const usePermit = listed?.eip2612 === true;
  const isNeeded = token !== undefined && !token.isNative && !usePermit;
  const { allowance, ...allowanceQuery } = useGetSwapAllowance(isNeeded ? addressOf(token) : undefined, {
    needed: isValid ? amount : '0',
    isWatched: useIsFocused(),
  });
  // Only the list of tokens tells which ones need no approval.
  const isLoaded = !isNeeded || (list.tokens !== undefined && allowance !== undefined);
  return {
    usePermit,
    isLoaded,
    notAllowed: isNeeded && isLoaded && isValid && !isEnough(allowance, amount),
    retry: isNeeded
      ? combineRetries(list.isError && list.retry, allowanceQuery.isError && allowanceQuery.retry)
      : undefined,
  };
}

/** State and actions of the screen that swaps two tokens of the selected network. */
export function useSwap() {
  const { key } = useRoute();
  const { selectedChain } = useUser();
  const { isOtherNetwork } = useScreenNetwork();
  const list = useGetTokensToSwap();
  const swapTokens = list.tokens ?? [];
  const { choice, choose, fromToken, toToken, owned, ...balances } = useTokens(swapTokens);
  const { text, amount, spendable, isValid, type, ...fees } = useTypedAmount(fromToken);
  const { usePermit, notAllowed, ...allowance } = useAllowance(fromToken, { amount, isValid }, list);
  const { isOrdering, failure, forgetFailure, receipt, place } = usePlaceSwap();
  const [askedQuestion, setAskedQuestion] = useState<SwapQuoteRequest>();

  const question: SwapQuoteRequest | undefined =
    fromToken && toToken && isValid
      ? { from: addressOf(fromToken), fromSymbol: fromToken.symbol, to: toToken, amount }
      : undefined;
  // If the amount, a token or the network has changed, the customer hasn't asked for a price yet.
  const isQuoteRequested = isSameQuestion(askedQuestion, question);
  const {
    quote,
    isLoading: isQuoting,
    refusal,
    isExpired,
    ask,
  } = useSwapQuote(isQuoteRequested ? question : undefined);

  const change = (next: string, token = fromToken) => {
    type(next, token);
    forgetFailure();
  };
  const findProblem = () => {
    if (fromToken && new Exact(amount).gt(fromToken.balance.amount))
      return 'orvane_mobile_swap_no_funds_error';
    if (spendable && new Exact(amount).gt(spendable.most)) return 'orvane_mobile_swap_native_token_error';
    return failure ?? (refusal && refusalOf(refusal.detail));
  };
  const requestQuote = () => {
    forgetFailure();
    if (isQuoteRequested) ask();
    else setAskedQuestion(question);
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
    const outcome = await place({ question, quote, fromToken, text, usePermit });
    if (outcome === 'done') change('');
    if (outcome !== 'unknown') return;
    // Clears the form, since another press could swap a second time.
    setAskedQuestion(undefined);
    change('');
    showFailureOver(key, { isUncertain: true });
  };

  return {
    ...balances,
    selectedChain,
    fromToken,
    toToken,
    text,
    /**
     * Whether the customer can continue. False until it is known whether the aggregator may take the token.
     */
    canGoOn:
      isValid && allowance.isLoaded && !notAllowed && toToken !== undefined && !isQuoting && !isOtherNetwork,
    /** Whether the allowance is still being loaded. */
    isChecking: isValid && !allowance.isLoaded && !allowance.retry,
    /** Repeats the failed requests for the allowance or for the fees of a native coin. */
    onReadAgain: allowance.retry ?? fees.retry,
    valueInUsd: fromToken && /\d/.test(text) ? partialValue(text, fromToken) : undefined,
    // No error is shown while a swap is being placed, since the balance may look too low only because the
    // swap already lowers it.
    error: isOrdering ? undefined : findProblem(),
    quote,
    isQuoting,
    isOrdering,
    // Ignored while a swap is being placed, since the allowance may be missing only because the swap uses it
    // up.
    notAllowed: notAllowed && !isOrdering,
    canSwitch: owned !== undefined && fromToken !== undefined,
    receipt,
    onChangeAmount: (value: string) => change(value),
    onUseMax:
      fromToken &&
      spendable &&
      (() => {
        const all = new Exact(getBalanceTokenFormatted(spendable.offered, fromToken.decimals));
        // Dropping decimals of a native coin loses nothing: some of it stays for the fees anyway.
        change(
          all
            .toDecimalPlaces(fromToken.isNative ? MAX_COIN_DECIMALS : fromToken.decimals, Exact.ROUND_DOWN)
            .toFixed(),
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

/** The chosen tokens. They are kept in the screen's parameters, so that other screens can change them. */
function useChoice(chainId: string) {
  const navigation = useNavigation();
  const selected = useWalletParams(SCREENS.SWAP)?.choice;
  // A choice from another network is ignored, since each network has its own tokens.
  const choice: SwapChoice = selected?.chainId === chainId ? selected : { chainId };
  return { choice, choose: (next: SwapChoice) => navigation.setParams({ choice: next }) };
}

/**
 * Returns the same key for a coin and its wrapped token, so that the typed amount is kept after the
 * conversion.
 */
const tokenKeyOf = (token: WalletToken | undefined, chainId: string) =>
  token && `${chainId} ${((token.isNative && getWrappedAddress(chainId)) || addressOf(token)).toLowerCase()}`;

/** How much of a token can be given. Undefined until the fees of a native coin are known. */
function useSpendable(token: WalletToken | undefined) {
  const { id, swapSpender } = useUser().selectedChain;
  const wrapped = token?.isNative ? getWrappedAddress(id) : undefined;
  const { estimate, failure } = useGetGas(
    wrapped ? { to: wrapped, value: '0', data: encodeApprove(swapSpender, '1') } : undefined,
  );
  // If the approval would fail, its fee can't be estimated, and 0 is used. The customer is told about the
  // failure when confirming the conversion.
  const fee = wrapped && !failure?.wouldFail ? estimate?.estimatedTxFees[firstPriority(id)]?.wei : '0';
  return {
    spendable: token && fee !== undefined ? spendableOf(token, fee) : undefined,
    retry: failure && !failure.wouldFail ? failure.retry : undefined,
  };
}

const isSameQuestion = (one: SwapQuoteRequest | undefined, other: SwapQuoteRequest | undefined): boolean =>
  one !== undefined &&
  other !== undefined &&
  one.amount === other.amount &&
  isSameAddress(one.from, other.from) &&
  isSameAddress(one.to.address, other.to.address);
