import {
  NorvelaButton,
  NorvelaSegmentedButton,
  Spacing,
  type Theme,
  useThemeAwareObject,
} from '@zelto/norvela';
import { useMemo, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { isZurChain } from '../core/constants';
import { useUser } from '../core/user';
import { NetworkBottomsheet } from '../networks/NetworkBottomsheet';
import { EmptyState } from '../ui/EmptyState';
import { CollectiblesHome } from './CollectiblesHome';
import { PoapsHome } from './PoapsHome';

/** Tab with the customer's NFTs and badges (POAPs). */
export default function Nfts() {
  const { t } = useTranslation();
  const styles = useThemeAwareObject(createStyles);
  const { selectedChain } = useUser();
  const [isPoapTab, setIsPoapTab] = useState(false);
  const segments = useMemo(
    () => [
      { title: t('orvane_mobile_collectibles'), onFocus: !isPoapTab, onPress: () => setIsPoapTab(false) },
      { title: 'POAPs', onFocus: isPoapTab, onPress: () => setIsPoapTab(true) },
    ],
    [t, isPoapTab],
  );

  if (isZurChain(selectedChain.id))
    return (
      <View style={styles.screen}>
        <UnsupportedNetwork />
      </View>
    );
  return (
    <View style={styles.screen}>
      <NorvelaSegmentedButton data={segments} size="Small" style={styles.segments} />
      <View style={styles.list}>{isPoapTab ? <PoapsHome /> : <CollectiblesHome />}</View>
    </View>
  );
}

/** Shown on a network without NFTs. Offers to choose another network. */
function UnsupportedNetwork() {
  const { t } = useTranslation();
  const [isOpen, setIsOpen] = useState(false);
  return (
    <>
      <EmptyState
        icon="EmptyStateNFT"
        title={t('orvane_mobile_empty_nfts_zur_title')}
        button={
          <NorvelaButton
            testID="discover-nfts-button"
            buttonType="SECONDARY"
            buttonSize="SMALL"
            text={t('orvane_mobile_wc_tx_title')}
            onPress={() => setIsOpen(true)}
          />
        }
      />
      <NetworkBottomsheet isBottomsheetOpen={isOpen} onClose={() => setIsOpen(false)} />
    </>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    screen: { flex: 1, backgroundColor: theme.bg.base },
    segments: { marginHorizontal: Spacing.space16H, marginTop: Spacing.space16V },
    list: { flex: 1 },
  });
