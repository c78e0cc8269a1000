import { type Theme, useThemeAwareObject } from '@zelto/norvela';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { CurrenciesList } from '../currencies/CurrenciesList';
import { OneLine } from '../OneLine';

const currencies = [
  { ticker: 'ARS', name: 'Peso argentino', section: 'Fiat currencies' },
  { ticker: 'BTC', name: 'Bitcoin', section: 'Crypto' },
  { ticker: 'ETH', name: 'Ethereum', section: 'Crypto' },
  { ticker: 'BAT', name: 'Basic Attention Token', section: 'Crypto' },
];

export function CurrenciesPage() {
  const styles = useThemeAwareObject(createStyles);
  const [chosen, setChosen] = useState('');
  return (
    <View style={styles.page}>
      <CurrenciesList
        subtitle={chosen}
        data={currencies}
        onPressItem={setChosen}
        listEmptyTitle="There are no results for this search"
        renderDetail={(ticker) => <OneLine fontSize="BodyM">{ticker}</OneLine>}
      />
    </View>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({ page: { flex: 1, paddingTop: 24, backgroundColor: theme.bg.base } });
