import { Spacing } from '@zelto/norvela';
import { type ReactNode, type RefObject, useRef } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { Keyboard } from '../Keyboard';
import { CryptoInput, type CryptoInputHandle, type CryptoInputProps } from './CryptoInput';

interface AmountEntryProps extends Omit<CryptoInputProps, 'ref' | 'changeValue' | 'fillFiat' | 'fillCrypto'> {
  /** Lets the caller fill in an amount, for example with a "use all" button. */
  entry?: RefObject<CryptoInputHandle | null>;
  /** Shown between the amount and the keypad: fees, notices, errors. */
  children?: ReactNode;
}

/** An amount of money with its keypad. */
export function AmountEntry({ entry, children, ...inputProps }: AmountEntryProps) {
  const defaultRef = useRef<CryptoInputHandle>(null);
  const inputRef = entry ?? defaultRef;
  return (
    <ScrollView
      contentContainerStyle={styles.entry}
      alwaysBounceVertical={false}
      keyboardShouldPersistTaps="handled"
    >
      <CryptoInput ref={inputRef} {...inputProps} />
      {/* On small phones the notes shrink and scroll, so that no key covers the button below. */}
      <ScrollView
        style={styles.notes}
        contentContainerStyle={styles.listed}
        showsVerticalScrollIndicator={false}
        // On Android, a scroll view inside another one scrolls only with this property.
        nestedScrollEnabled
      >
        {children}
      </ScrollView>
      <Keyboard
        onPress={(key) => inputRef.current?.changeValue(key)}
        clearAll={() => inputRef.current?.fillFiat(0)}
        containerStyle={styles.keys}
      />
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  /** Below this height, as in a split screen, the page scrolls, so that no key lies under the button. */
  entry: { flex: 1, minHeight: 300 },
  notes: { flexGrow: 0 },
  listed: { alignItems: 'center', gap: Spacing.space8V, paddingVertical: Spacing.space8V },
  keys: { maxHeight: 320, marginTop: 'auto' },
});
