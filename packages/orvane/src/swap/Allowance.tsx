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
import { getAvailablePriority, isBelowLowestFee } from '../transactions/gasModel';
import { usePriority } from '../transactions/priorities';
import { signAndSend } from '../transactions/signing';
import { encodeApprove, isEncodable } from '../transactions/tokenCalls';
import { useGetGas } from '../transactions/useGetGas';
import { LabelledValue } from '../ui/LabelledValue';
import { RemoteImage } from '../ui/RemoteImage';
import { Screen } from '../ui/Screen';
import { useAmountField } from '../ui/useAmountField';
import { getTokenAddress } from './swapModel';
import { isEnough, useGetSwapAllowance, usePendingApproval, useSentApproval } from './swapRequests';

/** The aggregator that carries out the swaps. */
const PROVIDER = '1Inch Network';
/** After this time, the customer is told that an approval takes longer than usual. */
const LONG_WAIT_MS = 10_000;
/** After this time, the outcome of an approval counts as unknown. */
const TIMEOUT_MS = 35_000;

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

  const toUnits = (text: string) => (/\d/.test(text) ? getBaseUnits(text, token.decimals) : '0');
  const limitUnits = toUnits(limit);
  const needed = getBaseUnits(amount, token.decimals);
  const isLimitTooLow = new Exact(limitUnits).lt(needed);
  const { isWaiting, isLong, watch, isLoaded, allowance, retry } = useAllowancePolling(
    key,
    { token, needed, isOtherNetwork },
    () =>
      walletNavigation.returnTo(key, SCREENS.SWAP, { choice }, [SCREENS.ERROR, SCREENS.SELECT_CUSTOM_GAS]),
  );

  const buildApproval = (units: string) =>
    address && !isOtherNetwork
      ? { to: getTokenAddress(token), value: '0', data: encodeApprove(selectedChain.swapSpender, units) }
      : undefined;
  const hasAllowance = allowance !== undefined && allowance !== '0';
  const approvalGas = useGetGas(buildApproval(limitUnits), hasAllowance);
  // Some tokens, such as USDT, accept a new limit only once the earlier one has been removed.
  const needsRemoval = hasAllowance && approvalGas.failure?.wouldFail === true;
  const removalGas = useGetGas(needsRemoval ? buildApproval('0') : undefined);
  const { estimate, failure } = needsRemoval ? removalGas : approvalGas;
  const approvedUnits = needsRemoval ? '0' : limitUnits;
  const transaction = buildApproval(approvedUnits);
  const priority = getAvailablePriority(estimate, preferredPriority);
  const fees = estimate?.fields[priority];
  const fee = estimate?.estimatedTxFees[priority]?.wei;
  const { coins } = useGetNativeBalances();
  const hasTooFewCoins = isBelowLowestFee(coins, estimate?.estimatedTxFees['1']?.wei);
  const isBusy = isSending || isWaiting;

  const getError = () => {
    if (isLimitTooLow) return t('orvane_mobile_swap_allowance_error');
    return hasTooFewCoins
      ? t('orvane_mobile_swap_native_token_error', { token: selectedChain.symbol })
      : undefined;
  };
  // No error is shown while an approval is pending, since the balance may be too low only because the
  // approval's fee was paid.
  const error = isBusy ? undefined : getError();
  const { onChangeText, ...field } = useAmountField(limit, token.decimals, (newLimit) => {
    if (isEncodable(toUnits(newLimit))) setLimit(newLimit);
  });

  const handleApprove = async () => {
    if (!transaction || !fees) return;
    setSending(true);
    const outcome = await signAndSend(selectedChain, transaction, fees);
    setSending(false);
    if (outcome.status === 'done') {
      watch(approvedUnits, 'short');
    } else if (outcome.status === 'unknown') {
      watch(approvedUnits, 'late');
      showFailureOver(key, { isUncertain: true });
    } else if (outcome.status === 'refused') {
      showFailureOver(key, { error: t('orvane_mobile_trx_refused') });
    }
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
            disabled={!fees || error !== undefined || isOtherNetwork}
            terms={[needsRemoval, fee]}
            loading={isBusy}
            onPress={handleApprove}
          />
        </View>
      }
    >
      <Input
        label={t('orvane_mobile_swap_use_limit', { token: token.symbol })}
        testID="allowance-limit"
        inputState={error ? { type: 'Error', text: error } : { type: 'Default' }}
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
      {needsRemoval && !failure && (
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

interface PollingOptions {
  token: WalletToken;
  /** The amount of the swap, in smallest units. */
  needed: string;
  isOtherNetwork: boolean;
}

/**
 * How long an approval has been pending. "late": its outcome is unknown, and the customer has been told so.
 */
type WaitingPhase = 'short' | 'long' | 'late';

/**
 * Polls the allowance until it is high enough, wherever it was approved, and then calls `onDone`. The
 * customer is told if that takes long, but the polling goes on while the screen is open.
 */
function useAllowancePolling(
  key: string,
  { token, needed, isOtherNetwork }: PollingOptions,
  onDone: () => void,
) {
  const contract = getTokenAddress(token);
  const sentApproval = useSentApproval(contract);
  const [isRemoving, setRemoving] = useState(() => sentApproval.wasSentWithin('0', TIMEOUT_MS));
  const [phase, setPhase] = useState<WaitingPhase | undefined>(() =>
    isRemoving || sentApproval.wasSentWithin(needed, TIMEOUT_MS) ? 'short' : undefined,
  );
  const [target, setTarget] = useState(needed);
  const [isLoaded, setLoaded] = useState(false);
  const { allowance, isError, retry } = useGetSwapAllowance(isOtherNetwork ? undefined : contract, {
    needed: target,
    isPolled: true,
  });
  const pendingApproval = usePendingApproval(isOtherNetwork ? undefined : contract, phase !== undefined);
  const isWaiting = phase === 'short' || phase === 'long' || pendingApproval.isPending === true;
  const isDone = isEnough(allowance, target);
  if (!isLoaded && allowance !== undefined && !isDone) setLoaded(true);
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
    const startNextPhase = () => {
      setPhase(phase === 'short' ? 'long' : 'late');
      if (phase === 'long') showFailureOver(key, { isUncertain: true });
    };
    const duration = phase === 'short' ? LONG_WAIT_MS : TIMEOUT_MS - LONG_WAIT_MS;
    const timer = setTimeout(startNextPhase, duration);
    return () => clearTimeout(timer);
  }, [key, phase]);

  return {
    /** Whether an approval is pending. The customer can't pay for another one meanwhile. */
    isWaiting,
    isLong: isWaiting && phase !== 'short',
    /** True once it is known that the allowance is too low, and whether an approval is pending. */
    isLoaded: isLoaded && pendingApproval.isPending !== undefined,
    allowance,
    /** Repeats the failed requests. Undefined if none has failed. */
    retry: combineRetries(isError && retry, pendingApproval.isError && pendingApproval.retry),
    /** Waits for a sent approval of `units`. "0" removes the earlier approval. */
    watch(units: string, initialPhase: 'short' | 'late') {
      if (initialPhase === 'short') sentApproval.note(units);
      setRemoving(units === '0');
      if (units !== '0') setTarget(units);
      setPhase(initialPhase);
    },
  };
}

const styles = StyleSheet.create({
  footer: { gap: Spacing.space12V },
});
