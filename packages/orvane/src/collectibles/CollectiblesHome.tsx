import { FlashList } from '@shopify/flash-list';
import { NorvelaButton, Spacing } from '@zelto/norvela';
import { useEffect } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { useGetAccount } from '../core/account';
import { type NftCollection, useNftCollections } from '../core/pages';
import { host } from '../host';
import { SCREENS } from '../navigation/screens';
import { isScreenAvailable, walletNavigation } from '../navigation/walletNavigation';
import { EmptyState } from '../ui/EmptyState';
import { SEGMENT_EVENTS } from '../ui/events';
import { PagedListFooter } from '../ui/PagedListFooter';
import { GridSkeleton } from './GridSkeleton';
import { NFTsItem } from './NFTsItem';

/**
 * Returns a function that opens the customer's NFTs of a collection; undefined if the collection has no name
 * or contract.
 */
export function getCollectionPressHandler({
  contract_address,
  name,
}: NftCollection): (() => void) | undefined {
  if (!contract_address || !name || !isScreenAvailable(SCREENS.NFT_COLLECTION)) return undefined;
  return () => walletNavigation.open(SCREENS.NFT_COLLECTION, { contract_address, collection_name: name });
}

/** Grid of the collections in which the customer owns NFTs. */
export function CollectiblesHome() {
  const { address } = useGetAccount();
  const { allCollections, error, nextPage, triggerNfts } = useNftCollections(address);
  const collectionCount = allCollections?.length ?? 0;
  useEffect(() => {
    if (collectionCount === 0) host.screen(SEGMENT_EVENTS.VIEW_ORVANE_NFTS_COLLECTIONS_EMPTY);
    else host.screen(SEGMENT_EVENTS.VIEW_ORVANE_NFTS, { section: 'NFTs' });
  }, [collectionCount]);

  if (!allCollections)
    return (
      <View style={styles.content}>
        {error ? <host.LoadError onRetry={triggerNfts} /> : <GridSkeleton />}
      </View>
    );
  return (
    <FlashList
      data={allCollections}
      numColumns={2}
      keyExtractor={({ contract_address }, index) => `${contract_address} ${index}`}
      renderItem={({ item }) => (
        <NFTsItem
          name={item.name}
          picture={item.image_url?.[0]}
          symbol={item.symbol}
          onPress={getCollectionPressHandler(item)}
        />
      )}
      contentContainerStyle={styles.content}
      ListEmptyComponent={nextPage.hasMore ? null : NoCollections}
      ListFooterComponent={<PagedListFooter page={nextPage} skeleton={<GridSkeleton rows={1} />} />}
      refreshControl={<host.PullToRefresh onRefresh={triggerNfts} />}
      onEndReached={nextPage.load}
      onEndReachedThreshold={0.5}
    />
  );
}

function NoCollections() {
  const { t } = useTranslation();
  const { nftGuide: url } = host.settings;

  const handleDiscover = () => {
    host.track(SEGMENT_EVENTS.SELECT_ORVANE_NFTS_COLLECTIONS_EMPTY_EXPLORE, { url });
    host.openLink(url);
  };

  return (
    <EmptyState
      icon="EmptyStateNFT"
      title={t('empty_nft_title')}
      subtitle={t('empty_nft_subtitle')}
      button={
        <NorvelaButton
          testID="discover-nfts-button"
          buttonType="PRIMARY"
          buttonSize="LARGE"
          text={t('empty_nft_button')}
          onPress={handleDiscover}
        />
      }
    />
  );
}

const styles = StyleSheet.create({
  content: { paddingHorizontal: Spacing.space8H, paddingVertical: Spacing.space16V },
});
