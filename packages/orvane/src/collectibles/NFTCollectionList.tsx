import { useFocusEffect } from '@react-navigation/native';
import { FlashList } from '@shopify/flash-list';
import { Spacing, TextView, type Theme, useThemeAwareObject } from '@zelto/norvela';
import { useCallback } from 'react';
import { StyleSheet, View } from 'react-native';
import { useScreenNetwork } from '../core/user';
import { host } from '../host';
import { SCREENS } from '../navigation/screens';
import { useWalletParams, walletNavigation } from '../navigation/walletNavigation';
import { SEGMENT_EVENTS } from '../ui/events';
import { cleanName } from '../ui/formats';
import { PagedListFooter } from '../ui/PagedListFooter';
import { useGetNftCollectionAssets } from './assets';
import { GridSkeleton } from './GridSkeleton';
import { NFTsItem } from './NFTsItem';

/** Screen with the customer's NFTs of one collection. */
export default function NFTCollectionList() {
  const styles = useThemeAwareObject(createStyles);
  const { contract_address, collection_name } = useWalletParams('NFTCollectionList');
  useScreenNetwork();
  const { items, error, nextPage, refresh } = useGetNftCollectionAssets(contract_address);
  useFocusEffect(
    useCallback(
      () => host.screen(SEGMENT_EVENTS.VIEW_ORVANE_NFTS_COLLECTIONS, { collection_name }),
      [collection_name],
    ),
  );
  return (
    <View style={styles.screen}>
      {!items && (error ? <host.LoadError onRetry={refresh} /> : <GridSkeleton />)}
      {items && (
        <FlashList
          data={items}
          numColumns={2}
          keyExtractor={({ token_id }, index) => `${token_id} ${index}`}
          showsVerticalScrollIndicator={false}
          ListHeaderComponent={
            <TextView fontSize="HeadlineL" fontType="Bold" textAlign="Left" style={styles.title} isHeading>
              {cleanName(collection_name)}
            </TextView>
          }
          renderItem={({ item }) => (
            <NFTsItem
              name={item.name}
              picture={item.image_url?.[0]}
              symbol={item.symbol}
              onPress={() =>
                walletNavigation.navigate(SCREENS.NFT_DETAIL, {
                  collection_id: item.asset_contract,
                  nft_id: item.token_id,
                  collection_name,
                })
              }
            />
          )}
          ListFooterComponent={<PagedListFooter page={nextPage} skeleton={<GridSkeleton rows={1} />} />}
          onEndReached={nextPage.load}
          onEndReachedThreshold={0.5}
        />
      )}
    </View>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    screen: {
      flex: 1,
      paddingHorizontal: Spacing.space8H,
      paddingVertical: Spacing.space16V,
      backgroundColor: theme.bg.base,
    },
    title: { marginHorizontal: Spacing.space8H, marginBottom: Spacing.space16V },
  });
