import { FlashList } from '@shopify/flash-list';
import {
  Loader,
  NorvelaSvg,
  SearchBar,
  Spacing,
  TextView,
  type Theme,
  useTheme,
  useThemeAwareObject,
} from '@zelto/norvela';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { useGetAllBalances } from '../core/balances';
import { useUser } from '../core/user';
import { host } from '../host';
import { SCREENS } from '../navigation/screens';
import { useWalletParams, walletNavigation } from '../navigation/walletNavigation';
import { EmptyState } from '../ui/EmptyState';
import { cleanName, formatNumber, toCapitalize } from '../ui/formats';
import { ListEnd } from '../ui/ListEnd';
import { ListItem } from '../ui/ListItem';
import { ListSkeleton } from '../ui/ListSkeleton';
import { TokenLogo } from '../ui/RemotePicture';
import { addressOf, canBeSwapped, isSameAddress, pick } from './swapModel';
import { useGetTokensToSwap } from './swapRequests';

interface Choosable {
  address: string;
  symbol: string;
  name: string;
  icon?: string;
  /** What the customer has of it. */
  amount?: string;
}

/** What is given, or what comes for it. A press chooses. */
export default function SelectTokensToSwap() {
  const { t } = useTranslation();
  const { theme } = useTheme();
  const styles = useThemeAwareObject(createStyles);
  const { id } = useUser().selectedChain;
  const { side, choice: given } = useWalletParams('SelectTokensToSwap');
  // A site's request can have changed the network meanwhile.
  const choice = given.chainId === id ? given : { chainId: id };
  const { tokens, isLoading, hasFailed, retry, nextPage } = useChoosable(side, choice.from);
  const [search, setSearch] = useState('');
  const wanted = search.trim().toLowerCase();
  const found = tokens.filter(({ symbol, name }) => `${symbol} ${name}`.toLowerCase().includes(wanted));

  if (isLoading) return <Loader />;
  if (hasFailed) return <host.Unloaded onRetry={retry} />;
  return (
    <View style={styles.screen}>
      <View>
        <SearchBar
          isIcon
          inputProps={{
            value: search,
            onChangeText: setSearch,
            placeholder: t('orvane_mobile_search_token'),
            autoCapitalize: 'none',
            autoCorrect: false,
          }}
        />
      </View>
      <View style={styles.list}>
        <FlashList
          data={found}
          extraData={choice}
          keyExtractor={({ address }) => address}
          keyboardShouldPersistTaps="handled"
          showsVerticalScrollIndicator={false}
          onEndReached={nextPage?.load}
          onEndReachedThreshold={0.7}
          renderItem={({ item }) => (
            <ListItem
              testID={`swap-token-${item.symbol}`}
              icon={<TokenLogo uri={item.icon} symbol={item.symbol} />}
              title={cleanName(item.symbol)}
              subtitle={toCapitalize(item.name)}
              rightTitle={item.amount}
              isSelected={isSameAddress(item.address, choice[side])}
              rightComponent={
                isSameAddress(item.address, choice[side]) && (
                  <NorvelaSvg
                    name="CheckCircle"
                    width={20}
                    height={20}
                    color={{ fill: theme.stroke.primary }}
                  />
                )
              }
              onPress={() =>
                walletNavigation.navigate(SCREENS.SWAP, { choice: pick(choice, side, item.address) })
              }
              style={styles.row}
            />
          )}
          ListFooterComponent={nextPage && <ListEnd page={nextPage} skeleton={<ListSkeleton rows={1} />} />}
          ListEmptyComponent={
            tokens.length === 0 ? (
              <EmptyState
                icon="EmptyStateToken"
                title={t('orvane_mobile_no_tokens_found_title')}
                subtitle={t('orvane_mobile_no_tokens_found_subtitle')}
              />
            ) : (
              <TextView fontSize="BodyM">{t('orvane_mobile_no_tokens_found_title')}</TextView>
            )
          }
        />
      </View>
    </View>
  );
}

function useChoosable(side: 'from' | 'to', from: string | undefined) {
  const { id } = useUser().selectedChain;
  const wallet = useGetAllBalances();
  const listed = useGetTokensToSwap();
  if (side === 'from') {
    const tokens = wallet.allTokens.filter(canBeSwapped(id)).map(
      (token): Choosable => ({
        address: addressOf(token),
        symbol: token.symbol,
        name: token.name,
        icon: token.logo.url,
        amount: formatNumber(token.balance.amountFormated),
      }),
    );
    const isMissing = tokens.length === 0;
    return {
      tokens,
      isLoading: wallet.isLoading && isMissing,
      hasFailed: Boolean(wallet.error) && isMissing,
      retry: wallet.refresh,
      nextPage: wallet.nextPage,
    };
  }
  const tokens = (listed.tokens ?? [])
    .filter(({ address }) => !isSameAddress(address, from))
    .map(
      ({ address, symbol, name, logoURI }): Choosable => ({
        address,
        symbol,
        name,
        icon: logoURI ?? undefined,
      }),
    );
  return { tokens, isLoading: listed.isLoading, hasFailed: listed.hasFailed, retry: listed.retry };
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    screen: { flex: 1, padding: Spacing.space24H, gap: Spacing.space16V, backgroundColor: theme.bg.base },
    list: { flex: 1 },
    row: { marginBottom: Spacing.space8V },
  });
