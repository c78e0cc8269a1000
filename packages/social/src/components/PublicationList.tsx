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
  /** Stands above the publications while they load, too. */
  header?: ReactElement;
  /** The profile whose page this is. */
  ofProfile?: string;
  /** How much of the list, in its own heights, may be left when the next page is asked for. */
  threshold: number;
  onEndReached?: () => void;
  onRefresh?: () => void;
  emptyText: string;
}

/** The one list of publications: a feed, a profile's, or the comments under one. */
export function PublicationList({
  pages,
  header,
  ofProfile,
  threshold,
  onEndReached,
  onRefresh,
  emptyText,
}: PublicationListProps) {
  const { PullToRefresh } = useSocialHost();
  const { publications, isLoading, hasFailed, nextPage, reload } = pages;
  return (
    <FlashList
      data={publications}
      keyExtractor={({ id }) => id}
      getItemType={({ pictures, filmCover }) =>
        pictures.length > 0 || filmCover !== undefined ? 'picture' : 'text'
      }
      renderItem={({ item }) => <PublicationCard publication={item} ofProfile={ofProfile} />}
      showsVerticalScrollIndicator={false}
      onEndReachedThreshold={threshold}
      onEndReached={() => {
        if (publications.length === 0) return;
        nextPage.load();
        onEndReached?.();
      }}
      refreshControl={onRefresh ? <PullToRefresh refreshing={false} onRefresh={onRefresh} /> : undefined}
      ListHeaderComponent={header}
      ListEmptyComponent={
        isLoading ? (
          <View style={styles.loader}>
            <Loader width={70} height={70} />
          </View>
        ) : nextPage.hasMore ? null : (
          <Notice text={hasFailed ? undefined : emptyText} onRetry={reload} />
        )
      }
      ListFooterComponent={
        nextPage.isLoading ? (
          <View style={styles.footer}>
            <Loader width={40} height={40} />
          </View>
        ) : nextPage.hasFailed ? (
          <Notice onRetry={nextPage.load} />
        ) : null
      }
    />
  );
}

/** Nothing there, or nothing loaded, which has a way on. */
function Notice({ text, onRetry }: { text?: string; onRetry: () => void }) {
  const { t } = useTranslation();
  const { theme } = useTheme();
  return (
    <View style={styles.notice}>
      <NorvelaSvg name="ChatBubble" width={64} height={64} color={{ fill: theme.stroke.neutralLight }} />
      <TextView fontSize="SubheadlineM" fontType="Bold">
        {text ?? t('modular_home_module_error_text')}
      </TextView>
      {text ? null : (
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
