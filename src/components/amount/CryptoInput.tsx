import { NorvelaButton, NorvelaSvg, type Theme, useThemeAwareObject } from '@zelto/norvela';
import {
  type Ref,
  useEffect,
  useEffectEvent,
  useImperativeHandle,
  useLayoutEffect,
  useRef,
  useState,
} from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { useNumberFormat } from '@/lib/core/useNumberFormat';
import { useAutoRefresh } from '@/money/resources/useResources';
import { currencyKinds } from '@/store/constants/money';
import { SingleLineText } from '../SingleLineText';
import {
  type AmountEntryState,
  type AmountPair,
  type AmountSide,
  type ConversionRate,
  createEmptyEntry,
  fillAmount,
  formatConvertedAmount,
  formatTypedAmount,
  getExactAmounts,
  pressKey,
  reconvert,
  switchSide,
} from './amountEntryModel';

const MODES = { fiat: currencyKinds.FIAT_MODE, crypto: currencyKinds.CRYPTO_MODE } as const;
type AmountMode = (typeof MODES)[AmountSide];

type AppendKey = (key: string) => void;
/** Fills in an amount and truncates surplus decimals, because rounding up could exceed the balance. */
type FillAmount = (amount: number | string) => void;

export interface CryptoInputHandle {
  changeValue: AppendKey;
  fillFiat: FillAmount;
  fillCrypto: FillAmount;
}

export interface CryptoInputProps {
  ref?: Ref<CryptoInputHandle>;
  /** Price of one `cryptoTicker` in fiat. Pass undefined while it is unknown, never another coin's price. */
  conversionRate?: ConversionRate;
  cryptoTicker?: string;
  /** Whether the customer types fiat first, not crypto. */
  defaultIsFiatMode?: boolean;
  /**
   * Called after every accepted key, after every fill, and when a new rate changes the converted side.
   * `value` is for checks on the screen and is NaN where there is no rate. Requests use the digits of
   * `exact`.
   */
  onValueChange?: (value: AmountPair<number>, exact: AmountPair<string | undefined>) => void;
  /**
   * After every render, `changeValue`, `fillFiat` and `fillCrypto` are called with the function of the same
   * name from `CryptoInputHandle`.
   */
  changeValue?: (append: AppendKey) => void;
  fillFiat?: (fill: FillAmount) => void;
  fillCrypto?: (fill: FillAmount) => void;
  onChangeMode?: (mode: AmountMode) => void;
  toggleVisible?: boolean;
  conversionVisible?: boolean;
}

/** The amount of a payment, typed in fiat or in crypto. The keys come from a separate keypad. */
export function CryptoInput({
  ref,
  conversionRate,
  cryptoTicker = '',
  defaultIsFiatMode = true,
  onValueChange,
  changeValue,
  fillFiat,
  fillCrypto,
  onChangeMode,
  toggleVisible = true,
  conversionVisible = true,
}: CryptoInputProps) {
  useAutoRefresh();
  const { t } = useTranslation();
  const styles = useThemeAwareObject(createStyles);
  const numberFormat = useNumberFormat();
  const [entry, setEntry] = useState(() => createEmptyEntry(defaultIsFiatMode ? 'fiat' : 'crypto'));
  // Several keys can be pressed before the next render, so each key builds on this value, not on the state.
  const latestEntry = useRef(entry);

  const storeEntry = (newEntry: AmountEntryState) => {
    latestEntry.current = newEntry;
    setEntry(newEntry);
  };
  const applyEntry = (newEntry: AmountEntryState | undefined) => {
    if (!newEntry) return;
    storeEntry(newEntry);
    const exact = getExactAmounts(newEntry);
    onValueChange?.({ money: Number(exact.money), crypto: Number(exact.crypto) }, exact);
  };

  const actions: CryptoInputHandle = {
    changeValue: (key) => applyEntry(pressKey(latestEntry.current, key, conversionRate, cryptoTicker)),
    fillFiat: (amount) => applyEntry(fillAmount(latestEntry.current, 'fiat', amount, conversionRate)),
    fillCrypto: (amount) => applyEntry(fillAmount(latestEntry.current, 'crypto', amount, conversionRate)),
  };
  useImperativeHandle(ref, () => actions);
  useLayoutEffect(() => {
    changeValue?.(actions.changeValue);
    fillFiat?.(actions.fillFiat);
    fillCrypto?.(actions.fillCrypto);
  });

  const updateConversion = useEffectEvent(() => {
    const convertedEntry = reconvert(latestEntry.current, conversionRate);
    if (convertedEntry !== latestEntry.current) applyEntry(convertedEntry);
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: converts again for a new price or coin
  useEffect(() => updateConversion(), [conversionRate, cryptoTicker]);

  const reportMode = useEffectEvent((side: AmountSide) => onChangeMode?.(MODES[side]));
  useEffect(() => reportMode(entry.side), [entry.side]);

  const convertedAmount = formatConvertedAmount(entry, cryptoTicker, numberFormat);
  const convertedText = `≈ ${convertedAmount}`;
  const color = entry.text === '0' ? 'neutralLight' : 'neutralDark';

  return (
    <View style={styles.entry}>
      <View style={[styles.amounts, toggleVisible && styles.besideToggle]}>
        <SingleLineText
          fontSize="DisplayL"
          textColor={color}
          nativeProps={{ accessibilityLiveRegion: 'polite' }}
        >
          {formatTypedAmount(entry, cryptoTicker, numberFormat)}
        </SingleLineText>
        {conversionVisible && (
          <View style={[styles.converted, convertedAmount === undefined && styles.unknown]}>
            <SingleLineText fontSize="SubheadlineM" fontType="Bold" textColor={color}>
              {convertedText}
            </SingleLineText>
          </View>
        )}
      </View>
      {toggleVisible && (
        <View style={styles.toggle}>
          <NorvelaButton
            testID="crypto-input-toggle-amounts"
            aria-label={t('amount_entry_switch')}
            buttonType="SECONDARY"
            buttonSize="LARGE"
            iconOnly
            icon={(size, fill) => <NorvelaSvg name="SwapVert" width={size} height={size} color={{ fill }} />}
            onPress={() => storeEntry(switchSide(latestEntry.current))}
          />
        </View>
      )}
    </View>
  );
}

const TOGGLE_SIZE = 50;

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    entry: { width: '100%', minHeight: 110, justifyContent: 'center' },
    amounts: { alignItems: 'center', gap: 12 },
    besideToggle: { paddingHorizontal: TOGGLE_SIZE + 8 },
    converted: {
      maxWidth: '100%',
      paddingVertical: 4,
      paddingHorizontal: 16,
      borderWidth: 1,
      borderRadius: 18,
      borderColor: theme.stroke.neutralDark,
    },
    /** Invisible but still takes up its space, so that the layout doesn't jump when the rate arrives. */
    unknown: { opacity: 0 },
    toggle: { position: 'absolute', right: 0, top: '25%' },
  });
