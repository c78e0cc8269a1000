import { FlashList } from '@shopify/flash-list';
import { Spacing, type Theme, useThemeAwareObject } from '@zelto/norvela';
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { host } from '../host';
import { useWalletParams } from '../navigation/walletNavigation';
import { CopyRow } from '../ui/CopyRow';
import { SEGMENT_EVENTS } from '../ui/events';
import { ListSkeleton } from '../ui/ListSkeleton';
import { useGetPoapHolders } from './poaps';

/** Screen with the addresses of all holders of an event's badge. */
export default function PoapHolders() {
  const styles = useThemeAwareObject(createStyles);
  const { id, poap_name } = useWalletParams('PoapHolders');
  const { holders, error, retry } = useGetPoapHolders(id);
  useEffect(() => host.screen(SEGMENT_EVENTS.VIEW_ORVANE_POAPS_DETAIL_USERS, { poap_name }), [poap_name]);
  return (
    <View style={styles.screen}>
      {!holders && (error ? <host.LoadError onRetry={retry} /> : <ListSkeleton rows={6} />)}
      {holders && (
        <FlashList
          data={holders.tokens}
          keyExtractor={({ owner }, index) => `${owner.address} ${index}`}
          showsVerticalScrollIndicator={false}
          renderItem={({ item }) => <CopyRow text={item.owner.address} />}
        />
      )}
    </View>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({ screen: { flex: 1, padding: Spacing.space24H, backgroundColor: theme.bg.base } });
