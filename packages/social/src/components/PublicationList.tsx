import { FlashList } from '@shopify/flash-list';
import { Loader, NorvelaButton, NorvelaSvg, Spacing, TextView, useTheme } from '@zelto/norvela';
import type { ReactElement } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { useSocialHost } from '../host';
import type { usePublications } from '../pages';
import { PublicationCard } from './PublicationCard';

interface PublicationListProps {
  pages: ReturnType<typeof usePublications>;
  /** Shown above the publications, also while they load. */
  header?: ReactElement;
  /** The id of the profile whose screen this is. */
  screenProfileId?: string;
  isFeed?: boolean;
  /** How close to the list's end the next page is requested, as a fraction of the list's visible height. */
  threshold: number;
  onEndReached?: () => void;
  onRefresh?: () => void;
  /** Without it, an empty list shows nothing. */
  emptyText?: string;
}

/** A list of publications: the feed, those of a profile, or the comments on a publication. */
export function PublicationList({
  pages,
  header,
  screenProfileId,
  isFeed,
  threshold,
  onEndReached,
  onRefresh,
  emptyText,
}: PublicationListProps) {
  const { PullToRefresh } = useSocialHost();
  const { t } = useTranslation();
  const { publications, isLoading, isError, nextPage, reload } = pages;
  const errorText = t('modular_home_module_error_text');

  const handleEndReached = () => {
    if (publications.length === 0) return;
    nextPage.load();
    onEndReached?.();
  };

  const renderEmptyList = () => {
    if (isLoading)
      return (
        <View style={styles.loader}>
          <Loader width={70} height={70} />
        </View>
      );
    if (nextPage.hasMore) return null;
    if (isError) return <Notice text={errorText} onRetry={reload} />;
    return emptyText ? <Notice text={emptyText} /> : null;
  };
  const renderFooter = () => {
    if (nextPage.isLoading)
      return (
        <View style={styles.footer}>
          <Loader width={40} height={40} />
        </View>
      );
    return nextPage.isError ? <Notice text={errorText} onRetry={nextPage.load} /> : null;
  };

  return (
    <FlashList
      data={publications}
      keyExtractor={({ id }) => id}
      getItemType={({ pictures, videoCover }) =>
        pictures.length > 0 || videoCover !== undefined ? 'picture' : 'text'
      }
      renderItem={({ item }) => (
        <PublicationCard publication={item} screenProfileId={screenProfileId} isFeed={isFeed} />
      )}
      showsVerticalScrollIndicator={false}
      onEndReachedThreshold={threshold}
      onEndReached={handleEndReached}
      refreshControl={onRefresh ? <PullToRefresh onRefresh={onRefresh} /> : undefined}
      ListHeaderComponent={header}
      ListEmptyComponent={renderEmptyList()}
      ListFooterComponent={renderFooter()}
    />
  );
}

/** A message in place of publications, with a retry button if there is an `onRetry`. */
function Notice({ text, onRetry }: { text: string; onRetry?: () => void }) {
  const { t } = useTranslation();
  const { theme } = useTheme();
  return (
    <View style={styles.notice}>
      <NorvelaSvg name="ChatBubble" width={64} height={64} color={{ fill: theme.stroke.neutralLight }} />
      <TextView fontSize="SubheadlineM" fontType="Bold">
        {text}
      </TextView>
      {onRetry && (
        <NorvelaButton buttonType="SECONDARY" buttonSize="LARGE" text={t('retry')} onPress={onRetry} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  loader: { height: 300 },
  footer: { height: 120 },
  notice: { alignItems: 'center', gap: Spacing.space16V, padding: Spacing.space40V },
});
