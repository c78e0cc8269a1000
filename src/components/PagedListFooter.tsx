import { Loader, type NextPage, NorvelaButton } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { LoadError } from './LoadError';

interface PagedListFooterProps {
  page: NextPage;
  /** Adds a "See more" button, for lists that have more pages but may be too short to scroll. */
  onMore?: () => void;
}

/**
 * Footer of a list that is loaded page by page. If a page fails to load, it says so, because the list would
 * otherwise look complete.
 */
export function PagedListFooter({ page, onMore }: PagedListFooterProps) {
  const { t } = useTranslation();
  if (page.isError && !page.isLoading) return <LoadError onRetry={page.load} />;
  return (
    <View style={styles.end}>
      {page.isLoading ? (
        <Loader width={60} height={60} />
      ) : (
        onMore && (
          <NorvelaButton buttonType="TEXT_LINK" buttonSize="LARGE" text={t('see_more')} onPress={onMore} />
        )
      )}
    </View>
  );
}

const styles = StyleSheet.create({ end: { minHeight: 72, alignItems: 'center', justifyContent: 'center' } });
