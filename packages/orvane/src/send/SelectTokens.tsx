import { FlashList } from '@shopify/flash-list';
import { SearchBar, Spacing, TextView, type Theme, useThemeAwareObject } from '@zelto/norvela';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { useGetAllBalances, type WalletToken } from '../core/balances';
import { currencyOfToken, useGetCurrencies } from '../core/exchange';
import { host } from '../host';
import { SCREENS } from '../navigation/screens';
import { walletNavigation } from '../navigation/walletNavigation';
import { TokenRow } from '../tokens/TokenRow';
import { EmptyState } from '../ui/EmptyState';
import { ListEnd } from '../ui/ListEnd';
import { ListSkeleton } from '../ui/ListSkeleton';

const isNamed = (search: string) => {
  const wanted = search.trim().toLowerCase();
  return ({ name, symbol }: WalletToken) => `${name} ${symbol}`.toLowerCase().includes(wanted);
};

/** Which token is sent. */
export default function SelectTokens() {
  const { t } = useTranslation();
  const styles = useThemeAwareObject(createStyles);
  const { currencies } = useGetCurrencies();
  const { allTokens, nativeBalances, erc20Balances, error, nextPage, refresh } = useGetAllBalances();
  const [search, setSearch] = useState('');
  const isLoaded = nativeBalances !== undefined && erc20Balances !== undefined;
  const tokens = allTokens.filter(({ possibleSpam }) => !possibleSpam).filter(isNamed(search));

  const choose = (token: WalletToken) =>
    walletNavigation.navigate(SCREENS.SELECT_ADDRESS, {
      token,
      zeltoToken: currencyOfToken(token, currencies),
    });
  const missing = error ? <host.Unloaded onRetry={refresh} /> : <ListSkeleton />;
  const empty = search ? (
    <TextView textColor="neutralLight" nativeProps={{ 'aria-live': 'polite' }}>
      {t('orvane_mobile_no_tokens_found', { token: search })}
    </TextView>
  ) : (
    <EmptyState
      icon="EmptyStateToken"
      title={t('orvane_mobile_no_tokens_found_title')}
      subtitle={t('orvane_mobile_no_tokens_found_subtitle')}
    />
  );
  return (
    <View style={styles.screen}>
      <View style={styles.head}>
        <View>
          <SearchBar
            isIcon
            secondaryIcon={{ name: 'CloseCross', onPress: () => setSearch('') }}
            inputProps={{
              value: search,
              onChangeText: setSearch,
              placeholder: t('orvane_mobile_search_token'),
              autoCapitalize: 'none',
              autoCorrect: false,
            }}
          />
        </View>
        <TextView fontType="Bold" textAlign="Left" nativeProps={{ role: 'heading' }}>
          {t(search ? 'orvane_mobile_address_results' : 'orvane_mobile_trx_tokens')}
        </TextView>
      </View>
      <FlashList
        data={isLoaded ? tokens : []}
        keyExtractor={(token, index) => `${token.addressContract ?? token.symbol} ${index}`}
        renderItem={({ item }) => (
          <TokenRow
            token={item}
            testID={`send-${item.symbol}`}
            onPress={() => choose(item)}
            style={styles.row}
          />
        )}
        contentContainerStyle={styles.list}
        ListEmptyComponent={isLoaded ? empty : missing}
        ListFooterComponent={<ListEnd page={nextPage} skeleton={<ListSkeleton rows={1} />} />}
        keyboardShouldPersistTaps="handled"
        onEndReached={nextPage.load}
        onEndReachedThreshold={0.7}
      />
    </View>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    screen: { flex: 1, backgroundColor: theme.bg.base },
    head: { gap: Spacing.space16V, paddingHorizontal: Spacing.space24H, paddingTop: Spacing.space12V },
    list: { paddingHorizontal: Spacing.space24H, paddingVertical: Spacing.space12V },
    row: { marginBottom: Spacing.space12V },
  });
