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
import { getDefaultPriority } from '../transactions/priorities';
import { encodeApprove } from '../transactions/tokenCalls';
import { useGetGas } from '../transactions/useGetGas';
import {
  canBeSwapped,
  findByAddress,
  getPartialValue,
  getQuoteErrorKey,
  getSpendable,
  getTokenAddress,
  getWrappedAddress,
  type SwapChoice,
  type SwapListToken,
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

interface AmountInput {
  /** In plain digits. */
  text: string;
  /** The token for which the amount was typed. For another token the amount is ignored. */
  token?: string;
}

const EMPTY_INPUT: AmountInput = { text: '' };
/** The number of decimals that "max" fills in for a native coin. */
const MAX_COIN_DECIMALS = 8;

/** The two tokens of a swap. Unless another is chosen, the wallet's first suitable token is swapped. */
function useTokens(swapTokens: readonly SwapListToken[]) {
  const { id } = useUser().selectedChain;
  const { allTokens, error, refresh } = useGetAllBalances();
  const { choice, setChoice } = useChoice(id);
  const swappableTokens = allTokens?.filter(canBeSwapped(id)) ?? [];
  const toTokenInWallet = findByAddress(swappableTokens, choice.to, getTokenAddress);
  return {
    choice,
    setChoice,
    // If the customer has nothing left of the chosen token, no other one takes its place.
    fromToken: choice.from
      ? findByAddress(swappableTokens, choice.from, getTokenAddress)
      : swappableTokens[0],
    toToken:
      findByAddress(swapTokens, choice.to, (token) => token.address) ??
      (toTokenInWallet && toSwapToken(toTokenInWallet, swapTokens)),
    /** Undefined if the customer has none of the token to receive. */
    toTokenInWallet,
    isLoading: !allTokens && !error,
    isError: !allTokens && Boolean(error),
    retry: refresh,
  };
}

/** The typed amount, and whether the customer has that much to give. */
function useAmountInput(token: WalletToken | undefined) {
  const { id } = useUser().selectedChain;
  const [lastInput, setLastInput] = useState(EMPTY_INPUT);
  const { spendable, retry } = useSpendable(token);
  const { text } = lastInput.token === getTokenKey(token, id) ? lastInput : EMPTY_INPUT;
  const amount = token && /\d/.test(text) ? getBaseUnits(text, token.decimals) : '0';
  return {
    text,
    amount,
    spendable,
    retry,
    isValid: spendable !== undefined && new Exact(amount).gt(0) && new Exact(amount).lte(spendable.most),
    /** Ignores an amount while there is no token to give. */
    setInput(newText: string, newToken: WalletToken | undefined) {
      if (newToken) setLastInput({ text: newText, token: getTokenKey(newToken, id) });
    },
  };
}

/**
 * Whether the aggregator may take the amount of a token. An approval costs a network fee, so the customer is
 * asked for one only once the current allowance is known.
 */
function useAllowance(
  token: WalletToken | undefined,
  { amount, isValid }: { amount: string; isValid: boolean },
  tokenList: ReturnType<typeof useGetTokensToSwap>,
) {
  const tokenAddress = token && getTokenAddress(token);
  const listedToken = findByAddress(tokenList.tokens ?? [], tokenAddress, ({ address }) => address);
  const usePermit = listedToken?.eip2612 === true;
  const needsAllowance = token !== undefined && !token.isNative && !usePermit;
  const { allowance, ...allowanceQuery } = useGetSwapAllowance(needsAllowance ? tokenAddress : undefined, {
    needed: isValid ? amount : '0',
    isPolled: useIsFocused(),
  });
  // Only the list of tokens tells which ones need no approval.
  const isLoaded = !needsAllowance || (tokenList.tokens !== undefined && allowance !== undefined);
  return {
    usePermit,
    isLoaded,
    notAllowed: needsAllowance && isLoaded && isValid && !isEnough(allowance, amount),
    retry: needsAllowance
      ? combineRetries(tokenList.isError && tokenList.retry, allowanceQuery.isError && allowanceQuery.retry)
      : undefined,
  };
}

/** State and actions of the screen that swaps two tokens of the selected network. */
export function useSwap() {
  const { key } = useRoute();
  const { selectedChain } = useUser();
  const { isOtherNetwork } = useScreenNetwork();
  const tokenList = useGetTokensToSwap();
  const { choice, setChoice, fromToken, toToken, toTokenInWallet, ...balances } = useTokens(
    tokenList.tokens ?? [],
  );
  const { text, amount, spendable, isValid, setInput, ...fees } = useAmountInput(fromToken);
  const { usePermit, notAllowed, ...allowance } = useAllowance(fromToken, { amount, isValid }, tokenList);
  const { isOrdering, errorKey, clearError, receipt, placeSwap } = usePlaceSwap();
  const [lastRequested, setLastRequested] = useState<SwapQuoteRequest>();

  const quoteRequest: SwapQuoteRequest | undefined =
    fromToken && toToken && isValid
      ? { from: getTokenAddress(fromToken), fromSymbol: fromToken.symbol, to: toToken, amount }
      : undefined;
  // Once the amount or a token has changed, the customer has to request a new price.
  const isQuoteRequested = isSameRequest(lastRequested, quoteRequest);
  const {
    quote,
    isLoading: isQuoting,
    refusal,
    isExpired,
    ask,
  } = useSwapQuote(isQuoteRequested ? quoteRequest : undefined);

  const getErrorKey = () => {
    if (fromToken && new Exact(amount).gt(fromToken.balance.amount)) return 'request_error_balance';
    if (spendable && new Exact(amount).gt(spendable.most)) return 'orvane_mobile_swap_native_token_error';
    return errorKey ?? (refusal && getQuoteErrorKey(refusal.detail));
  };

  const changeAmount = (newText: string, token = fromToken) => {
    setInput(newText, token);
    clearError();
  };
  const fillInMax = () => {
    if (!fromToken || !spendable) return;
    // Dropping decimals of a native coin loses nothing: some of it stays for the fees anyway.
    const decimals = fromToken.isNative ? MAX_COIN_DECIMALS : fromToken.decimals;
    const max = new Exact(getBalanceTokenFormatted(spendable.offered, fromToken.decimals));
    changeAmount(max.toDecimalPlaces(decimals, Exact.ROUND_DOWN).toFixed());
  };
  const requestQuote = () => {
    clearError();
    if (isQuoteRequested) ask();
    else setLastRequested(quoteRequest);
  };
  const confirmSwap = async () => {
    if (!quoteRequest || !quote || !fromToken) return;
    if (isExpired()) {
      ask();
      return;
    }
    if (fromToken.isNative) {
      walletNavigation.navigate(SCREENS.SWAP_NATIVE, {
        amount: new Exact(text).toFixed(),
        units: amount,
        worth: getPartialValue(text, fromToken),
        choice: { ...choice, from: getTokenAddress(fromToken) },
        swapKey: key,
      });
      return;
    }
    const outcome = await placeSwap({ quoteRequest, quote, fromToken, text, usePermit });
    if (outcome === 'done') changeAmount('');
    if (outcome === 'unknown') {
      // Clears the form, since another press could swap a second time.
      setLastRequested(undefined);
      changeAmount('');
      showFailureOver(key, { isUncertain: true });
    }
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
    canContinue:
      isValid && allowance.isLoaded && !notAllowed && toToken !== undefined && !isQuoting && !isOtherNetwork,
    /** Whether the allowance is still being loaded. */
    isAllowanceLoading: isValid && !allowance.isLoaded && !allowance.retry,
    /** Repeats the failed requests for the allowance or for the fees of a native coin. */
    onReload: allowance.retry ?? fees.retry,
    valueInUsd: fromToken && getPartialValue(/\d/.test(text) ? text : '0', fromToken),
    // No error is shown while a swap is being placed, since the balance may look too low only because the
    // swap already lowers it.
    error: isOrdering ? undefined : getErrorKey(),
    quote,
    isQuoting,
    isOrdering,
    // Ignored while a swap is being placed, since the allowance may be missing only because the swap uses it
    // up.
    notAllowed: notAllowed && !isOrdering,
    canSwitch: toTokenInWallet !== undefined && fromToken !== undefined,
    receipt,
    onChangeAmount: changeAmount,
    onUseMax: spendable && fillInMax,
    /** Exchanges the two tokens; the amount that would have been received becomes the one to give. */
    onSwitch: () => {
      if (!toTokenInWallet || !fromToken) return;
      setChoice({ ...choice, from: getTokenAddress(toTokenInWallet), to: getTokenAddress(fromToken) });
      changeAmount(quote?.received ?? '', toTokenInWallet);
    },
    onSelectToken: (side: 'from' | 'to') =>
      walletNavigation.navigate(SCREENS.SELECT_TOKENS_TO_SWAP, {
        side,
        choice: { ...choice, from: fromToken && getTokenAddress(fromToken) },
      }),
    onAllow: () =>
      fromToken &&
      walletNavigation.navigate(SCREENS.SWAP_ALLOWANCE, {
        token: fromToken,
        amount: new Exact(text).toFixed(),
        choice: { ...choice, from: getTokenAddress(fromToken) },
      }),
    onPressButton: quote ? confirmSwap : requestQuote,
  };
}

/** The chosen tokens. They are kept in the screen's parameters, so that other screens can change them. */
function useChoice(chainId: string) {
  const navigation = useNavigation();
  const selected = useWalletParams(SCREENS.SWAP)?.choice;
  // A choice from another network is ignored, since each network has its own tokens.
  const choice: SwapChoice = selected?.chainId === chainId ? selected : { chainId };
  return { choice, setChoice: (newChoice: SwapChoice) => navigation.setParams({ choice: newChoice }) };
}

/**
 * Returns the same key for a coin and its wrapped token, so that the typed amount is kept after the
 * conversion.
 */
function getTokenKey(token: WalletToken | undefined, chainId: string) {
  if (!token) return undefined;
  const wrappedAddress = token.isNative && getWrappedAddress(chainId);
  return `${chainId} ${(wrappedAddress || getTokenAddress(token)).toLowerCase()}`;
}

/** How much of a token can be given. Undefined until the fees of a native coin are known. */
function useSpendable(token: WalletToken | undefined) {
  const { id, swapSpender } = useUser().selectedChain;
  const wrappedAddress = token?.isNative ? getWrappedAddress(id) : undefined;
  const { estimate, failure } = useGetGas(
    wrappedAddress ? { to: wrappedAddress, value: '0', data: encodeApprove(swapSpender, '1') } : undefined,
  );
  // If the approval would fail, its fee can't be estimated, and 0 is used. The customer is told about the
  // failure when confirming the conversion.
  const fee =
    wrappedAddress && !failure?.wouldFail ? estimate?.estimatedTxFees[getDefaultPriority(id)]?.wei : '0';
  return {
    spendable: token && fee !== undefined ? getSpendable(token, fee) : undefined,
    retry: failure && !failure.wouldFail ? failure.retry : undefined,
  };
}

const isSameRequest = (first: SwapQuoteRequest | undefined, second: SwapQuoteRequest | undefined): boolean =>
  first !== undefined &&
  second !== undefined &&
  first.amount === second.amount &&
  isSameAddress(first.from, second.from) &&
  isSameAddress(first.to.address, second.to.address);
