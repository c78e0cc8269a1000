import { useNavigation, useRoute } from '@react-navigation/native';
import { NorvelaButton, Spacing, TextView } from '@zelto/norvela';
import { useEffect, useEffectEvent, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { useGetAccount } from '../core/account';
import { Exact } from '../core/amounts';
import {
  useCheckForArrivals,
  useGetAllBalances,
  useGetNativeBalances,
  useRefreshAfterPayment,
} from '../core/balances';
import { useScreenNetwork, useUser } from '../core/user';
import { host } from '../host';
import { Layout } from '../navigation/Layout';
import { SCREENS } from '../navigation/screens';
import { useBackOverride } from '../navigation/useBackOverride';
import { useWalletParams, walletNavigation } from '../navigation/walletNavigation';
import { NetworkIcon } from '../networks/NetworkIcon';
import { showFailure } from '../results/showResult';
import { FeeUnavailable } from '../transactions/FeeUnavailable';
import { getAvailablePriority } from '../transactions/gasModel';
import { NetworkFee } from '../transactions/NetworkFee';
import { getDefaultPriority } from '../transactions/priorities';
import { useGetGas } from '../transactions/useGetGas';
import { formatMoney } from '../ui/formats';
import { Screen } from '../ui/Screen';
import { Spinner } from '../ui/Spinner';
import { TextBlockSkeleton } from '../ui/skeletons';
import {
  findByAddress,
  getTokenAddress,
  getWrappedAddress,
  NATIVE_ADDRESS,
  type SwapChoice,
} from './swapModel';
import { usePostSwapClassic } from './swapRequests';

/** After this time, the customer is told that the conversion takes long, and can leave the screen. */
const LONG_WAIT_MS = 10_000;
const POLL_MS = 5000;

/** Screen that converts the native coin into its wrapped token, since only tokens can be swapped. */
export default function NativeSwap() {
  const { t } = useTranslation();
  const navigation = useNavigation();
  const { key } = useRoute();
  const { selectedChain } = useUser();
  const { symbol, id } = selectedChain;
  const { amount, units, worth, choice, swapKey } = useWalletParams('NativeSwap');
  const { address } = useGetAccount();
  const convert = usePostSwapClassic();
  const { isOtherNetwork } = useScreenNetwork(choice.chainId);
  const refreshAfterPayment = useRefreshAfterPayment();
  const { coins } = useGetNativeBalances();
  const [phase, setPhase] = useState<'converting' | 'converted'>();
  const { estimate, failure } = useGetGas(address ? { to: address, value: '0', data: '0x' } : undefined);
  const fee = estimate?.estimatedTxFees[getAvailablePriority(estimate, getDefaultPriority(id))];
  const hasTooFewCoins = coins !== undefined && fee && new Exact(fee.wei).plus(units).gt(coins);
  const canConfirm = fee !== undefined && !hasTooFewCoins && !isOtherNetwork;
  const wrapped = `W${symbol}`;
  const isBusy = phase !== undefined;

  useEffect(() => {
    navigation.setOptions({ headerShown: !isBusy, gestureEnabled: !isBusy });
  }, [navigation, isBusy]);
  // Blocks going back, since the customer could then convert the same coins a second time. The next screen
  // opens by itself.
  useBackOverride(isBusy);

  const handleConfirm = async () => {
    if (!canConfirm) return;
    setPhase('converting');
    const outcome = await convert({
      fromTokenAddress: NATIVE_ADDRESS,
      toTokenAddress: getWrappedAddress(id) ?? '',
      amount: units,
    });
    // The customer has been told why nothing was sent.
    if (!outcome) {
      setPhase(undefined);
      return;
    }
    refreshAfterPayment();
    if (outcome.status === 'done' && outcome.data.toAmount) {
      setPhase('converted');
      return;
    }
    const isRefused = outcome.status === 'refused';
    // Going back would lead to the typed amount, and the customer could convert the same coins a second time.
    if (!isRefused) walletNavigation.close(swapKey);
    showFailure(key, isRefused ? { error: t('orvane_mobile_trx_refused') } : { isUncertain: true });
  };

  if (isBusy) {
    return (
      <ConfirmingSwap
        units={units}
        amount={amount}
        choice={choice}
        wrapped={wrapped}
        isConverted={phase === 'converted'}
      />
    );
  }
  // Shows an amount of the coin or its wrapped token. They are exchanged 1 : 1, so both are worth the same.
  const renderAmount = (text: string) => (
    <View style={styles.row}>
      <NetworkIcon network={selectedChain} size={28} />
      <View style={styles.grows}>
        <TextView
          fontSize="HeadlineL"
          fontType="Bold"
          textAlign="Left"
          nativeProps={{ numberOfLines: 1, adjustsFontSizeToFit: true }}
        >
          {text}
        </TextView>
        {worth && (
          <TextView fontSize="BodyM" textColor="neutralLight" textAlign="Left">
            {`≈ ${formatMoney(worth, 'USD')}`}
          </TextView>
        )}
      </View>
    </View>
  );
  return (
    <Screen
      footer={
        <NorvelaButton
          buttonType="PRIMARY"
          testID="native-swap-confirm"
          text={t('confirm_review')}
          disabled={!canConfirm}
          terms={[fee?.wei]}
          onPress={handleConfirm}
        />
      }
    >
      <TextView fontSize="BodyM" textColor="neutralLight" textAlign="Left">
        {t('orvane_mobile_native_swap_pay')}
      </TextView>
      {renderAmount(host.formatAmountWithCode(amount, symbol))}
      <TextView fontSize="BodyM" textColor="neutralLight" textAlign="Left">
        {t('orvane_mobile_native_swap_receive')}
      </TextView>
      {renderAmount(host.formatAmountWithCode(amount, wrapped))}
      {hasTooFewCoins && (
        <TextView fontSize="BodyM" textColor="error" textAlign="Left" nativeProps={{ role: 'alert' }}>
          {t('orvane_mobile_swap_native_token_error', { token: symbol })}
        </TextView>
      )}
      {failure && <FeeUnavailable {...failure} />}
      {!failure && !fee && <TextBlockSkeleton />}
      {fee && <NetworkFee fee={fee} />}
    </Screen>
  );
}

interface ConfirmingSwapProps {
  units: string;
  amount: string;
  choice: SwapChoice;
  /** Symbol of the wrapped token. */
  wrapped: string;
  /** Whether the back end has accepted the conversion. The token arrives with the next blocks. */
  isConverted: boolean;
}

/** Waits for the wrapped token, then opens the allowance screen. The customer can leave after a while. */
function ConfirmingSwap({ units, amount, choice, wrapped, isConverted }: ConfirmingSwapProps) {
  const { t } = useTranslation();
  const { key } = useRoute();
  const { allTokens, hasMore, isValidating, nextPage } = useGetAllBalances();
  const [isLong, setLong] = useState(false);
  const wrappedAddress = getWrappedAddress(choice.chainId);
  const token = findByAddress(allTokens ?? [], wrappedAddress, getTokenAddress);
  const hasArrived = isConverted && token !== undefined && new Exact(token.balance.amount).gte(units);

  useEffect(() => {
    const timer = setTimeout(() => setLong(true), LONG_WAIT_MS);
    return () => clearTimeout(timer);
  }, []);

  const checkArrival = useEffectEvent(useCheckForArrivals());
  useEffect(() => {
    if (!isConverted || hasArrived) return;
    checkArrival();
    const poll = setInterval(() => checkArrival(), POLL_MS);
    return () => clearInterval(poll);
  }, [isConverted, hasArrived]);

  // The wrapped token may be on a later page of the balances.
  const needsNextPage = isConverted && token === undefined && hasMore && !isValidating;
  const loadNextPage = useEffectEvent(nextPage.load);
  useEffect(() => {
    if (needsNextPage) loadNextPage();
  }, [needsNextPage]);

  const openNextScreen = useEffectEvent(() => {
    if (!token) return;
    const wrappedChoice = { ...choice, from: wrappedAddress };
    // If the customer goes back from the next screen, the swap screen offers the wrapped token, since the
    // coin has been converted.
    walletNavigation.replaceParams(SCREENS.SWAP, { choice: wrappedChoice });
    walletNavigation.replaceScreen(key, SCREENS.SWAP_ALLOWANCE, { token, amount, choice: wrappedChoice });
  });
  useEffect(() => {
    if (hasArrived) openNextScreen();
  }, [hasArrived]);

  return (
    <Layout
      style={styles.sheet}
      footer={
        isLong && (
          <NorvelaButton
            testID="native-swap-home"
            buttonType="SECONDARY"
            buttonSize="LARGE"
            text={t('orvane_mobile_go_back')}
            onPress={walletNavigation.goHome}
          />
        )
      }
    >
      <Spinner size={80} />
      <TextView fontSize="HeadlineL" fontType="Bold" isHeading>
        {t(isLong ? 'orvane_mobile_converting_tokens_long_title' : 'orvane_mobile_converting_tokens_title')}
      </TextView>
      <TextView fontSize="BodyM">
        {t(isLong ? 'orvane_mobile_converting_tokens_subtitle' : 'orvane_mobile_loading_subtitle')}
      </TextView>
      {isLong && (
        <TextView fontSize="BodyM">{t('orvane_mobile_converting_tokens_left', { wrapped })}</TextView>
      )}
    </Layout>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: Spacing.space8H },
  grows: { flex: 1 },
  sheet: { gap: Spacing.space16V },
});
