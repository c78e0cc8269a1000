import { useEffect } from 'react';
import { useTranslation } from 'react-i18next';
import { useDispatch, useSelector } from 'react-redux';
import { getZeltoBankAccounts } from '@/api/actions/zeltoBankAccountActions';
import { openRoute, useRouteParams } from '@/app/shared/navigation';
import { useKeptOut } from '@/app/shared/useKeptOut';
import { whenValidated } from '@/app/shared/validationPrompt';
import { MethodsList } from '@/components/bank/MethodsList';
import { readings } from '@/money/readings/readings';
import { useReadings } from '@/money/readings/useReadings';
import { useMoney } from '@/money/useMoney';
import { accountCurrencySelector } from '@/store/selectors';
import type { AppDispatch } from '@/store/store';
import { firstBuyScreen, useBuyGateways } from '../buyGateways';

/** Screen with the payment methods for a purchase. */
export default function BuyMethods() {
  const { t } = useTranslation();
  const { feeRate } = useMoney();
  const dispatch = useDispatch<AppDispatch>();
  const currency = useRouteParams('BuyMethods')?.currency;
  const money = useSelector(accountCurrencySelector);
  useKeptOut('global_core');
  const { buyAvailableGateways, state, retry } = useBuyGateways();
  // Loads the limits now, because the next screen asks for the amount.
  useReadings(readings.limits);
  useEffect(() => {
    dispatch(getZeltoBankAccounts());
  }, [dispatch]);

  return (
    <MethodsList
      state={state}
      retry={retry}
      methods={buyAvailableGateways.map(({ gateway, name, actions }) => {
        const fee = actions.find(({ action }) => action === 'BUY')?.fee;
        return { gateway, name, detail: fee && `${t('fee')} ${feeRate(fee)}` };
      })}
      closedText={t('buy_empty_list')}
      onPress={(gateway) => {
        const screen = firstBuyScreen(gateway, currency, money);
        if (screen) dispatch(whenValidated('full', () => openRoute(screen), 'ButtonMethod'));
      }}
    />
  );
}
