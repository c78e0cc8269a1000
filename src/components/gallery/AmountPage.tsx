import { NorvelaButton, TextView } from '@zelto/norvela';
import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { accountCountries } from '@/lib/core/countries';
import { userFormatSettings } from '@/lib/core/numberFormats';
import { CryptoInput, type CryptoInputHandle } from '../amount/CryptoInput';
import { InputAmount } from '../amount/InputAmount';
import { Keyboard } from '../Keyboard';
import { Layout } from '../Layout';

const BALANCE = '0.12345678';
const RATES = { BTC: 98_765_432.1, ETH: 3_000_000 };

export function AmountPage() {
  const entry = useRef<CryptoInputHandle>(null);
  const [crypto, setCrypto] = useState<string>();
  const [ticker, setTicker] = useState<keyof typeof RATES>('BTC');
  return (
    <Layout
      displayAsView
      bottomComponent={<NorvelaButton buttonType="PRIMARY" text="Continue" disabled={!Number(crypto)} />}
    >
      <View style={styles.countries}>
        {accountCountries.map((country) => (
          <NorvelaButton
            key={country}
            buttonType="TEXT_LINK"
            text={country}
            testID={`write-as-${country}`}
            onPress={() => userFormatSettings(country)}
          />
        ))}
      </View>
      <CryptoInput
        ref={entry}
        cryptoTicker={ticker}
        conversionRate={RATES[ticker]}
        onValueChange={(_value, exact) => setCrypto(exact.crypto)}
      />
      <NorvelaButton
        buttonType="TEXT_LINK"
        text={`Use all my balance (${BALANCE} BTC)`}
        testID="use-all"
        onPress={() => entry.current?.fillCrypto(BALANCE)}
      />
      <NorvelaButton
        buttonType="TEXT_LINK"
        text="Another currency"
        testID="other-currency"
        onPress={() => setTicker(ticker === 'BTC' ? 'ETH' : 'BTC')}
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
  countries: { flexDirection: 'row', justifyContent: 'space-between', alignSelf: 'stretch' },
  exact: { marginTop: 12 },
  keypad: { flex: 1, width: '100%', maxHeight: 320, marginTop: 'auto' },
});
