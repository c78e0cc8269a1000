import { StackActions, useNavigation } from '@react-navigation/native';
import { useLayoutEffect } from 'react';
import { useTranslation } from 'react-i18next';
import { useSelector } from 'react-redux';
import { navigationService, useRouteParams } from '@/app/shared/navigation';
import { FeatureUnavailable } from '@/components/FeatureUnavailable';
import { LoadingOrError } from '@/components/LoadingOrError';
import { useTradedList } from '@/money/currencies/useCurrencies';
import { accountCurrencySelector } from '@/store/selectors';
import { getFirstBuyScreen, useBuyGateways } from '../buyGateways';

/**
 * First screen of a purchase. Once the payment methods are loaded, it opens their list, or the next screen if
 * there is only one method.
 */
export default function Buy() {
  const { t } = useTranslation();
  const currency = useRouteParams('Buy')?.currency;
  const localCurrency = useSelector(accountCurrencySelector);
  const { buyAvailableGateways, state, retry } = useBuyGateways();
  const navigation = useNavigation();
  const coins = useTradedList({ action: 'BUY' });

  const isLoaded = state === 'success' && coins.state !== 'loading';
  const hasCoinToBuy = coins.currencies.some(({ ticker }) => !currency || ticker === currency);
  // A link or a landing screen can name a coin that can't be bought at the moment.
  const isCoinUnavailable = coins.state === 'success' && !hasCoinToBuy;
  const [firstGateway, ...otherGateways] = buyAvailableGateways;
  const destination =
    otherGateways.length > 0
      ? { name: 'BuyMethods', params: { currency } }
      : firstGateway && getFirstBuyScreen(firstGateway.gateway, currency, localCurrency);
  // Serialized, so that the effect runs again only if the destination has changed.
  const destinationJson =
    isLoaded && !isCoinUnavailable ? destination && JSON.stringify(destination) : undefined;
  useLayoutEffect(() => {
    if (!destinationJson) return;
    const { name, params } = JSON.parse(destinationJson);
    navigation.dispatch(StackActions.replace(name, params));
  }, [destinationJson, navigation]);

  if (!isLoaded || destinationJson)
    return <LoadingOrError state={state === 'success' ? 'loading' : state} retry={retry} />;
  if (!destination || coins.currencies.length === 0) return <FeatureUnavailable text={t('buy_empty_list')} />;
  return (
    <FeatureUnavailable
      text={t('buy_currency_closed', { currency })}
      alternative={{ text: t('trade_other_currency'), onPress: () => navigationService.replace('Buy') }}
    />
  );
}
