import { useQuery } from '@tanstack/react-query';
import {
  Card,
  Loader,
  NorvelaSvg,
  Spacing,
  TextView,
  type Theme,
  useTheme,
  useThemeAwareObject,
} from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { logEvent } from '@/app/shared/analytics';
import { actionEvent } from '@/app/shared/analyticsEvents';
import { openRoute } from '@/app/shared/navigation';
import { CHANGES_WHEN_SETTLED, CHANGES_WITH_PAYMENTS } from '@/app/shared/queryClient';
import { LoadError } from '@/components/LoadError';
import { TransactionItem } from '@/components/movements/TransactionItem';
import { getTransactions } from '@/money/transactions/transactionsRequests';

const MAX_TRANSACTIONS = '5';

/** The last transactions with a currency, and a button that opens all of them. */
export function CurrencyTransactions({ currency, isFiat }: { currency: string; isFiat: boolean }) {
  const { t } = useTranslation();
  const { theme } = useTheme();
  const styles = useThemeAwareObject(createStyles);
  const filterName = isFiat ? 'fiat' : 'currency';
  const { data, isPending, isError, refetch } = useQuery({
    queryKey: ['currencyMovements', currency, filterName],
    meta: { ...CHANGES_WITH_PAYMENTS, ...CHANGES_WHEN_SETTLED },
    queryFn: async () => {
      const response = await getTransactions({ limit: MAX_TRANSACTIONS, [filterName]: currency });
      if (!response.data) throw response.detail;
      return response.data.data;
    },
  });

  const renderTransactions = () => {
    if (isPending)
      return (
        <View style={styles.loader}>
          <Loader width={60} height={60} backgroundColor={theme.transparent} />
        </View>
      );
    if (!data || (isError && !data.length)) return <LoadError onRetry={() => refetch()} />;
    if (data.length === 0)
      return (
        <TextView fontSize="BodyM" textColor="neutralLight" textAlign="Left">
          {t('currency_transactions_list_empty_text')}
        </TextView>
      );
    return data.map((transaction) => <TransactionItem key={transaction.id} transactionItem={transaction} />);
  };
  const handleOpenAll = () => {
    logEvent(actionEvent('select_crypto_detail_movements', { crypto_currency: currency }));
    openRoute({ name: 'ActivityClass', params: { currency } });
  };

  return (
    <View style={styles.block}>
      <Card disabledOnPress style={styles.card}>
        <TextView fontSize="SubheadlineM" fontType="Bold" textAlign="Left" isHeading>
          {t('currency_transactions_list_title')}
        </TextView>
        {renderTransactions()}
      </Card>
      <Card style={styles.all} onPress={handleOpenAll}>
        <NorvelaSvg name="Clock" width={18} height={18} color={{ fill: theme.textColor.primary }} />
        <TextView fontSize="BodyM" fontType="Bold" textAlign="Left" style={styles.text}>
          {t('activity')}
        </TextView>
        <NorvelaSvg name="ChevronRight" width={18} height={18} color={{ fill: theme.textColor.primary }} />
      </Card>
    </View>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    block: { gap: 12 },
    card: { gap: Spacing.space8V, padding: 16, backgroundColor: theme.bg.neutralLightest },
    loader: { height: 100 },
    all: { flexDirection: 'row', alignItems: 'center', gap: 12, padding: 16 },
    text: { flex: 1 },
  });
