import { BottomSheet, NorvelaSkeleton, NorvelaSvg, Spacing, TextView, useTheme } from '@zelto/norvela';
import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Pressable, StyleSheet, View } from 'react-native';
import { useGetAllBalances } from '../core/balances';
import { useDataContext } from '../core/data';
import { useUser } from '../core/user';
import { host } from '../host';
import { totalValue } from '../tokens/tokensModel';
import { formatMoney } from '../ui/formats';

const HIDDEN_AMOUNT = '*****';

/**
 * Loads all pages of the balances on the selected network, and returns their total value. Undefined until all
 * of them are loaded.
 */
function useTotalBalance() {
  const { allTokens, hasMore, isValidating, nextPage, error } = useGetAllBalances();
  const { load } = nextPage;
  const shouldLoadNextPage = hasMore && !isValidating && !error;
  useEffect(() => {
    if (shouldLoadNextPage) load();
  }, [shouldLoadNextPage, load]);
  return { total: allTokens && !hasMore ? totalValue(allTokens) : undefined, isError: Boolean(error) };
}

/** The total balance at the top of the wallet's dashboard. */
export function Balance() {
  const { t } = useTranslation();
  const { theme } = useTheme();
  const { selectedChain } = useUser();
  const { showBalance, setShowBalance } = useDataContext();
  const { total, isError } = useTotalBalance();
  const [isInfoOpen, setIsInfoOpen] = useState(false);
  const isLoading = total === undefined && !isError;
  return (
    <View style={styles.balance}>
      <View style={styles.row}>
        <TextView
          fontSize="BodyM"
          fontType="Medium"
          textColor="neutralLight"
          textAlign="Left"
          style={styles.title}
        >
          {t('balance_amount_title', { network: selectedChain.name })}
        </TextView>
        <Pressable
          role="button"
          aria-label={t('balance_info_title')}
          hitSlop={14}
          onPress={() => setIsInfoOpen(true)}
        >
          <NorvelaSvg name="Question" width={16} height={16} color={{ fill: theme.textColor.neutralDark }} />
        </Pressable>
      </View>
      <View style={styles.row}>
        {isLoading ? (
          <NorvelaSkeleton>
            <View style={styles.loading} />
          </NorvelaSkeleton>
        ) : (
          <TextView fontSize="HeadlineL" fontType="Bold" textAlign="Left" nativeProps={{ testID: 'total' }}>
            {showBalance ? formatMoney(total ?? '', 'USD') : host.formatAmountWithCode(HIDDEN_AMOUNT, 'USD')}
          </TextView>
        )}
        <Pressable
          role="switch"
          aria-checked={showBalance}
          aria-label={t('balance_show_amounts')}
          hitSlop={14}
          onPress={() => setShowBalance(!showBalance)}
        >
          <NorvelaSvg
            name={showBalance ? 'Eye' : 'EyeCrossed'}
            width={16}
            height={16}
            color={{ fill: theme.textColor.primary }}
          />
        </Pressable>
      </View>
      <BalanceInfoBottomsheet isOpen={isInfoOpen} onClose={() => setIsInfoOpen(false)} />
    </View>
  );
}

function BalanceInfoBottomsheet({ isOpen, onClose }: { isOpen: boolean; onClose: () => void }) {
  const { t } = useTranslation();
  return (
    <BottomSheet show={isOpen} onClose={onClose} title={t('balance_info_title')} testID="balance-information">
      <View style={styles.info}>
        <TextView fontSize="BodyM" textColor="neutralLight" textAlign="Left">
          {t('balance_info_text')}
        </TextView>
      </View>
    </BottomSheet>
  );
}

const styles = StyleSheet.create({
  balance: { gap: Spacing.space8V },
  row: { flexDirection: 'row', alignItems: 'center', gap: Spacing.space8H },
  title: { flexShrink: 1 },
  loading: { width: 140, height: 28, borderRadius: 10 },
  info: { gap: Spacing.space16V, paddingBottom: Spacing.space32V },
});
