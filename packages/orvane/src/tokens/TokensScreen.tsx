import { FlashList } from '@shopify/flash-list';
import {
  Alert,
  NorvelaButton,
  renderAllRowsProps,
  Spacing,
  TextView,
  type Theme,
  useThemeAwareObject,
} from '@zelto/norvela';
import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { useGetAllBalances } from '../core/balances';
import { COUNTRIES_WITH_PURCHASES } from '../core/constants';
import { useDataContext } from '../core/data';
import { useUser } from '../core/user';
import { host } from '../host';
import { SCREENS } from '../navigation/screens';
import { isScreenAvailable, walletNavigation } from '../navigation/walletNavigation';
import { SEGMENT_EVENTS } from '../ui/events';
import { ListSkeleton } from '../ui/ListSkeleton';
import { PagedListFooter } from '../ui/PagedListFooter';
import { createEmptyCoin, getTokenRows, type TokenListRow } from './sections';
import { TokenRow } from './TokenRow';
import { useTokenSheets } from './TokenSheets';

/** Tab with all tokens that the customer holds on the selected network. */
export default function TokensScreen() {
  const styles = useThemeAwareObject(createStyles);
  const { selectedChain } = useUser();
  const { spamTokens } = useDataContext();
  const { country = '' } = host.useCustomer();
  const { allTokens, nativeBalances, error, nextPage, refresh } = useGetAllBalances();
  const [showsHidden, setShowsHidden] = useState(false);
  const { openToken, sheets } = useTokenSheets();
  const { name } = selectedChain;
  useEffect(() => host.screen(SEGMENT_EVENTS.VIEW_ORVANE_TOKENS, { netwokrs: name }), [name]);

  if (!allTokens) {
    return (
      <View style={[styles.screen, styles.content]}>
        {error ? <host.LoadError onRetry={refresh} /> : <ListSkeleton />}
      </View>
    );
  }

  const hasCoins = nativeBalances?.some(({ balance }) => balance.amount !== '0');
  const canBuyCoin = !hasCoins && COUNTRIES_WITH_PURCHASES.includes(country);
  const hasNothing = allTokens.length === 0 && !canBuyCoin;
  const emptyCoin = createEmptyCoin(selectedChain);
  const tokens = canBuyCoin ? [emptyCoin, ...allTokens] : allTokens;
  // Without any token, only the coin's row is shown, even if the customer has hidden the coin.
  const rows: TokenListRow[] = hasNothing
    ? [{ kind: 'token', token: emptyCoin }]
    : getTokenRows({ tokens, hidden: spamTokens, showsHidden });
  return (
    <View style={styles.screen}>
      <FlashList
        {...renderAllRowsProps}
        data={rows}
        keyExtractor={(row, index) =>
          row.kind === 'token' ? `${row.token.addressContract ?? row.token.symbol} ${index}` : row.kind
        }
        getItemType={({ kind }) => kind}
        renderItem={({ item }) =>
          item.kind === 'token' ? (
            <TokenRow
              token={item.token}
              onPress={hasNothing ? undefined : () => openToken(item.token)}
              style={styles.row}
            />
          ) : (
            <HiddenHeader
              count={item.count}
              isOpen={showsHidden}
              onToggle={() => setShowsHidden(!showsHidden)}
            />
          )
        }
        contentContainerStyle={styles.content}
        ListHeaderComponent={canBuyCoin ? <BuyCoin /> : null}
        ListFooterComponent={<PagedListFooter page={nextPage} skeleton={<ListSkeleton rows={1} />} />}
        refreshControl={<host.PullToRefresh onRefresh={refresh} />}
        onEndReached={nextPage.load}
        onEndReachedThreshold={0.7}
      />
      {sheets}
    </View>
  );
}

interface HiddenHeaderProps {
  count: number;
  isOpen: boolean;
  onToggle: () => void;
}

function HiddenHeader({ count, isOpen, onToggle }: HiddenHeaderProps) {
  const { t } = useTranslation();
  const styles = useThemeAwareObject(createStyles);
  return (
    <View style={styles.hidden}>
      <TextView fontSize="BodyM" fontType="Medium" textColor="neutralLight" textAlign="Left">
        {`${t('hidden')} (${count})`}
      </TextView>
      <View style={styles.toggle}>
        <NorvelaButton
          testID="btn-show-spam-tokens"
          buttonType="SECONDARY"
          buttonSize="SMALL"
          text={t(isOpen ? 'hide' : 'show')}
          disabled={count === 0}
          onPress={onToggle}
        />
      </View>
    </View>
  );
}

/** Offers to buy the native coin, without which the customer can't pay network fees. */
function BuyCoin() {
  const { t } = useTranslation();
  const styles = useThemeAwareObject(createStyles);
  const { symbol: nativeToken } = useUser().selectedChain;
  const { currency: fiat = '' } = host.useCustomer();
  if (!isScreenAvailable(SCREENS.CASH_IN_FIAT)) return null;
  return (
    <Alert
      alertType="Loud"
      titleText={t('orvane_mobile_native_balance_alert_title')}
      subtitle={t('orvane_mobile_native_balance_alert_subtitle', { fiat, nativeToken })}
      showButton
      buttonName={t('buy')}
      onPressButton={() => walletNavigation.open(SCREENS.CASH_IN_FIAT)}
      widthAlert="100%"
      style={styles.row}
    />
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    screen: { flex: 1, backgroundColor: theme.bg.base },
    content: { paddingHorizontal: Spacing.space16H, paddingVertical: Spacing.space16V },
    row: { marginBottom: Spacing.space12V },
    toggle: { width: 110 },
    hidden: {
      minHeight: 48,
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'space-between',
      marginBottom: Spacing.space12V,
    },
  });
