import { type Theme, useThemeAwareObject } from '@zelto/norvela';
import { useEffect } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { useSelector } from 'react-redux';
import { setData } from '@/api/actions/opsActions';
import { CurrencyTypes } from '@/app/shared/currencyKinds';
import { navigationService, openRoute, useRouteParams } from '@/app/shared/navigation';
import { isScreenAvailable } from '@/app/shared/offeredRoutes';
import { useScreenTitle } from '@/app/shared/screens/useScreenTitle';
import { CurrenciesList } from '@/components/currencies/CurrenciesList';
import { LoadingOrError } from '@/components/LoadingOrError';
import { hasEnabledAction } from '@/money/currencies/currenciesModel';
import { resources } from '@/money/resources/resources';
import { useResources } from '@/money/resources/useResources';
import { operationScreens } from '@/store/constants/operations';
import type { RootState } from '@/store/rootReducer';
import { currenciesSelector } from '@/store/selectors';
import type { CurrencyInfo } from '@/store/slices/currencies';
import { useAppDispatch } from '@/store/useAppDispatch';

/** Converts an operation's name to capitals if a link has written it in lower case. */
const normalizeOperation = (action: string) =>
  action === action.toLowerCase() ? action.toUpperCase() : action;

const canBeUsedFor = (operation: string, { type, actions }: CurrencyInfo) =>
  type !== CurrencyTypes.FIAT && hasEnabledAction(actions, [operation]);

/** Screen on which the customer chooses the cryptocurrency for an operation. */
export default function SelectCryptoDashboard() {
  const { t } = useTranslation();
  useScreenTitle(t('dashboard_select_crypto_title'));
  const styles = useThemeAwareObject(createStyles);
  const dispatch = useAppDispatch();
  const operation = normalizeOperation(useRouteParams('SelectCryptoDashboard').action);
  const { state, retry } = useResources(resources.currencies);
  const currencies = useSelector(currenciesSelector) ?? [];
  const isGlobal = useSelector(({ account }: RootState) => Boolean(account.isGlobal));
  // Global accounts hold no fiat money: a sale is paid out at once, on screens of its own.
  const isGlobalSale = isGlobal && operation === 'SELL';
  useEffect(() => {
    if (isGlobalSale) navigationService.replace('SelectCryptoGlobal', { action: operation });
  }, [isGlobalSale, operation]);

  const screen = operationScreens.screens[operation] ?? '';
  const offeredCurrencies = isScreenAvailable(screen)
    ? currencies.filter((currency) => canBeUsedFor(operation, currency))
    : [];

  const handleSelect = (ticker: string) => {
    dispatch(setData({ currency: ticker, name: ticker, ticker }));
    openRoute({ name: screen, params: { currency: ticker, currencyFrom: ticker } });
  };

  if (state !== 'success') return <LoadingOrError state={state} retry={retry} />;
  return (
    <SafeAreaView edges={['bottom']} style={styles.screen}>
      <CurrenciesList
        data={offeredCurrencies}
        onPressItem={handleSelect}
        listEmptyTitle={t([
          `dashboard_select_crypto_disabled_${operation}`,
          'dashboard_select_crypto_disabled',
        ])}
        hasSearch={false}
        testID="balance-badge-logo"
      />
    </SafeAreaView>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({ screen: { flex: 1, backgroundColor: theme.bg.base } });
