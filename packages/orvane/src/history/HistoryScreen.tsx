import { FlashList } from '@shopify/flash-list';
import { NorvelaSvg, Spacing, TextView, type Theme, useThemeAwareObject } from '@zelto/norvela';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { useGetAccount } from '../core/account';
import { useUser } from '../core/user';
import { host } from '../host';
import { SEGMENT_EVENTS } from '../ui/events';
import { ListItem } from '../ui/ListItem';
import { ListSkeleton } from '../ui/ListSkeleton';
import type { HistoryRow } from '../ui/movement/HistoryRow';
import { MovementIcon } from '../ui/movement/MovementIcon';
import { Subtitle } from '../ui/movement/Subtitle';
import { TransactionBottomsheet } from '../ui/movement/TransactionBottomsheet';
import { PagedListFooter } from '../ui/PagedListFooter';
import { type AccountTransaction, adaptTransaction } from './historyModel';
import { useHistoryTransactions } from './useHistory';

/** Screen with the wallet's transactions on the selected network. */
export default function HistoryScreen() {
  const styles = useThemeAwareObject(createStyles);
  const { transactions, isMissingLatest, error, nextPage, refresh } = useHistoryTransactions();
  const { name: network } = useUser().selectedChain;
  const [selectedRow, setSelectedRow] = useState<HistoryRow>();
  const [isDetailOpen, setIsDetailOpen] = useState(false);

  const handleRowPress = (row: HistoryRow) => {
    host.track(SEGMENT_EVENTS.SELECT_ORVANE_HISTORY_OPTION, { network });
    setSelectedRow(row);
    setIsDetailOpen(true);
  };

  if (!transactions)
    return (
      <View style={[styles.screen, styles.content]}>
        {error ? <host.LoadError onRetry={refresh} /> : <ListSkeleton />}
      </View>
    );
  return (
    <View style={styles.screen}>
      <FlashList
        data={transactions}
        keyExtractor={({ hash }, index) => `${hash} ${index}`}
        renderItem={({ item }) => <Movement transaction={item} onPress={handleRowPress} />}
        contentContainerStyle={styles.content}
        ListHeaderComponent={isMissingLatest ? <host.LoadError onRetry={refresh} /> : null}
        ListEmptyComponent={NoMovements}
        ListFooterComponent={<PagedListFooter page={nextPage} skeleton={<ListSkeleton rows={1} />} />}
        refreshControl={<host.PullToRefresh onRefresh={refresh} />}
        onEndReached={nextPage.load}
        onEndReachedThreshold={0.5}
      />
      {selectedRow && (
        <TransactionBottomsheet
          isOpen={isDetailOpen}
          onClose={() => setIsDetailOpen(false)}
          item={selectedRow}
        />
      )}
    </View>
  );
}

interface MovementProps {
  transaction: AccountTransaction;
  onPress: (row: HistoryRow) => void;
}

function Movement({ transaction, onPress }: MovementProps) {
  const { t } = useTranslation();
  const { selectedChain } = useUser();
  const { address } = useGetAccount();
  const row = adaptTransaction(transaction, selectedChain, address);
  const { balance, date, status, from } = row;
  const { name: titleKey, state } = status;
  return (
    <ListItem
      icon={<MovementIcon status={status} hasClock />}
      title={t(titleKey)}
      subtitle={<Subtitle network={selectedChain} address={from} />}
      rightTitle={balance.short ?? balance.amount}
      // Greyed out, since a failed transaction has moved no coins.
      rightTitleColor={state === 'failed' ? 'neutralLight' : undefined}
      rightSubtitle={`${date.day} - ${date.time}`}
      onPress={() => onPress(row)}
      style={rowStyle}
    />
  );
}

function NoMovements() {
  const { t } = useTranslation();
  return (
    <View style={emptyStyle}>
      <NorvelaSvg name="IllustrationEmptyStateMovements" width={120} height={120} />
      <TextView fontSize="SubheadlineM">{t('orvane_mobile_no_movements')}</TextView>
    </View>
  );
}

const rowStyle = { marginBottom: Spacing.space12V };
const emptyStyle = { alignItems: 'center', gap: Spacing.space16V, paddingTop: Spacing.space48V } as const;

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    screen: { flex: 1, backgroundColor: theme.bg.base },
    content: { paddingHorizontal: Spacing.space16H, paddingVertical: Spacing.space16V },
  });
