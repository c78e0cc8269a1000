import { Accordion, Card, Loader, NorvelaButton, Spacing, TextView } from '@zelto/norvela';
import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { useScreenNetwork, useUser } from '../core/user';
import { host } from '../host';
import { useScreenTitle } from '../navigation/useScreenTitle';
import { useWalletParams } from '../navigation/walletNavigation';
import { DetailRow } from '../ui/DetailRow';
import { SEGMENT_EVENTS } from '../ui/events';
import { cleanName, generateEllipsis } from '../ui/formats';
import { flatRow, ListItem } from '../ui/ListItem';
import { ListSkeleton } from '../ui/ListSkeleton';
import { Media } from '../ui/media/Media';
import type { HistoryRow } from '../ui/movement/HistoryRow';
import { MovementIcon } from '../ui/movement/MovementIcon';
import { Subtitle } from '../ui/movement/Subtitle';
import { TransactionBottomsheet } from '../ui/movement/TransactionBottomsheet';
import { Screen } from '../ui/Screen';
import { type NftAsset, useGetNftHistory, useGetNftSingleAsset } from './assets';

/** Screen of one NFT, with its picture, its properties and its past transfers. */
export default function NFTDetail() {
  const { collection_id, nft_id, collection_name } = useWalletParams('NFTDetail');
  useScreenNetwork();
  const { asset, isError, retry } = useGetNftSingleAsset(collection_id, nft_id);
  const nft_name = asset?.name;
  useScreenTitle(cleanName(collection_name));
  useEffect(
    () => host.screen(SEGMENT_EVENTS.VIEW_ORVANE_NFTS_COLLECTIONS_DETAIL, { collection_name, nft_name }),
    [collection_name, nft_name],
  );

  if (!asset) return <Screen>{isError ? <host.LoadError onRetry={retry} /> : <Loader />}</Screen>;
  return <Collectible asset={asset} collection={collection_name} />;
}

const truncateAddress = (address: string) => generateEllipsis({ text: address, to: 6, from: 4 });

function Collectible({ asset, collection }: { asset: NftAsset; collection: string }) {
  const { t } = useTranslation();
  const { name: network } = useUser().selectedChain;
  const { asset_contract: contract, owner_address: owner, metadata, contract_type } = asset;
  const name = cleanName(asset.name);
  const description = cleanName(metadata?.description);
  return (
    <Screen>
      <TextView fontSize="HeadlineL" fontType="Bold" textAlign="Left" isHeading>
        {name}
      </TextView>
      <Media imgSrc={asset.image_url?.[0]} symbol={asset.symbol} isSquare radius={16} label={name} />
      {description !== '' && (
        <Accordion title={t('orvane_mobile_about_the_project')}>
          <TextView fontSize="BodyM" textAlign="Left">
            {description}
          </TextView>
        </Accordion>
      )}
      <Accordion title={t('orvane_mobile_details')}>
        <DetailRow label={t('orvane_mobile_type_of_contract')} value={contract_type ?? '-'} />
        <DetailRow label={t('network')} value={network} />
        <DetailRow
          label={t('orvane_mobile_creator')}
          value={truncateAddress(contract)}
          copies={contract}
          onCopy={() =>
            host.track(SEGMENT_EVENTS.SELECT_ORVANE_NFTS_COLLECTIONS_DETAIL_CREATOR, {
              collection_name: collection,
              address: contract,
            })
          }
        />
        {owner && (
          <DetailRow
            label={t('address')}
            value={truncateAddress(owner)}
            copies={owner}
            onCopy={() =>
              host.track(SEGMENT_EVENTS.SELECT_ORVANE_NFTS_COLLECTIONS_DETAIL_ADDRESS, { nft_name: name })
            }
          />
        )}
      </Accordion>
      <Properties attributes={metadata?.attributes ?? []} />
      <TransferHistory asset={asset} />
    </Screen>
  );
}

/** An NFT's creator can give it thousands of properties, which a phone would take long to render. */
const MAX_PROPERTIES = 60;

type Attributes = NonNullable<NonNullable<NftAsset['metadata']>['attributes']>;

function Properties({ attributes }: { attributes: Attributes }) {
  const { t } = useTranslation();
  if (attributes.length === 0) return null;
  return (
    <>
      <TextView fontSize="SubheadlineL" fontType="Bold" textAlign="Left" isHeading>
        {t('orvane_mobile_properties')}
      </TextView>
      <View style={styles.grid}>
        {attributes.slice(0, MAX_PROPERTIES).map(({ trait_type, value }, index) => (
          <Card key={index} disabledOnPress style={styles.cell}>
            <TextView fontSize="BodyS" textColor="neutralLight" nativeProps={{ numberOfLines: 1 }}>
              {cleanName(trait_type)}
            </TextView>
            <TextView fontSize="BodyM" fontType="Bold" nativeProps={{ numberOfLines: 1 }}>
              {cleanName(String(value ?? '-'))}
            </TextView>
          </Card>
        ))}
      </View>
    </>
  );
}

function TransferHistory({ asset }: { asset: NftAsset }) {
  const { t } = useTranslation();
  const { selectedChain } = useUser();
  const { history, error, hasMore, nextPage, refresh } = useGetNftHistory(
    asset.asset_contract,
    asset.token_id,
  );
  const [selectedRow, setSelectedRow] = useState<HistoryRow>();
  const [isDetailOpen, setIsDetailOpen] = useState(false);

  const handleRowPress = (row: HistoryRow) => {
    host.track(SEGMENT_EVENTS.SELECT_ORVANE_HISTORY_OPTION, { network: selectedChain.name });
    setSelectedRow(row);
    setIsDetailOpen(true);
  };

  if (history?.length === 0) return null;
  return (
    <>
      <TextView fontSize="SubheadlineL" fontType="Bold" textAlign="Left" isHeading>
        {t('orvane_mobile_history')}
      </TextView>
      {!history && (error ? <host.LoadError onRetry={refresh} /> : <ListSkeleton rows={2} isFlat />)}
      {history?.map((row, index) => (
        <ListItem
          key={`${row.tsxHash} ${index}`}
          icon={<MovementIcon status={row.status} />}
          title={t(row.status.name)}
          subtitle={<Subtitle network={selectedChain} address={row.from} />}
          rightTitle={row.balance.amount}
          rightSubtitle={`${row.date.day} - ${row.date.time}`}
          onPress={() => handleRowPress(row)}
          style={flatRow}
        />
      ))}
      {nextPage.isError && <host.LoadError onRetry={nextPage.load} />}
      {hasMore && !nextPage.isError && (
        <NorvelaButton
          buttonType="TERTIARY"
          buttonSize="MEDIUM"
          text={t('see_more')}
          disabled={nextPage.isLoading}
          onPress={nextPage.load}
        />
      )}
      {selectedRow && (
        <TransactionBottomsheet
          isOpen={isDetailOpen}
          onClose={() => setIsDetailOpen(false)}
          item={selectedRow}
        />
      )}
    </>
  );
}

const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', gap: Spacing.space8H },
  cell: { flexGrow: 1, flexBasis: '45%', alignItems: 'center', gap: 2 },
});
