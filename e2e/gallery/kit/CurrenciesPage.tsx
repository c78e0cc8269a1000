import { type Theme, useThemeAwareObject } from '@zelto/norvela';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { CurrenciesList } from '@/components/currencies/CurrenciesList';
import { SingleLineText } from '@/components/SingleLineText';

const currencies = [
  { ticker: 'ARS', name: 'Peso argentino', section: 'Fiat currencies' },
  { ticker: 'BTC', name: 'Bitcoin', section: 'Crypto' },
  { ticker: 'ETH', name: 'Ethereum', section: 'Crypto' },
  { ticker: 'BAT', name: 'Basic Attention Token', section: 'Crypto' },
];

export function CurrenciesPage() {
  const styles = useThemeAwareObject(createStyles);
  const [selected, setSelected] = useState('');
  return (
    <View style={styles.page}>
      <CurrenciesList
        subtitle={selected}
        data={currencies}
        onPressItem={setSelected}
        listEmptyTitle="There are no results for this search"
        renderDetail={(ticker) => <SingleLineText fontSize="BodyM">{ticker}</SingleLineText>}
      />
    </View>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({ page: { flex: 1, paddingTop: 24, backgroundColor: theme.bg.base } });
