import {
  Card,
  FadeSlideView,
  FontType,
  getMutedColor,
  Loader,
  NorvelaButton,
  NorvelaDropDown,
  NorvelaSvg,
  Spacing,
  scaleFontProperty,
  TextView,
  type Theme,
  useTheme,
  useThemeAwareObject,
} from '@zelto/norvela';
import { type ReactNode, useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, TextInput, View } from 'react-native';
import { host } from '../host';
import { ExplanationSheet } from '../ui/ExplanationSheet';
import { formatMoney, formatNumber } from '../ui/formats';
import { LabelledValue } from '../ui/LabelledValue';
import { TokenLogo } from '../ui/RemoteImage';
import { Screen } from '../ui/Screen';
import { Spinner } from '../ui/Spinner';
import { useAmountField } from '../ui/useAmountField';
import { ReceiptSheets } from './ReceiptSheets';
import type { SwapQuote } from './swapModel';
import { QUOTE_MS } from './swapRequests';
import { useSwap } from './useSwap';

/** Amounts with more characters than this have a smaller font, so that they fit. */
const SMALL_FONT_LENGTH = 9;
const SMALLEST_FONT_LENGTH = 16;
/** Entrance animation of a quote and of the loading indicators. */
const ENTRANCE = { duration: 300, direction: 'horizontal', distance: 10 } as const;

/** Screen for swapping one token for another. The customer asks for a price first, then confirms the swap. */
export default function Swap() {
  const { t } = useTranslation();
  const { theme } = useTheme();
  const styles = useThemeAwareObject(createStyles);
  const swap = useSwap();
  const { fromToken, quote, isOrdering, notAllowed, error } = swap;
  const amountField = useAmountField(swap.text, fromToken?.decimals ?? 0, swap.onChangeAmount);

  if (swap.isLoading) {
    return (
      <Screen>
        <Loader />
      </Screen>
    );
  }
  if (swap.isError) {
    return (
      <Screen>
        <host.LoadError onRetry={swap.retry} />
      </Screen>
    );
  }

  const isBusy = isOrdering || swap.isAllowanceLoading;
  const needsConversion = quote && fromToken?.isNative;
  const getButtonKey = () => {
    if (!quote) return 'preview_swap';
    return needsConversion ? 'conversion_review' : 'confirm_swap';
  };
  const buttonKey = getButtonKey();
  return (
    <Screen
      footer={
        <View style={styles.buttons}>
          {notAllowed && (
            <NorvelaButton
              testID="swap-allow-token"
              buttonType="PRIMARY"
              buttonSize="LARGE"
              text={t('orvane_swap_allow_token', { token: fromToken?.symbol })}
              onPress={swap.onAllow}
            />
          )}
          <NorvelaButton
            buttonType={needsConversion ? 'PRIMARY' : 'SEMANTIC_CONFIRMATION'}
            testID="swap-button"
            text={t(buttonKey)}
            terms={quote && [quote.toTokenAmount, quote.networkCommission]}
            disabled={!swap.canContinue || isBusy}
            onPress={swap.onPressButton}
          />
        </View>
      }
    >
      <TextView fontSize="HeadlineL" fontType="Bold" textAlign="Left" isHeading>
        {t('swap_title')}
      </TextView>
      <FromCard swap={swap} amountField={amountField} />
      <View style={[styles.centred, styles.between]}>
        <NorvelaButton
          testID="swap-switch"
          buttonType="TERTIARY"
          buttonSize="SMALL"
          iconOnly
          accessibilityLabel={t('swap_switch_currencies')}
          disabled={!swap.canSwitch || isOrdering}
          icon={(size, fill) => <NorvelaSvg name="Swap" width={size} height={size} color={{ fill }} />}
          onPress={swap.onSwitch}
        />
      </View>
      <ToCard swap={swap} />
      {swap.isQuoting && (
        <FadeSlideView {...ENTRANCE} style={styles.row}>
          <Spinner size={24} />
          <TextView fontSize="BodyM" textAlign="Left">
            {t('transactions_swap_finding_price')}
          </TextView>
        </FadeSlideView>
      )}
      {error && (
        <View style={styles.row}>
          <NorvelaSvg name="Error" width={16} height={16} color={{ fill: theme.textColor.error }} />
          <TextView
            fontSize="BodyM"
            fontType="Bold"
            textColor="error"
            textAlign="Left"
            style={styles.grows}
            nativeProps={{ role: 'alert' }}
          >
            {t(error, { token: swap.selectedChain.symbol })}
          </TextView>
        </View>
      )}
      {swap.onReload && <host.LoadError onRetry={swap.onReload} />}
      {isBusy && (
        <FadeSlideView {...ENTRANCE} style={styles.centred}>
          <Spinner size={48} />
        </FadeSlideView>
      )}
      {quote && !isOrdering && (
        <FadeSlideView {...ENTRANCE} style={styles.quote}>
          <Details quote={quote} coin={fromToken?.isNative ? fromToken.symbol : undefined} />
          <SwapTimer key={quote.fromTokenPrice + quote.toTokenAmount} />
        </FadeSlideView>
      )}
      <ReceiptSheets receipt={swap.receipt} network={swap.selectedChain} />
    </Screen>
  );
}

interface ToCardProps {
  swap: ReturnType<typeof useSwap>;
}

interface FromCardProps extends ToCardProps {
  amountField: ReturnType<typeof useAmountField>;
}

/** The token to give, with the field for its amount. */
function FromCard({ swap, amountField }: FromCardProps) {
  const { t } = useTranslation();
  const { theme, themeType } = useTheme();
  const styles = useThemeAwareObject(createStyles);
  const { fromToken, isOrdering } = swap;
  return (
    <Card disabledOnPress style={styles.card}>
      <View style={[styles.row, styles.wraps]}>
        <View style={[styles.amount, swap.text.length > SMALL_FONT_LENGTH && styles.broad]}>
          <TextInput
            testID="swap-amount"
            aria-label={t('orvane_mobile_native_swap_pay')}
            {...amountField}
            editable={!isOrdering}
            placeholder={formatMoney(0)}
            allowFontScaling={false}
            placeholderTextColor={getMutedColor(themeType)}
            selectionColor={theme.textColor.primary}
            style={[
              styles.input,
              swap.text.length > SMALL_FONT_LENGTH && styles.long,
              swap.text.length > SMALLEST_FONT_LENGTH && styles.longest,
              swap.error && styles.wrong,
            ]}
          />
          <TextView fontSize="BodyS" textColor="neutralLight" textAlign="Left">
            {swap.valueInUsd ? `≈ ${formatMoney(swap.valueInUsd, 'USD')}` : ' '}
          </TextView>
        </View>
        <TokenButton
          symbol={fromToken?.symbol}
          icon={fromToken?.logo.url}
          testID="swap-from"
          isDisabled={isOrdering}
          onPress={() => swap.onSelectToken('from')}
        />
      </View>
      {fromToken && (
        <View style={styles.row}>
          <TextView fontSize="BodyS" textColor="neutralLight" textAlign="Left" style={styles.grows}>
            {`${t('swap_amount_text')}: ${formatNumber(fromToken.balance.amountFormated, { code: fromToken.symbol })}`}
          </TextView>
          <View>
            <NorvelaButton
              testID="swap-use-max"
              buttonType="TEXT_LINK"
              buttonSize="SMALL"
              text={t('swap_use_max')}
              disabled={!swap.onUseMax || isOrdering}
              onPress={swap.onUseMax}
            />
          </View>
        </View>
      )}
    </Card>
  );
}

/** The token to receive. Its amount is known once there is a quote. */
function ToCard({ swap }: ToCardProps) {
  const styles = useThemeAwareObject(createStyles);
  const { toToken, quote, isOrdering } = swap;
  return (
    <Card disabledOnPress style={styles.card}>
      <View style={[styles.row, styles.wraps]}>
        <View style={styles.amount}>
          <TextView
            fontSize="HeadlineL"
            fontType="Bold"
            textAlign="Left"
            textColor={quote ? 'neutralDark' : 'muted'}
            nativeProps={{ numberOfLines: 1, adjustsFontSizeToFit: true, testID: 'swap-received' }}
          >
            {quote?.toTokenAmount ?? formatMoney(0)}
          </TextView>
          <TextView fontSize="BodyS" textColor="neutralLight" textAlign="Left">
            {quote ? `≈ ${formatMoney(quote.worth, 'USD')}` : ' '}
          </TextView>
        </View>
        <TokenButton
          symbol={toToken?.symbol}
          icon={toToken?.logoURI ?? undefined}
          testID="swap-to"
          isDisabled={isOrdering}
          onPress={() => swap.onSelectToken('to')}
        />
      </View>
    </Card>
  );
}

interface TokenButtonProps {
  symbol?: string;
  icon?: string;
  testID: string;
  isDisabled: boolean;
  onPress: () => void;
}

function TokenButton({ symbol, icon, testID, isDisabled, onPress }: TokenButtonProps) {
  const { t } = useTranslation();
  const renderLogo =
    symbol && ((size: number): ReactNode => <TokenLogo uri={icon} symbol={symbol} size={size} />);
  return (
    <View>
      <NorvelaDropDown
        size="Large"
        type={symbol ? 'Default' : 'Label'}
        title={symbol ?? t('transactions_swap_choose')}
        icon={renderLogo || undefined}
        testID={testID}
        isDisabled={isDisabled}
        onPress={onPress}
      />
    </View>
  );
}

interface DetailsProps {
  quote: SwapQuote;
  /** Symbol of the native coin, if that is the token to give. */
  coin?: string;
}

function Details({ quote, coin }: DetailsProps) {
  const { t } = useTranslation();
  const [isExplanationOpen, setExplanationOpen] = useState(false);
  return (
    <>
      <LabelledValue text={t('orvane_mobile_swap_price')} value={quote.fromTokenPrice} />
      <LabelledValue
        text={t('orvane_mobile_swap_provider_commission')}
        value={quote.networkCommission}
        onHelp={() => setExplanationOpen(true)}
      />
      {coin ? (
        <TextView fontSize="BodyM" textColor="neutralLight" textAlign="Left">
          {t('orvane_mobile_swap_coin_fees', { token: coin, wrapped: `W${coin}` })}
        </TextView>
      ) : (
        <LabelledValue text={t('orvane_mobile_swap_network_commission')} value={t('no_fee')} />
      )}
      <ExplanationSheet
        testID="swap-commission"
        isOpen={isExplanationOpen}
        onClose={() => setExplanationOpen(false)}
        title={t('orvane_mobile_swap_commission_bottomsheet_title')}
        text={t('orvane_mobile_swap_commission_bottomsheet_subtitle')}
      />
    </>
  );
}

/** Counts down the seconds for which the price is valid. The next price is loaded automatically. */
function SwapTimer() {
  const { t } = useTranslation();
  const [seconds, setSeconds] = useState(QUOTE_MS / 1000);
  useEffect(() => {
    const timer = setInterval(() => setSeconds((remaining) => Math.max(remaining - 1, 0)), 1000);
    return () => clearInterval(timer);
  }, []);
  return (
    <TextView fontSize="BodyS" textColor="neutralLight">
      {`${t('transactions_swap_update_price')} `}
      <TextView fontSize="BodyS" fontType="Bold" textColor="primary">
        {`${seconds} ${t('seconds', { count: seconds })}`}
      </TextView>
    </TextView>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    buttons: { gap: Spacing.space8V },
    card: { gap: Spacing.space8V, backgroundColor: theme.bg.neutralLightest },
    row: { flexDirection: 'row', alignItems: 'center', gap: Spacing.space8H },
    grows: { flex: 1, minWidth: 0 },
    /** With large texts, or a long amount on a narrow phone, the token goes below its amount. */
    wraps: { flexWrap: 'wrap' },
    amount: { flexGrow: 1, flexShrink: 1, flexBasis: '35%', minWidth: 0 },
    broad: { flexBasis: '60%' },
    centred: { alignSelf: 'center' },
    /** Cancels the gaps around the switch button, so that the two cards stay close together. */
    between: { marginVertical: -Spacing.space16V },
    quote: { gap: Spacing.space16V },
    input: {
      width: '100%',
      minHeight: 44,
      fontFamily: FontType.Bold,
      fontSize: scaleFontProperty(24),
      color: theme.textColor.neutralDarker,
    },
    long: { fontSize: scaleFontProperty(17) },
    longest: { fontSize: scaleFontProperty(13) },
    wrong: { color: theme.textColor.error },
  });
