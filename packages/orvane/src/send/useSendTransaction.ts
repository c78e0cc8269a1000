import { useRoute } from '@react-navigation/native';
import { useEffect, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useFollowBalances, useGetAllBalances, useHolding } from '../core/balances';
import { useOwnNetwork, useUser } from '../core/user';
import { host } from '../host';
import { useWalletParams } from '../navigation/walletNavigation';
import { showFailure, showSuccess } from '../results/showEnd';
import { type EstimatedTxFee, type FeeFields, type Priority, priorityIn } from '../transactions/gasModel';
import { usePriority } from '../transactions/priorities';
import { signAndSend, type Transaction } from '../transactions/signing';
import { useGetGas } from '../transactions/useGetGas';
import { amountOf, type Entry, findSendProblem, measuredOf, type Sent, transferOf } from './sendModel';
import { useNameHolds } from './useDestination';

/** What the customer is asked to confirm, and what is sent then. */
interface TrxInfo extends Sent {
  fee: EstimatedTxFee;
  fields: FeeFields;
  priority: Priority;
}

const EMPTY: Entry = { value: '', isUSD: false, isMax: false };
const SETTLED_MS = 600;
/**
 * For estimating the fee of a native coin. Not 0, since a contract that forwards what it receives needs more
 * gas for any amount than for none.
 */
const ANY_AMOUNT = { units: '1' };

/** Debounces a text: returns it once it has stayed the same for `SETTLED_MS`. */
function useSettled(text: string | undefined) {
  const [settled, setSettled] = useState(text);
  useEffect(() => {
    const timer = setTimeout(() => setSettled(text), SETTLED_MS);
    return () => clearTimeout(timer);
  }, [text]);
  return settled;
}

export function useSendTransaction() {
  const { t } = useTranslation();
  const { key } = useRoute();
  const { token: chosen, address, domain, isZeltoWallet } = useWalletParams('SendTransactions');
  const token = useHolding(chosen);
  const { selectedChain } = useUser();
  const { coins, allTokens, error: balancesError, refresh } = useGetAllBalances();
  const followBalances = useFollowBalances();
  const { priority, setPriority } = usePriority({ keepsOwnFees: true });
  const [entry, setEntry] = useState(EMPTY);
  const [reviewed, setReviewed] = useState<TrxInfo>();
  const [isSending, setSending] = useState(false);
  const hasBegun = useRef(false);

  const { isElsewhere } = useOwnNetwork(token.chain_id);
  // The fee for sending the native coin doesn't depend on the amount.
  const units = measuredOf(token.isNative ? ANY_AMOUNT : amountOf(entry, token, undefined), token);
  const settled = useSettled(units);
  const { estimate, failure } = useGetGas(
    settled === undefined || isElsewhere ? undefined : transferOf(token, { address, units: settled }),
  );
  const choice = priorityIn(estimate, priority);
  const fee = estimate?.estimatedTxFees[choice];
  const fields = estimate?.fields[choice];
  const sent = amountOf(entry, token, fee);
  const problem = findSendProblem({ entry, token, sent, fee, coins });

  const tellProblem = () => {
    const short = problem === 'orvane_mobile_max_error' ? token.symbol : selectedChain.symbol;
    return problem && t(problem, { token: short });
  };
  const error = tellProblem();
  const name = useNameHolds({ address, domain }, !isElsewhere);
  const isReceiver = name.isKnown && !name.hasMoved;
  const canContinue =
    isReceiver && !error && !isElsewhere && units === settled && sent !== undefined && sent.units !== '0';
  const current: TrxInfo | undefined =
    canContinue && fee && fields ? { ...sent, fee, fields, priority: choice } : undefined;

  const send = async (agreed: TrxInfo, transfer: Transaction) => {
    const outcome = await signAndSend(selectedChain, transfer, agreed.fields);
    followBalances();
    if (outcome.ended === 'locked') {
      hasBegun.current = false;
      return setSending(false);
    }
    if (outcome.ended === 'done' && outcome.data?.txhash) {
      const { amount } = agreed;
      return showSuccess(key, {
        amount: host.writeAmount(amount),
        currency: token.symbol,
        address: domain ?? address,
        isSend: true,
      });
    }
    return showFailure(
      key,
      outcome.ended === 'refused' ? { error: t('orvane_mobile_trx_refused') } : { isUncertain: true },
    );
  };

  return {
    token,
    address,
    domain,
    isZeltoWallet,
    name,
    selectedChain,
    entry,
    sent,
    estimate,
    failure,
    /** Loads the balances again. Set if they couldn't be loaded after another transaction. */
    readAgain: !allTokens && balancesError ? refresh : undefined,
    /** Whether the fee is shown: not before an amount is typed. */
    hasFee: !failure && !isElsewhere && (entry.isMax || entry.value !== ''),
    error,
    canContinue: current !== undefined,
    selectedPriority: choice,
    setSelectedPriority: setPriority,
    /** What the customer is confirming, at the current fee. Until that fee is known, nothing can be sent. */
    trxInfo: isElsewhere ? undefined : reviewed && (current ?? reviewed),
    isSending,
    handleOnSetValue: (value: string) => setEntry({ ...entry, value, isMax: false }),
    handleSetMaxValue: () => setEntry({ ...entry, value: '', isMax: true, held: token.balance.amount }),
    handleOnPressTag: () => setEntry({ ...EMPTY, isUSD: !entry.isUSD }),
    handleOnTransactionBottomsheet: () => setReviewed(current),
    handleOnCloseTransactionBottomsheet: () => setReviewed(undefined),
    /** Sends the transaction only once. If a request was made, the result page replaces this screen. */
    handleSendTrx() {
      const transfer = current && transferOf(token, { address, ...current });
      if (!reviewed || !transfer || hasBegun.current) return undefined;
      hasBegun.current = true;
      setSending(true);
      setReviewed(undefined);
      return send(current, transfer);
    },
  };
}
