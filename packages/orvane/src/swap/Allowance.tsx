import { useRoute } from '@react-navigation/native';
import { combineRetries } from '@zelto/core-library';
import { Input, Loader, NorvelaButton, Spacing, TextView } from '@zelto/norvela';
import { useEffect, useEffectEvent, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { useGetAccount } from '../core/account';
import { Exact, getBaseUnits } from '../core/amounts';
import { useGetNativeBalances, type WalletToken } from '../core/balances';
import { useScreenNetwork, useUser } from '../core/user';
import { host } from '../host';
import { SCREENS } from '../navigation/screens';
import { useWalletParams, walletNavigation } from '../navigation/walletNavigation';
import { showFailureOver } from '../results/showResult';
import { FeeRows } from '../transactions/FeeRows';
import { FeeUnavailable } from '../transactions/FeeUnavailable';
import { priorityIn } from '../transactions/gasModel';
import { usePriority } from '../transactions/priorities';
import { signAndSend } from '../transactions/signing';
import { encodeApprove, isEncodable } from '../transactions/tokenCalls';
import { useGetGas } from '../transactions/useGetGas';
import { LabelledValue } from '../ui/LabelledValue';
import { RemoteImage } from '../ui/RemoteImage';
import { Screen } from '../ui/Screen';
import { useAmountField } from '../ui/useAmountField';
import { addressOf } from './swapModel';
import { isEnough, useGetSwapAllowance, usePendingPermission, useSentPermission } from './swapRequests';

/** The aggregator that carries out the swaps. */
const PROVIDER = '1Inch Network';
/**
 * In milliseconds after an approval was sent: when the customer is told that it takes longer than usual, and
 * when its outcome counts as unknown.
 */
const PATIENCE_MS = 10_000;
const GIVE_UP_MS = 35_000;

/** Screen on which the customer allows the aggregator to take up to a chosen amount of a token. */
export default function Allowance() {
  const { t } = useTranslation();
  const { selectedChain } = useUser();
  const { token, amount, choice } = useWalletParams('Allowance');
  const { address } = useGetAccount();
  const { key } = useRoute();
  const { isOtherNetwork } = useScreenNetwork(choice.chainId);
  const [limit, setLimit] = useState(amount);
  const { priority: preferredPriority, setPriority } = usePriority({ keepsOwnFees: false });
  const [isSending, setSending] = useState(false);
  const unitsOf = (text: string) => (/\d/.test(text) ? getBaseUnits(text, token.decimals) : '0');
  const required = unitsOf(limit);
  const needed = getBaseUnits(amount, token.decimals);
  const isTooLow = new Exact(required).lt(needed);

  const { isWaiting, isLong, watch, isLoaded, allowance, retry } = useAllowancePolling(
    key,
    { token, needed, isOtherNetwork },
    () =>
      walletNavigation.returnTo(key, SCREENS.SWAP, { choice }, [SCREENS.ERROR, SCREENS.SELECT_CUSTOM_GAS]),
  );
  const buildApproval = (amount: string) =>
    address && !isOtherNetwork
      ? { to: addressOf(token), value: '0', data: encodeApprove(selectedChain.swapSpender, amount) }
      : undefined;
  const hasAllowance = allowance !== undefined && allowance !== '0';
  const approval = useGetGas(buildApproval(required), hasAllowance);
  // Some tokens, such as USDT, accept a new limit only once the earlier one has been removed.
  const isBlocked = hasAllowance && approval.failure?.wouldFail === true;
  const removal = useGetGas(isBlocked ? buildApproval('0') : undefined);
  const { estimate, failure } = isBlocked ? removal : approval;
  const units = isBlocked ? '0' : required;
  const transaction = buildApproval(units);
  const priority = priorityIn(estimate, preferredPriority);
  const fees = estimate?.fields[priority];
  const fee = estimate?.estimatedTxFees[priority]?.wei;
  const { coins } = useGetNativeBalances();
  const lacksCoin = coins !== undefined && fee !== undefined && new Exact(coins).lt(fee);
  const isBusy = isSending || isWaiting;

  const describeProblem = () => {
    if (isTooLow) return t('orvane_mobile_swap_allowance_error');
    return lacksCoin
      ? t('orvane_mobile_swap_native_token_error', { token: selectedChain.symbol })
      : undefined;
  };
  // No problem is shown while an approval is pending, since the balance may be too low only because the
  // approval's fee was paid.
  const problem = isBusy ? undefined : describeProblem();
  const { onChangeText, ...field } = useAmountField(limit, token.decimals, (typed) => {
    if (isEncodable(unitsOf(typed))) setLimit(typed);
  });
  const approve = async () => {
    if (!transaction || !fees) return;
    setSending(true);
    const outcome = await signAndSend(selectedChain, transaction, fees);
    setSending(false);
    if (outcome.status === 'done') watch(units, 'short');
    else if (outcome.status === 'unknown') {
      watch(units, 'late');
      showFailureOver(key, { isUncertain: true });
    } else if (outcome.status === 'refused') showFailureOver(key, { error: t('orvane_mobile_trx_refused') });
  };

  // An approval costs a network fee, so this waits for the current allowance. If that is high enough, the
  // step is skipped.
  if (!isLoaded) return <Screen>{retry ? <host.LoadError onRetry={retry} /> : <Loader />}</Screen>;
  return (
    <Screen
      footer={
        <View style={styles.footer}>
          {isLong && <TextView fontSize="BodyM">{t('orvane_mobile_wait')}</TextView>}
          <NorvelaButton
            buttonType="PRIMARY"
            testID="allowance-continue"
            text={t('continue')}
            disabled={!fees || problem !== undefined || isOtherNetwork}
            terms={[isBlocked, fee]}
            loading={isBusy}
            onPress={approve}
          />
        </View>
      }
    >
      <Input
        label={t('orvane_mobile_swap_use_limit', { token: token.symbol })}
        testID="allowance-limit"
        inputState={problem ? { type: 'Error', text: problem } : { type: 'Default' }}
        onChangeText={onChangeText}
        textInputProps={{ ...field, editable: !isBusy }}
      />
      <TextView fontSize="SubheadlineL" fontType="Bold" textAlign="Left" isHeading>
        {t('orvane_mobile_allowance_operation_detail')}
      </TextView>
      <LabelledValue
        text={t('provider')}
        value={PROVIDER}
        icon={<RemoteImage uri={host.settings.swapProviderPicture} size={20} />}
      />
      {isBlocked && !failure && (
        <TextView fontSize="BodyM" textAlign="Left">
          {t('orvane_mobile_allowance_removal', { token: token.symbol })}
        </TextView>
      )}
      {failure && <FeeUnavailable {...failure} />}
      {!failure && !isOtherNetwork && (
        <FeeRows estimate={estimate} priority={priority} onChange={setPriority} isSending={isBusy} />
      )}
    </Screen>
  );
}

interface Wanted {
  token: WalletToken;
  /** The amount of the swap, in smallest units. */
  needed: string;
  isOtherNetwork: boolean;
}

/**
 * Polls the allowance until it is high enough, wherever it was approved, and then calls `onDone`. The
 * customer is told if that takes long, but the polling goes on while the screen is open.
 */
function useAllowancePolling(key: string, { token, needed, isOtherNetwork }: Wanted, onDone: () => void) {
  const contract = addressOf(token);
  const sent = useSentPermission(contract);
  const [isRemoving, setRemoving] = useState(() => sent.isUnderWay('0', GIVE_UP_MS));
  const [phase, setPhase] = useState<'short' | 'long' | 'late' | undefined>(() =>
    isRemoving || sent.isUnderWay(needed, GIVE_UP_MS) ? 'short' : undefined,
  );
  const [awaited, setAwaited] = useState(needed);
  const [isLoaded, setKnown] = useState(false);
  const { allowance, isError, retry } = useGetSwapAllowance(isOtherNetwork ? undefined : contract, {
    needed: awaited,
    isWatched: true,
  });
  const pending = usePendingPermission(isOtherNetwork ? undefined : contract, phase !== undefined);
  const isWaiting = phase === 'short' || phase === 'long' || pending.isPending === true;
  const isDone = isEnough(allowance, awaited);
  if (!isLoaded && allowance !== undefined && !isDone) setKnown(true);
  if (isRemoving && allowance === '0') {
    setRemoving(false);
    setPhase(undefined);
  }
  const finish = useEffectEvent(onDone);
  useEffect(() => {
    if (isDone) finish();
  }, [isDone]);
  useEffect(() => {
    if (phase === undefined || phase === 'late') return;
    const timer = setTimeout(
      () => {
        setPhase(phase === 'short' ? 'long' : 'late');
        if (phase === 'long') showFailureOver(key, { isUncertain: true });
      },
      phase === 'short' ? PATIENCE_MS : GIVE_UP_MS - PATIENCE_MS,
    );
    return () => clearTimeout(timer);
  }, [key, phase]);
  return {
    /** Whether an approval is pending. The customer can't pay for another one meanwhile. */
    isWaiting,
    isLong: isWaiting && phase !== 'short',
    /** True once it is known that the allowance is too low, and whether an approval is pending. */
    isLoaded: isLoaded && pending.isPending !== undefined,
    allowance,
    /** Repeats the failed requests. Undefined if none has failed. */
    retry: combineRetries(isError && retry, pending.isError && pending.retry),
    /** Waits for a sent approval. "late": its outcome is unknown, and the customer has been told so. */
    watch(units: string, initialPhase: 'short' | 'late') {
      if (initialPhase === 'short') sent.note(units);
      setRemoving(units === '0');
      if (units !== '0') setAwaited(units);
      setPhase(initialPhase);
    },
  };
}

const styles = StyleSheet.create({
  footer: { gap: Spacing.space12V },
});
