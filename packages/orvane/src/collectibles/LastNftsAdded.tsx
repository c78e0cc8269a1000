import { Card, Spacing, TextView } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { useGetAccount } from '../core/account';
import { useNftCollections } from '../core/pages';
import { host } from '../host';
import { SCREENS, TABS } from '../navigation/screens';
import { walletNavigation } from '../navigation/walletNavigation';
import { SeeAll } from '../ui/SeeAll';
import { GenericSkeleton } from '../ui/skeletons';
import { getCollectionPressHandler } from './CollectiblesHome';
import { NFTsItem } from './NFTsItem';

const MAX_VISIBLE = 2;

/** Dashboard card with the customer's first NFT collections. Renders nothing if there are none. */
export function LastNftsAdded() {
  const { t } = useTranslation();
  const { address } = useGetAccount();
  const { allCollections, error, triggerNfts } = useNftCollections(address);

  if (!allCollections && !error) return <GenericSkeleton />;
  if (allCollections?.length === 0) return null;
  return (
    <Card disabledOnPress borderRadius="XLarge" style={styles.card}>
      <TextView fontSize="SubheadlineM" fontType="Bold" textAlign="Left" isHeading>
        {t('orvane_mobile_nfts')}
      </TextView>
      {allCollections ? (
        <>
          <View style={styles.row}>
            {allCollections.slice(0, MAX_VISIBLE).map((collection, index) => (
              <NFTsItem
                key={`${collection.contract_address} ${index}`}
                name={collection.name}
                picture={collection.image_url?.[0]}
                symbol={collection.symbol}
                isPictureOnly
                onPress={getCollectionPressHandler(collection)}
              />
            ))}
          </View>
          <SeeAll
            testID="go-to-see-all-nfts"
            onPress={() => walletNavigation.navigate(SCREENS.HOME, { screen: TABS.NFTS })}
          />
        </>
      ) : (
        <host.LoadError onRetry={triggerNfts} />
      )}
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { gap: Spacing.space12V },
  // Cancels out the margins of the tiles.
  row: { flexDirection: 'row', marginHorizontal: -Spacing.space8H, marginBottom: -Spacing.space16V },
});
