import { NorvelaButton } from '@zelto/norvela';
import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { CryptoInput, type CryptoInputHandle } from '@/components/amount/CryptoInput';
import { InputAmount } from '@/components/amount/InputAmount';
import { Keyboard } from '@/components/Keyboard';
import { Layout } from '@/components/Layout';

const BALANCE = '0.12345678';

export function AmountPage() {
  const entry = useRef<CryptoInputHandle>(null);
  const [crypto, setCrypto] = useState<string>();
  return (
    <Layout
      displayAsView
      bottomComponent={<NorvelaButton buttonType="PRIMARY" text="Continue" disabled={!Number(crypto)} />}
    >
      <CryptoInput
        ref={entry}
        cryptoTicker="BTC"
        conversionRate={98_765_432.1}
        onValueChange={(_value, exact) => setCrypto(exact.crypto)}
      />
      <NorvelaButton
        buttonType="TEXT_LINK"
        text={`Use all my balance (${BALANCE} BTC)`}
        testID="use-all"
        onPress={() => entry.current?.fillCrypto(BALANCE)}
      />
      <View style={styles.keypad}>
        <Keyboard
          onPress={(key) => entry.current?.changeValue(key)}
          clearAll={() => entry.current?.fillFiat(0)}
        />
      </View>
    </Layout>
  );
}

/** Text fields for an amount of money and an amount of a coin. */
export function AmountFields() {
  return (
    <>
      <InputAmount testID="field-ARS" aria-label="ARS" placeholder="ARS" currency="ARS" />
      <InputAmount testID="field-BTC" aria-label="BTC" placeholder="BTC" currency="BTC" />
    </>
  );
}

const styles = StyleSheet.create({
  keypad: { flex: 1, width: '100%', maxHeight: 320, marginTop: 'auto' },
});
