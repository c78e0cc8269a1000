import { FlashList } from '@shopify/flash-list';
import {
  type NextPage,
  renderAllRowsProps,
  SearchBar,
  Spacing,
  TextView,
  type Theme,
  useThemeAwareObject,
} from '@zelto/norvela';
import { type ReactElement, type ReactNode, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { host } from '../host';
import { EmptyState } from '../ui/EmptyState';
import { ListSkeleton } from '../ui/ListSkeleton';
import { PagedListFooter } from '../ui/PagedListFooter';

interface TokenSearchListProps<Token> {
  /** Undefined until the tokens are loaded. */
  tokens?: readonly Token[];
  isError: boolean;
  onRetry: () => void;
  /** For a list that is loaded page by page. */
  nextPage?: NextPage;
  title?: string;
  /** Shown to the right of the heading. */
  besideTitle?: ReactElement;
  /** The reason for an empty list, if it is known. Otherwise a general text is shown. */
  whyNone?: string;
  /** The buttons, which stay at the bottom. */
  footer?: ReactNode;
  renderToken: (token: Token) => ReactElement;
}

/** List from which the customer chooses a token, with a search by name or symbol. */
export function TokenSearchList<Token extends { symbol: string; name: string }>({
  tokens,
  isError,
  onRetry,
  nextPage,
  title,
  besideTitle,
  whyNone,
  footer,
  renderToken,
}: TokenSearchListProps<Token>) {
  const { t } = useTranslation();
  const styles = useThemeAwareObject(createStyles);
  const [search, setSearch] = useState('');
  const query = search.trim().toLowerCase();
  const matches = tokens?.filter(({ symbol, name }) => `${symbol} ${name}`.toLowerCase().includes(query));

  const renderEmptyList = () => {
    if (!tokens) return isError ? <host.LoadError onRetry={onRetry} /> : <ListSkeleton />;
    // The token may be on a page that is still loading or has failed to load. The list's footer shows which.
    if (nextPage?.isLoading || nextPage?.isError) return null;
    if (query) {
      return (
        <TextView textColor="neutralLight" nativeProps={{ accessibilityLiveRegion: 'polite' }}>
          {t('orvane_mobile_no_tokens_found', { token: search.trim() })}
        </TextView>
      );
    }
    return (
      <EmptyState
        title={whyNone ?? t('orvane_mobile_no_tokens_found_title')}
        subtitle={whyNone ? undefined : t('orvane_mobile_no_tokens_found_subtitle')}
      />
    );
  };
  return (
    <View style={styles.screen}>
      <View style={styles.head}>
        <View>
          <SearchBar
            isIcon
            secondaryIcon={{ name: 'CloseCross', onPress: () => setSearch('') }}
            inputProps={{
              value: search,
              onChangeText: setSearch,
              placeholder: t('orvane_mobile_search_token'),
              autoCapitalize: 'none',
              autoCorrect: false,
            }}
          />
        </View>
        {title && (
          <View style={styles.title}>
            <TextView fontType="Bold" textAlign="Left" isHeading style={styles.words}>
              {query ? t('orvane_mobile_address_results') : title}
            </TextView>
            {besideTitle}
          </View>
        )}
      </View>
      <FlashList
        {...renderAllRowsProps}
        data={matches}
        extraData={renderToken}
        // Two tokens can have the same symbol.
        keyExtractor={({ symbol }, index) => `${symbol} ${index}`}
        renderItem={({ item }) => <View style={styles.row}>{renderToken(item)}</View>}
        contentContainerStyle={styles.list}
        ListEmptyComponent={renderEmptyList()}
        ListFooterComponent={
          nextPage && <PagedListFooter page={nextPage} skeleton={<ListSkeleton rows={1} />} />
        }
        keyboardShouldPersistTaps="handled"
        onEndReached={nextPage?.load}
        onEndReachedThreshold={0.7}
      />
      {footer && (
        <SafeAreaView edges={['bottom']} style={styles.footer}>
          {footer}
        </SafeAreaView>
      )}
    </View>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    screen: { flex: 1, backgroundColor: theme.bg.base },
    head: { gap: Spacing.space16V, paddingHorizontal: Spacing.space24H, paddingTop: Spacing.space12V },
    title: { flexDirection: 'row', alignItems: 'center', gap: Spacing.space12H },
    words: { flex: 1 },
    list: { paddingHorizontal: Spacing.space24H, paddingVertical: Spacing.space12V },
    row: { marginBottom: Spacing.space12V },
    footer: { paddingHorizontal: Spacing.space24H, paddingVertical: Spacing.space16V },
  });
