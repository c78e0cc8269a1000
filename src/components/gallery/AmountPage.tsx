import { NorvelaButton, TextView } from '@zelto/norvela';
import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { CryptoInput, type CryptoInputHandle } from '../amount/CryptoInput';
import { Keyboard } from '../Keyboard';
import { Layout } from '../Layout';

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
      <TextView fontSize="BodyM" textColor="neutralLight" style={styles.exact}>
        {crypto}
      </TextView>
      <View style={styles.keypad}>
        <Keyboard
          onPress={(key) => entry.current?.changeValue(key)}
          clearAll={() => entry.current?.fillFiat(0)}
        />
      </View>
    </Layout>
  );
}

const styles = StyleSheet.create({
  exact: { marginTop: 12 },
  keypad: { flex: 1, width: '100%', maxHeight: 320, marginTop: 'auto' },
});
