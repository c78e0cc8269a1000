import {
  FadeSlideView,
  Loader,
  NorvelaButton,
  NorvelaSvg,
  Spacing,
  TextView,
  type Theme,
  useTheme,
  useThemeAwareObject,
} from '@zelto/norvela';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { useScreenTitle } from '@/app/shared/screens/useScreenTitle';
import { FeatureUnavailable } from '@/components/FeatureUnavailable';
import { LoadError } from '@/components/LoadError';
import { AlternativeFee } from '@/components/quotes/AlternativeFee';
import { QuoteCountdown } from '@/components/quotes/QuoteCountdown';
import { useBalanceOf } from '@/money/balances/useBalanceOf';
import { ModalCurrenciesSelector } from '../components/ModalCurrenciesSelector';
import { QuessaModal } from '../components/QuessaModal';
import { QuoteDetails } from '../components/QuoteDetails';
import { SwapCurrencyInput } from '../components/SwapCurrencyInput';
import type { CurrencySwapType } from '../swapEntry';
import { SwapTransactionEvents, trackSwap } from '../swapEvents';
import { useSwap } from '../useSwap';

const PICKER_EVENTS = {
  FROM: {
    open: SwapTransactionEvents.Select_trade_source_currency,
    select: SwapTransactionEvents.Select_trade_source_currency_option_continue,
  },
  TO: {
    open: SwapTransactionEvents.Select_trade_destination_currency,
    select: SwapTransactionEvents.Select_trade_destination_currency_option_continue,
  },
};

const LOADER_SIZE = 16;

/** Screen for exchanging one balance for another, at a price that is valid for a short time. */
export default function Swap() {
  const { t } = useTranslation();
  useScreenTitle(t('swap_title'));
  const styles = useThemeAwareObject(createStyles);
  const getBalance = useBalanceOf();
  const [pickerSide, setPickerSide] = useState<CurrencySwapType>();
  const swap = useSwap();
  const { currencies, amounts, promiseData, limitsCheckResult } = swap;

  const validState = swap.canConfirm ? 'success' : 'default';
  const inputState: 'default' | 'success' | 'error' = limitsCheckResult.ok ? validState : 'error';
  const getInputProps = (side: CurrencySwapType) => ({
    amount: amounts[side],
    currency: currencies[side],
    balance: getBalance(currencies[side]),
    state: inputState,
    onChangeAmount: (amount: string) => swap.type(side, amount),
    onFocus: () => swap.focus(side),
    onPressCurrency: () => {
      trackSwap(PICKER_EVENTS[side].open, { txn_type: 'SWAP' });
      setPickerSide(side);
    },
  });

  const handleUseMax = () => {
    trackSwap(SwapTransactionEvents.Select_trade_all_balance);
    swap.type('FROM', getBalance(currencies.FROM));
  };
  const handleSelectCurrency = (ticker: string) => {
    if (!pickerSide) return;
    trackSwap(PICKER_EVENTS[pickerSide].select, { crypto_currency: ticker });
    swap.changeCurrency(pickerSide, ticker);
    setPickerSide(undefined);
  };

  if (swap.isClosed) return <FeatureUnavailable text={t('swap_closed')} />;
  return (
    <SafeAreaView edges={['bottom']} style={styles.screen}>
      <ScrollView contentContainerStyle={styles.content} keyboardShouldPersistTaps="handled">
        <FadeSlideView duration={300} direction="horizontal" distance={10} style={styles.sides}>
          <SwapCurrencyInput {...getInputProps('FROM')} label={t('swap_you_give')} onUseMax={handleUseMax} />
          <View style={styles.switch}>
            <NorvelaButton
              buttonType="SECONDARY"
              buttonSize="SMALL"
              iconOnly
              accessibilityLabel={t('swap_switch_currencies')}
              icon={(size, fill) => <NorvelaSvg name="Swap" width={size} height={size} color={{ fill }} />}
              onPress={swap.switchSides}
            />
          </View>
          <SwapCurrencyInput {...getInputProps('TO')} label={t('swap_you_get')} />
        </FadeSlideView>
        {swap.isLoadingPromise ? (
          <PriceRequest />
        ) : (
          <>
            <SwapError text={limitsCheckResult.error} />
            <Price swap={swap} />
          </>
        )}
        {swap.retry && !promiseData && <LoadError onRetry={swap.retry} />}
      </ScrollView>
      {promiseData ? (
        <NorvelaButton
          terms={swap.deadline}
          buttonType="SEMANTIC_CONFIRMATION"
          buttonSize="LARGE"
          text={t('transactions_swap_button_confirm')}
          disabled={!swap.canConfirm}
          onPress={swap.confirm}
        />
      ) : (
        <NorvelaButton
          buttonType="PRIMARY"
          buttonSize="LARGE"
          text={t('transactions_swap_preview_button')}
          disabled={!swap.canPreview}
          loading={swap.isLoadingPromise}
          onPress={swap.preview}
        />
      )}
      <ModalCurrenciesSelector
        side={pickerSide}
        otherCurrency={pickerSide === 'FROM' ? currencies.TO : currencies.FROM}
        onClose={() => setPickerSide(undefined)}
        onSelect={handleSelectCurrency}
      />
      <QuessaModal />
      {swap.isCreating && <Loader />}
    </SafeAreaView>
  );
}

/** Shown while a price is requested, also in place of an expired one. */
function PriceRequest() {
  const { t } = useTranslation();
  const { theme } = useTheme();
  return (
    <View style={layout.request}>
      <View style={layout.loader}>
        <Loader width={LOADER_SIZE} height={LOADER_SIZE} backgroundColor={theme.transparent} />
      </View>
      <TextView fontSize="BodyM" textColor="neutralLight" nativeProps={{ accessibilityLiveRegion: 'polite' }}>
        {t('transactions_swap_finding_price')}
      </TextView>
    </View>
  );
}

/**
 * Error message that says why the swap isn't possible. For a limit, it names the smallest or largest possible
 * amount.
 */
function SwapError({ text }: { text: string }) {
  const { theme } = useTheme();
  if (!text) return null;
  return (
    <View style={layout.error}>
      <NorvelaSvg name="Error" width={16} height={16} color={{ fill: theme.textColor.error }} />
      <TextView
        fontSize="BodyM"
        fontType="Bold"
        textColor="error"
        textAlign="Left"
        style={layout.errorText}
        nativeProps={{ role: 'alert' }}
      >
        {text}
      </TextView>
    </View>
  );
}

/** The price of the swap, with its fee and a countdown. If it couldn't be renewed, it is greyed out. */
function Price({ swap }: { swap: ReturnType<typeof useSwap> }) {
  const { promiseData, quote, alternativeFee, isAlternativeFeeSelected, deadline } = swap;
  if (!promiseData) return null;
  return (
    <View style={[layout.price, !deadline && layout.expired]}>
      <QuoteDetails promise={promiseData} quote={quote} isAlternativeFeeSelected={isAlternativeFeeSelected} />
      {alternativeFee && (
        <AlternativeFee
          {...alternativeFee}
          isDisabled={!swap.limitsCheckResult.ok}
          isEnabled={isAlternativeFeeSelected}
          onChange={swap.setUseAltCurrency}
        />
      )}
      {/* The countdown is hidden if the price couldn't be renewed. The error message above says why. */}
      {!swap.isError && <QuoteCountdown deadline={deadline} />}
    </View>
  );
}

const layout = StyleSheet.create({
  error: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  errorText: { flex: 1 },
  price: { gap: Spacing.space12V },
  expired: { opacity: 0.5 },
  request: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 8 },
  loader: { width: LOADER_SIZE, height: LOADER_SIZE },
});

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    screen: {
      flex: 1,
      backgroundColor: theme.bg.base,
      paddingHorizontal: Spacing.space20H,
      paddingBottom: Spacing.space16V,
    },
    content: { flexGrow: 1, gap: Spacing.space16V, paddingVertical: Spacing.space8V },
    sides: { gap: 8 },
    switch: { alignItems: 'center', marginVertical: -20, zIndex: 1 },
  });
