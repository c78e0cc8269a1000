import { Card, Spacing, TextView, type Theme, useThemeAwareObject } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { FlatList, StyleSheet, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { useDispatch, useSelector } from 'react-redux';
import { setData } from '@/api/actions/opsActions';
import { CurrencyTypes } from '@/app/shared/currencyKinds';
import { openRoute, useRouteParams } from '@/app/shared/navigation';
import { isOffered } from '@/app/shared/offeredRoutes';
import { CachedCoinImage } from '@/components/coins/CachedCoinImage';
import { operationScreens } from '@/store/constants/operations';
import { currenciesSelector } from '@/store/selectors';
import type { CurrencyInfo } from '@/store/slices/currencies';

/** Links write the operation in lower case. */
const operationOf = (action: string) => (action === action.toLowerCase() ? action.toUpperCase() : action);

const canBeUsedFor = (operation: string) => (currency: CurrencyInfo) =>
  currency.type !== CurrencyTypes.FIAT &&
  currency.actions.some(({ action, enabled }) => action === operation && enabled);

/** With which cryptocurrency an operation begins. */
export default function SelectCryptoDashboard() {
  const { t } = useTranslation();
  const styles = useThemeAwareObject(createStyles);
  const dispatch = useDispatch();
  const operation = operationOf(useRouteParams('SelectCryptoDashboard').action);
  const currencies = useSelector(currenciesSelector) ?? [];
  const screen = operationScreens.screens[operation] ?? '';
  const offered = isOffered(screen) ? currencies.filter(canBeUsedFor(operation)) : [];

  const choose = (ticker: string) => {
    dispatch(setData({ currency: ticker, name: ticker, ticker }));
    openRoute({ name: screen, params: { currency: ticker } });
  };

  return (
    <SafeAreaView edges={['bottom']} style={styles.screen}>
      <FlatList
        data={offered}
        keyExtractor={({ ticker }) => ticker}
        contentContainerStyle={styles.list}
        ListHeaderComponent={
          <TextView
            fontSize="HeadlineL"
            fontType="Bold"
            textAlign="Left"
            style={styles.title}
            nativeProps={{ accessibilityRole: 'header' }}
          >
            {t('dashboard_select_crypto_title')}
          </TextView>
        }
        ListEmptyComponent={
          <TextView fontSize="Sm" fontType="Bold" textColor="neutralDark" textAlign="Center">
            {t(`dashboard_select_crypto_disabled_${operation}`)}
          </TextView>
        }
        renderItem={({ item: { ticker, name } }) => (
          <Card testID={`balance-badge-logo-${ticker}`} onPress={() => choose(ticker)} style={styles.card}>
            <CachedCoinImage currency={ticker} width={40} height={40} />
            <View>
              <TextView fontSize="SubheadlineM" fontType="Bold" textAlign="Left">
                {name}
              </TextView>
              <TextView fontSize="BodyM" textColor="neutralLight" textAlign="Left">
                {ticker}
              </TextView>
            </View>
          </Card>
        )}
      />
    </SafeAreaView>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    screen: { flex: 1, backgroundColor: theme.bg.base },
    list: { flexGrow: 1, paddingHorizontal: Spacing.space24H, paddingBottom: Spacing.space24V },
    title: { marginBottom: Spacing.space24V },
    card: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: Spacing.space16H,
      marginVertical: Spacing.space8V,
      backgroundColor: theme.bg.neutralLightest,
    },
  });
