import { StackActions, useNavigation } from '@react-navigation/native';
import { useLayoutEffect } from 'react';
import { useTranslation } from 'react-i18next';
import { useSelector } from 'react-redux';
import { navigationService, useRouteParams } from '@/app/shared/navigation';
import { FeatureUnavailable } from '@/components/FeatureUnavailable';
import { LoadingOrError } from '@/components/LoadingOrError';
import { useTradedList } from '@/money/currencies/useCurrencies';
import { accountCurrencySelector } from '@/store/selectors';
import { firstBuyScreen, useBuyGateways } from '../buyGateways';

/**
 * First screen of every purchase. Once the payment methods are loaded, it opens their list, or the next
 * screen if there is only one method.
 */
export default function Buy() {
  const { t } = useTranslation();
  const currency = useRouteParams('Buy')?.currency;
  const money = useSelector(accountCurrencySelector);
  const { buyAvailableGateways, state, retry } = useBuyGateways();
  const navigation = useNavigation();
  const coins = useTradedList({ action: 'BUY' });
  // A link or a landing screen can name a coin that can't be bought at the moment.
  const isPaused =
    coins.state === 'success' && !coins.currencies.some(({ ticker }) => !currency || ticker === currency);
  const isLoaded = state === 'success' && coins.state !== 'loading';
  const [first, ...others] = buyAvailableGateways;
  const destination =
    others.length > 0
      ? { name: 'BuyMethods', params: { currency } }
      : first && firstBuyScreen(first.gateway, currency, money);
  const target = isLoaded && !isPaused ? destination && JSON.stringify(destination) : undefined;

  useLayoutEffect(() => {
    if (!target) return;
    const { name, params } = JSON.parse(target);
    navigation.dispatch(StackActions.replace(name, params));
  }, [target, navigation]);
  if (!isLoaded || target)
    return <LoadingOrError state={state === 'success' ? 'loading' : state} retry={retry} />;
  if (!destination || coins.currencies.length === 0) return <FeatureUnavailable text={t('buy_empty_list')} />;
  return (
    <FeatureUnavailable
      text={t('buy_currency_closed', { currency })}
      alternative={{ text: t('trade_other_currency'), onPress: () => navigationService.replace('Buy') }}
    />
  );
}
