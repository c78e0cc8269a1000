import { useRoute } from '@react-navigation/native';
import { useEffect, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useGetAllBalances, useRefreshAfterPayment, useUpdatedToken } from '../core/balances';
import { useScreenNetwork, useUser } from '../core/user';
import { host } from '../host';
import { useWalletParams } from '../navigation/walletNavigation';
import { showFailure, showSuccess } from '../results/showResult';
import {
  type EstimatedTxFee,
  type FeeFields,
  getAvailablePriority,
  type Priority,
} from '../transactions/gasModel';
import { usePriority } from '../transactions/priorities';
import { signAndSend, type Transaction } from '../transactions/signing';
import { useGetGas } from '../transactions/useGetGas';
import {
  buildTransfer,
  type Entry,
  findSendProblem,
  getAmountToSend,
  getUnitsForFeeEstimate,
  type Sent,
} from './sendModel';
import { useNameCheck } from './useDestination';

/** What the customer is asked to confirm, and what is sent then. */
interface TrxInfo extends Sent {
  fee: EstimatedTxFee;
  fields: FeeFields;
  priority: Priority;
}

const EMPTY_ENTRY: Entry = { value: '', isUSD: false, isMax: false };
const DEBOUNCE_MS = 600;
/**
 * For estimating the fee of a native coin. Not 0, since a contract that forwards what it receives needs more
 * gas for any amount than for none.
 */
const ANY_AMOUNT = { units: '1' };

/** Debounces a text: returns it once it has stayed the same for `DEBOUNCE_MS`. */
function useDebounced(text: string | undefined) {
  const [debounced, setDebounced] = useState(text);
  useEffect(() => {
    const timer = setTimeout(() => setDebounced(text), DEBOUNCE_MS);
    return () => clearTimeout(timer);
  }, [text]);
  return debounced;
}

export function useSendTransaction() {
  const { t } = useTranslation();
  const { key } = useRoute();
  const { token: selectedToken, address, domain, isZeltoWallet } = useWalletParams('SendTransactions');
  const token = useUpdatedToken(selectedToken);
  const { selectedChain } = useUser();
  const { coins, allTokens, error: balancesError, refresh } = useGetAllBalances();
  const refreshAfterPayment = useRefreshAfterPayment();
  const { priority, setPriority } = usePriority({ keepsOwnFees: true });
  const [entry, setEntry] = useState(EMPTY_ENTRY);
  const [reviewed, setReviewed] = useState<TrxInfo>();
  const [isSending, setSending] = useState(false);
  const hasStarted = useRef(false);

  const { isOtherNetwork } = useScreenNetwork(token.chain_id);
  // The fee for sending the native coin doesn't depend on the amount.
  const units = getUnitsForFeeEstimate(
    token.isNative ? ANY_AMOUNT : getAmountToSend(entry, token, undefined),
    token,
  );
  const debouncedUnits = useDebounced(units);
  const { estimate, failure } = useGetGas(
    debouncedUnits === undefined || isOtherNetwork
      ? undefined
      : buildTransfer(token, { address, units: debouncedUnits }),
  );
  const selectedPriority = getAvailablePriority(estimate, priority);
  const fee = estimate?.estimatedTxFees[selectedPriority];
  const fields = estimate?.fields[selectedPriority];
  const sent = getAmountToSend(entry, token, fee);
  const lowestFee = estimate?.estimatedTxFees['1'];
  const problem = findSendProblem({ entry, token, sent, lowestFee, coins });

  const missingCoin = problem === 'orvane_mobile_max_error' ? token.symbol : selectedChain.symbol;
  const error = problem && t(problem, { token: missingCoin });
  const nameCheck = useNameCheck({ address, domain }, !isOtherNetwork);
  const isRecipientValid = nameCheck.isLoaded && !nameCheck.hasNewAddress;
  const canContinue =
    isRecipientValid &&
    !error &&
    !isOtherNetwork &&
    units === debouncedUnits &&
    sent !== undefined &&
    sent.units !== '0';
  const current: TrxInfo | undefined =
    canContinue && fee && fields ? { ...sent, fee, fields, priority: selectedPriority } : undefined;

  const send = async (confirmed: TrxInfo, transfer: Transaction) => {
    const outcome = await signAndSend(selectedChain, transfer, confirmed.fields);
    refreshAfterPayment();
    if (outcome.status === 'locked') {
      hasStarted.current = false;
      return setSending(false);
    }
    if (outcome.status === 'done' && outcome.data?.txhash) {
      return showSuccess(key, {
        amount: host.formatAmountWithCode(confirmed.amount),
        currency: token.symbol,
        address: domain ?? address,
        isSend: true,
      });
    }
    const isRefused = outcome.status === 'refused';
    return showFailure(key, isRefused ? { error: t('orvane_mobile_trx_refused') } : { isUncertain: true });
  };

  return {
    token,
    address,
    domain,
    isZeltoWallet,
    nameCheck,
    selectedChain,
    entry,
    sent,
    estimate,
    failure,
    /** Loads the balances again. Set if they couldn't be loaded after another transaction. */
    reloadBalances: !allTokens && balancesError ? refresh : undefined,
    /** Whether the fee is shown: not before an amount is typed. */
    hasFee: !failure && !isOtherNetwork && (entry.isMax || entry.value !== ''),
    error,
    canContinue: current !== undefined,
    selectedPriority,
    setSelectedPriority: setPriority,
    /** What the customer is confirming, at the current fee. Until that fee is known, nothing can be sent. */
    trxInfo: isOtherNetwork ? undefined : reviewed && (current ?? reviewed),
    isSending,
    handleOnSetValue: (value: string) => setEntry({ ...entry, value, isMax: false }),
    handleSetMaxValue: () => setEntry({ ...entry, value: '', isMax: true, held: token.balance.amount }),
    handleOnPressTag: () => setEntry({ ...EMPTY_ENTRY, isUSD: !entry.isUSD }),
    handleOnTransactionBottomsheet: () => setReviewed(current),
    handleOnCloseTransactionBottomsheet: () => setReviewed(undefined),
    /** Sends the transaction only once. If a request was made, the result page replaces this screen. */
    handleSendTrx() {
      const transfer = current && buildTransfer(token, { address, ...current });
      if (!reviewed || !transfer || hasStarted.current) return undefined;
      hasStarted.current = true;
      setSending(true);
      setReviewed(undefined);
      return send(current, transfer);
    },
  };
}
