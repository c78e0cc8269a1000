import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useDispatch, useSelector } from 'react-redux';
import { setData } from '@/api/actions/opsActions';
import { getZeltoBankAccounts } from '@/api/actions/zeltoBankAccountActions';
import { type KnownDestination, openRoute, useRouteParams } from '@/app/shared/navigation';
import { useIdentityCheckGate } from '@/app/shared/useIdentityCheckGate';
import { showValidationModal } from '@/app/shared/validationPrompt';
import { MethodsList } from '@/components/bank/MethodsList';
import { ModalTranfer } from '@/components/bank/ModalTranfer';
import { countryCodes } from '@/lib/core/basics';
import { findGatewayAction } from '@/money/gateways/gatewayActions';
import { useGatewayList } from '@/money/gateways/useGateways';
import { resources } from '@/money/resources/resources';
import { useResources } from '@/money/resources/useResources';
import { plainStorage } from '@/platform/plainStorage';
import { storedKeys } from '@/store/constants/storedKeys';
import { accountCountrySelector, accountCurrencySelector, depositCurrencySelector } from '@/store/selectors';
import type { AppDispatch } from '@/store/store';
import { getAvailableGateways, screenAfterMethod } from './globalModel';

/** Screen for choosing how a purchase is paid, or a sale is paid out, for accounts without a fiat balance. */
export default function GlobalMethods() {
  const { t } = useTranslation();
  const dispatch = useDispatch<AppDispatch>();
  const country = useSelector(accountCountrySelector);
  const depositCurrency = useSelector(depositCurrencySelector);
  const money = useSelector(accountCurrencySelector);
  const { action = 'SELL', currency: ticker } = useRouteParams('GlobalMethods') ?? {};
  const { all, state, retry } = useGatewayList();
  const isBlocked = useIdentityCheckGate('global_core');
  const isNoticeDue = useTransferNotice(country);
  /** The screen with the bank details, which opens once the customer has accepted the transfer conditions. */
  const [screenAfterNotice, setScreenAfterNotice] = useState<KnownDestination>();
  // Loads the limits in advance for the amount screen, which comes next.
  useResources(resources.limits);
  useEffect(() => {
    if (!isBlocked) dispatch(getZeltoBankAccounts());
  }, [isBlocked, dispatch]);

  const operation = { country, action, ticker, depositCurrency, money };

  const next = (gateway: string) => {
    if (isBlocked) {
      dispatch(showValidationModal('global_core'));
      return;
    }
    const fee = findGatewayAction(all, gateway, action)?.fee;
    const label = all.find((entry) => entry.gateway === gateway)?.name;
    dispatch(setData({ fee, gateway, gateway_label: label }));
    const screen = screenAfterMethod(gateway, operation);
    if (screen?.name === 'BuyCryptoDirectBuyBankData' && isNoticeDue) setScreenAfterNotice(screen);
    else if (screen) openRoute(screen);
  };

  return (
    <>
      <MethodsList
        state={state}
        retry={retry}
        action={action === 'SELL' ? action : 'BUY'}
        methods={getAvailableGateways(all, operation)}
        onPress={next}
        unavailableText={t(action === 'SELL' ? 'sell_empty_list' : 'buy_empty_list')}
      />
      <ModalTranfer
        isVisible={screenAfterNotice !== undefined}
        gateway="bank-transfer"
        onPress={() => screenAfterNotice && openRoute(screenAfterNotice)}
        onClose={() => setScreenAfterNotice(undefined)}
      />
    </>
  );
}

const NOTICES_IN_MEXICO = 100;

/**
 * Whether to show the conditions of a bank transfer. In Mexico they are shown only during the first 100
 * visits of this screen: by then, customers have read them often enough.
 */
function useTransferNotice(country: string | null | undefined): boolean {
  const isMexican = country === countryCodes.MEXICO;
  const [isDue, setDue] = useState(false);
  useEffect(() => {
    if (!isMexican) return;
    const count = async () => {
      const timesShown = Number(await plainStorage.getItem(storedKeys.BANK_TRANSFER_MODAL_KEY)) || 0;
      setDue(timesShown < NOTICES_IN_MEXICO);
      if (timesShown < NOTICES_IN_MEXICO)
        await plainStorage.setItem(storedKeys.BANK_TRANSFER_MODAL_KEY, String(timesShown + 1));
    };
    count().catch(() => undefined);
  }, [isMexican]);
  return isMexican ? isDue : true;
}
