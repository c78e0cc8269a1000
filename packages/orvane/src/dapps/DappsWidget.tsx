import { Card, Spacing, TextView } from '@zelto/norvela';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet } from 'react-native';
import { host } from '../host';
import { SCREENS } from '../navigation/screens';
import { isScreenAvailable, walletNavigation } from '../navigation/walletNavigation';
import { flatRow } from '../ui/ListItem';
import { ListSkeleton } from '../ui/ListSkeleton';
import { SeeAll } from '../ui/SeeAll';
import { CategoryTags } from './CategoryTags';
import { DappRow } from './DappRow';
import { type DappCategory, useGetDapps } from './directory';

const MAX_VISIBLE = 4;

/** Card on the wallet's dashboard with the first applications of a category. */
export function DappsWidget() {
  const { t } = useTranslation();
  const [category, setCategory] = useState<DappCategory>('ALL');
  const { dapps, error, refresh } = useGetDapps({ category, limit: MAX_VISIBLE });
  return (
    <Card disabledOnPress borderRadius="XLarge" style={styles.card}>
      <TextView fontSize="SubheadlineM" fontType="Bold" textAlign="Left" isHeading>
        {t('orvane_mobile_dapps_title')}
      </TextView>
      <CategoryTags selected={category} onSelect={setCategory} />
      {!dapps && (error ? <host.LoadError onRetry={refresh} /> : <ListSkeleton rows={MAX_VISIBLE} isFlat />)}
      {dapps?.length === 0 && (
        <TextView fontSize="BodyM" textColor="neutralLight" style={styles.empty}>
          {t('orvane_mobile_there_is_no_information_available')}
        </TextView>
      )}
      {dapps?.slice(0, MAX_VISIBLE).map((dapp) => (
        <DappRow key={dapp.website} dapp={dapp} category={category} style={flatRow} />
      ))}
      {isScreenAvailable(SCREENS.DAPPS) && (
        <SeeAll testID="go-to-see-all-dapps" onPress={() => walletNavigation.open(SCREENS.DAPPS)} />
      )}
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { gap: Spacing.space12V },
  empty: { paddingVertical: Spacing.space24V },
});
