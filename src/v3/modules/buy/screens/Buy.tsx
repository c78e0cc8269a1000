import { StackActions, useNavigation } from '@react-navigation/native';
import { useLayoutEffect } from 'react';
import { useTranslation } from 'react-i18next';
import { useSelector } from 'react-redux';
import { useRouteParams } from '@/app/shared/navigation';
import { MethodsList } from '@/components/bank/MethodsList';
import { Missing } from '@/components/Missing';
import { accountCurrencySelector } from '@/store/selectors';
import { firstBuyScreen, useBuyGateways } from '../buyGateways';

/** Every purchase begins here and goes on at once: where there is one way to buy, nobody has to choose it. */
export default function Buy() {
  const { t } = useTranslation();
  const currency = useRouteParams('Buy')?.currency;
  const money = useSelector(accountCurrencySelector);
  const { buyAvailableGateways, state, retry } = useBuyGateways();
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
  if (state !== 'known' || target) return <Missing state={state} retry={retry} />;
  return <MethodsList methods={[]} onPress={() => undefined} emptyText={t('buy_empty_list')} />;
}
