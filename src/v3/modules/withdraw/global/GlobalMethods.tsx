import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useSelector } from 'react-redux';
import { setData } from '@/api/actions/opsActions';
import { getZeltoBankAccounts } from '@/api/actions/zeltoBankAccountActions';
import { type KnownDestination, openRoute, useRouteParams } from '@/app/shared/navigation';
import { useIdentityCheckGate } from '@/app/shared/useIdentityCheckGate';
import { showValidationModal } from '@/app/shared/validationPrompt';
import { MethodsList } from '@/components/bank/MethodsList';
import { ModalTranfer } from '@/components/bank/ModalTranfer';
import { countryCodes } from '@/lib/core/countries';
import { findGatewayAction } from '@/money/gateways/gatewayActions';
import { useGatewayList } from '@/money/gateways/useGateways';
import { resources } from '@/money/resources/resources';
import { useResources } from '@/money/resources/useResources';
import { plainStorage } from '@/platform/plainStorage';
import { storedKeys } from '@/store/constants/storedKeys';
import { accountCountrySelector, accountCurrencySelector, depositCurrencySelector } from '@/store/selectors';
import { useAppDispatch } from '@/store/useAppDispatch';
import { getAvailableGateways, getScreenAfterMethod } from './globalModel';

/** Screen for choosing how a sale is paid out, for accounts without a fiat balance. Purchases begin in `Buy`. */
export default function GlobalMethods() {
  const { t } = useTranslation();
  const dispatch = useAppDispatch();
  const country = useSelector(accountCountrySelector);
  const depositCurrency = useSelector(depositCurrencySelector);
  const localCurrency = useSelector(accountCurrencySelector);
  const { action = 'SELL', currency: ticker } = useRouteParams('GlobalMethods') ?? {};
  const { all, state, retry } = useGatewayList();
  const isBlocked = useIdentityCheckGate('global_core');
  const shouldShowNotice = useTransferNotice(country);
  /** The screen with the bank details, which opens once the customer has accepted the transfer conditions. */
  const [screenAfterNotice, setScreenAfterNotice] = useState<KnownDestination>();
  // Loads the limits in advance for the amount screen, which comes next.
  useResources(resources.limits);
  useEffect(() => {
    if (!isBlocked) dispatch(getZeltoBankAccounts());
  }, [isBlocked, dispatch]);

  const operation = { country, action, ticker, depositCurrency, money: localCurrency };
  const pair = `${ticker}_${localCurrency}`;

  const handleSelect = (gateway: string) => {
    if (isBlocked) {
      dispatch(showValidationModal('global_core'));
      return;
    }
    const fee = findGatewayAction(all, gateway, action)?.fee;
    const gateway_label = all.find((entry) => entry.gateway === gateway)?.name;
    dispatch(setData({ fee, gateway, gateway_label }));

    const screen = getScreenAfterMethod(gateway, operation);
    if (!screen) return;
    const isBankTransfer = screen.name === 'BuyCryptoDirectBuyBankData';
    if (isBankTransfer && shouldShowNotice) setScreenAfterNotice(screen);
    else openRoute(screen);
  };

  return (
    <>
      <MethodsList
        state={state}
        retry={retry}
        action={action === 'SELL' ? action : 'BUY'}
        methods={getAvailableGateways(all, operation).map((method) => ({ ...method, pair }))}
        onPress={handleSelect}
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

const MAX_NOTICES_IN_MEXICO = 100;

/**
 * Whether to show the conditions of a bank transfer. In Mexico they are shown only during the first 100
 * visits of this screen: by then, customers have read them often enough.
 */
function useTransferNotice(country: string | null | undefined): boolean {
  const isMexican = country === countryCodes.MEXICO;
  const [isBelowMaximum, setBelowMaximum] = useState(false);
  useEffect(() => {
    if (!isMexican) return;
    const countVisit = async () => {
      const visits = Number(await plainStorage.getItem(storedKeys.BANK_TRANSFER_MODAL_KEY)) || 0;
      setBelowMaximum(visits < MAX_NOTICES_IN_MEXICO);
      if (visits < MAX_NOTICES_IN_MEXICO)
        await plainStorage.setItem(storedKeys.BANK_TRANSFER_MODAL_KEY, String(visits + 1));
    };
    countVisit().catch(() => undefined);
  }, [isMexican]);

  return isMexican ? isBelowMaximum : true;
}
