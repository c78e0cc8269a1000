import { Spacing } from '@zelto/norvela';
import { type ReactNode, type RefObject, useRef } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { Keyboard } from '../Keyboard';
import { CryptoInput, type CryptoInputHandle, type CryptoInputProps } from './CryptoInput';

interface AmountEntryProps extends Omit<CryptoInputProps, 'ref' | 'changeValue' | 'fillFiat' | 'fillCrypto'> {
  /** For whoever fills in an amount: "use all". */
  entry?: RefObject<CryptoInputHandle | null>;
  /** Stands between the amount and its keys: fees, notices, reasons. */
  children?: ReactNode;
}

/** An amount of money with its keypad. */
export function AmountEntry({ entry, children, ...input }: AmountEntryProps) {
  const own = useRef<CryptoInputHandle>(null);
  const handle = entry ?? own;
  return (
    <ScrollView
      contentContainerStyle={styles.entry}
      alwaysBounceVertical={false}
      keyboardShouldPersistTaps="handled"
    >
      <CryptoInput ref={handle} {...input} />
      {/* On small phones they give way: no key may lie over the button below. */}
      <ScrollView
        style={styles.notes}
        contentContainerStyle={styles.listed}
        showsVerticalScrollIndicator={false}
        // Android leaves it no movement of the finger while the page around it scrolls, too.
        nestedScrollEnabled
      >
        {children}
      </ScrollView>
      <Keyboard
        onPress={(key) => handle.current?.changeValue(key)}
        clearAll={() => handle.current?.fillFiat(0)}
        containerStyle={styles.keys}
      />
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  /** Beside another application it scrolls: no key may lie under the button below. */
  entry: { flex: 1, minHeight: 300 },
  notes: { flexGrow: 0 },
  listed: { alignItems: 'center', gap: Spacing.space8V, paddingVertical: Spacing.space8V },
  keys: { maxHeight: 320, marginTop: 'auto' },
});
