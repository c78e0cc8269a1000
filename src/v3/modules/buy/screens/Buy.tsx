import { StackActions, useNavigation } from '@react-navigation/native';
import { Loader } from '@zelto/norvela';
import { useLayoutEffect } from 'react';
import { useSelector } from 'react-redux';
import { useRouteParams } from '@/app/shared/navigation';
import { accountCurrencySelector } from '@/store/selectors';
import { firstBuyScreen, useBuyGateways } from '../buyGateways';

/** Every purchase begins here and goes on at once: where there is one way to buy, nobody has to choose it. */
export default function Buy() {
  const currency = useRouteParams('Buy')?.currency;
  const money = useSelector(accountCurrencySelector);
  const { buyAvailableGateways } = useBuyGateways();
  const navigation = useNavigation();
  const [first, ...others] = buyAvailableGateways;
  const destination =
    others.length > 0
      ? { name: 'BuyMethods', params: { currency } }
      : first && firstBuyScreen(first.gateway, currency, money);
  const target = destination && JSON.stringify(destination);

  useLayoutEffect(() => {
    if (!target) return;
    const { name, params } = JSON.parse(target);
    navigation.dispatch(StackActions.replace(name, params));
  }, [target, navigation]);
  return <Loader />;
}
