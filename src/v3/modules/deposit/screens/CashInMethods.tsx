import { Loader } from '@zelto/norvela';
import { useEffect, useEffectEvent, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useSelector } from 'react-redux';
import { logEvent } from '@/app/shared/analytics';
import { actionEvent } from '@/app/shared/analyticsEvents';
import { openRoute, useRouteParams } from '@/app/shared/navigation';
import { FeatureSection, useFeatures } from '@/app/shared/useFeatures';
import { requireValidation } from '@/app/shared/validationPrompt';
import { MethodsList } from '@/components/bank/MethodsList';
import { DepositCurrencySelector } from '@/components/currencies/DepositCurrencySelector';
import { DepositCurrencySelectorSource } from '@/components/currencies/depositCurrencyContext';
import {
  DepositCurrencySelectorEvents,
  DepositCurrencySelectorEventsParams,
} from '@/components/currencies/depositCurrencyEvents';
import { useGatewayList } from '@/money/gateways/useGateways';
import { useBankAccount } from '@/money/usdAccount/useBankAccount';
import { accountCurrencySelector, currenciesSelector, isAccountLoadedSelector } from '@/store/selectors';
import { useAppDispatch } from '@/store/useAppDispatch';
import { BRIDGE_GATEWAY, getDepositScreen, listDepositGateways } from '../depositModel';

/** Screen that lists the deposit methods. */
export default function CashInMethods() {
  const { t } = useTranslation();
  const { gateways, selectGateway, isOpening, isDepositConversionRowShown, state, retry } =
    useCashInMethods();
  const methods = gateways.map((method) =>
    method.gateway === BRIDGE_GATEWAY
      ? { ...method, name: t('foreign_account'), fixedFee: t('fixed_cost') }
      : method,
  );

  const trackDepositCurrency = ({ currency }: { currency: string }) =>
    logEvent(
      actionEvent(DepositCurrencySelectorEvents.SelectCashInDepositCurrency, {
        [DepositCurrencySelectorEventsParams.CurrencySelect]: currency,
      }),
    );

  return (
    <>
      <MethodsList
        state={state}
        retry={retry}
        action="DEPOSIT"
        methods={methods}
        onPress={selectGateway}
        unavailableText={t('cash_in_empty_list')}
      >
        {isDepositConversionRowShown && (
          <DepositCurrencySelector
            source={DepositCurrencySelectorSource.CashIn}
            onSelectedCurrency={trackDepositCurrency}
          />
        )}
      </MethodsList>
      {isOpening && <Loader />}
    </>
  );
}

function useCashInMethods() {
  const dispatch = useAppDispatch();
  const { currency, gateway: requestedGateway } = useRouteParams('CashInMethods') ?? {};
  const { all, state, retry } = useGatewayList();
  const currencies = useSelector(currenciesSelector);
  const localCurrency = useSelector(accountCurrencySelector);
  const isAccountLoaded = useSelector(isAccountLoadedSelector);
  const { isSectionEnabled } = useFeatures();
  const { validateAndNavigateBankAccount } = useBankAccount();
  const [isOpening, setOpening] = useState(false);
  const gateways = listDepositGateways(all, currencies, currency);

  const openGateway = (gateway: string) => {
    if (gateway === BRIDGE_GATEWAY) {
      setOpening(true);
      validateAndNavigateBankAccount().finally(() => setOpening(false));
      return;
    }
    const screen = getDepositScreen(gateway);
    if (screen) openRoute(screen);
  };
  const selectGateway = (gateway: string) =>
    dispatch(requireValidation('full', () => openGateway(gateway), 'ButtonMethod'));

  // If a link names a method, the method is opened once, as if it had been pressed. After going back, the
  // customer sees the list.
  const isRequestedAvailable = gateways.some(({ gateway }) => gateway === requestedGateway);
  const linkedGateway = isAccountLoaded && isRequestedAvailable ? requestedGateway : undefined;
  const openLinkedGateway = useEffectEvent(() => {
    if (linkedGateway) selectGateway(linkedGateway);
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: each link is followed once
  useEffect(() => openLinkedGateway(), [linkedGateway]);

  return {
    gateways,
    state,
    retry,
    selectGateway,
    isOpening,
    isDepositConversionRowShown:
      isSectionEnabled(FeatureSection.DEPOSIT_CONVERSION) && (!currency || currency === localCurrency),
  };
}
