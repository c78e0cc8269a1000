import { useEffect } from 'react';
import { useTranslation } from 'react-i18next';
import { useSelector } from 'react-redux';
import { getZeltoBankAccounts } from '@/api/actions/zeltoBankAccountActions';
import { openRoute, useRouteParams } from '@/app/shared/navigation';
import { useIdentityCheckGate } from '@/app/shared/useIdentityCheckGate';
import { requireValidation } from '@/app/shared/validationPrompt';
import { MethodsList } from '@/components/bank/MethodsList';
import { resources } from '@/money/resources/resources';
import { useResources } from '@/money/resources/useResources';
import { accountCurrencySelector } from '@/store/selectors';
import { useAppDispatch } from '@/store/useAppDispatch';
import { getFirstBuyScreen, useBuyGateways } from '../buyGateways';

/** Screen with the payment methods for a purchase. */
export default function BuyMethods() {
  const { t } = useTranslation();
  const dispatch = useAppDispatch();
  const currency = useRouteParams('BuyMethods')?.currency;
  const localCurrency = useSelector(accountCurrencySelector);
  useIdentityCheckGate('global_core');
  const { buyAvailableGateways, state, retry } = useBuyGateways();
  // Loads the limits now, because the next screen asks for the amount.
  useResources(resources.limits);
  useEffect(() => {
    dispatch(getZeltoBankAccounts());
  }, [dispatch]);

  // A bank transfer arrives in the deposit currency, whichever coin was chosen.
  const methods = buyAvailableGateways.map((method) => ({
    ...method,
    pair: method.gateway === 'bank-transfer' ? '' : `${currency}_${localCurrency}`,
  }));

  const handleSelect = (gateway: string) => {
    // Without a coin, the next screen needs only the gateway.
    const screen = getFirstBuyScreen(gateway, currency, currency && localCurrency);
    if (screen) dispatch(requireValidation('full', () => openRoute(screen), 'ButtonMethod'));
  };

  return (
    <MethodsList
      state={state}
      retry={retry}
      action="BUY"
      methods={methods}
      unavailableText={t('buy_empty_list')}
      onPress={handleSelect}
    />
  );
}
