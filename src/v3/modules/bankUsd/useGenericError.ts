import type { NorvelaSvgName } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { useSelector } from 'react-redux';
import { navigationService, openRoute } from '@/app/shared/navigation';
import type { GenericErrorType } from '@/money/usdAccount/usdAccountModel';
import { bankAccountUsdInfoSelector } from '@/store/selectors';
import type { FooterButtonConfig, FooterButtonsProps } from './components/FooterButtons';
import { DepositEvents, ErrorEvents, RiskEvents, TimeoutEvents } from './usdEvents';

interface GenericErrorView {
  title: string;
  subtitle: string;
  icon: NorvelaSvgName;
  footerButtons: FooterButtonsProps;
  viewEvent?: string;
}

interface Actions {
  onPressRetrive?: () => unknown;
  onPressBridgeKyc?: () => unknown;
  messageError?: string;
}

/** Returns the texts and buttons of the error page for each reason why the US dollar account isn't open. */
export function useGenericError({ onPressRetrive, onPressBridgeKyc, messageError = '' }: Actions) {
  const { t } = useTranslation();
  const { availableCurrencies } = useSelector(bankAccountUsdInfoSelector);

  const createHomeButton = (label: string, eventName: string): FooterButtonConfig => ({
    label,
    onPress: navigationService.goHome,
    event: { name: eventName },
  });
  const createProfileButton = (eventName: string): FooterButtonConfig => ({
    label: t('bank_account_usd_timeout_button_secondary'),
    onPress: () => openRoute({ name: 'Settings' }),
    event: { name: eventName },
  });

  const failureView = {
    title: t('bank_account_usd_error_title'),
    subtitle: messageError,
    icon: 'IllustrationError',
    viewEvent: ErrorEvents.ViewDepositUsdError,
  } as const;
  const failureHomeButton = createHomeButton(
    t('bank_account_usd_error_button_secondary'),
    ErrorEvents.SelectDepositUsdErrorHome,
  );
  const riskHomeButton = createHomeButton(
    t('bank_account_usd_timeout_button_primary'),
    RiskEvents.SelectDepositUsdInRiskHome,
  );
  const riskButtons: FooterButtonsProps = onPressBridgeKyc
    ? {
        primaryButton: {
          label: t('bank_account_usd_external_kyc_button'),
          onPress: onPressBridgeKyc,
          event: { name: RiskEvents.SelectDepositUsdInRiskHome },
        },
        secondaryButton: riskHomeButton,
      }
    : { primaryButton: riskHomeButton };

  const views: Partial<Record<GenericErrorType, GenericErrorView>> = {
    empty: {
      title: t('bank_account_usd_deposit_title'),
      subtitle: t('bank_account_usd_deposit_subtitle', { currencies: availableCurrencies.join(', ') }),
      icon: 'IllustrationStateWallet',
      footerButtons: {
        primaryButton: {
          label: t('bank_account_usd_deposit_button_primary'),
          onPress: () => openRoute({ name: 'CashInMethods' }),
          event: { name: DepositEvents.SelectDepositUsdPaymentCashIn },
        },
        secondaryButton: {
          label: t('swap'),
          onPress: () => openRoute({ name: 'Swap' }),
          event: { name: DepositEvents.SelectDepositUsdPaymentSwap },
        },
        textLinkButton: createHomeButton(
          t('bank_account_usd_deposit_button_secondary'),
          DepositEvents.SelectDepositUsdPaymentHome,
        ),
      },
    },
    error: {
      ...failureView,
      footerButtons: {
        primaryButton: {
          label: t('bank_account_usd_error_button_primary'),
          onPress: onPressRetrive ?? (() => openRoute({ name: 'BankAccountOnboarding' })),
          event: { name: ErrorEvents.SelectDepositUsdErrorContinue },
        },
        textLinkButton: failureHomeButton,
      },
    },
    rejected: { ...failureView, footerButtons: { textLinkButton: failureHomeButton } },
    timeout: {
      title: t('bank_account_usd_timeout_title'),
      subtitle: t('bank_account_usd_timeout_subtitle'),
      icon: 'IllustrationWarning',
      viewEvent: TimeoutEvents.ViewDepositUsdInProcess,
      footerButtons: {
        primaryButton: createHomeButton(
          t('bank_account_usd_timeout_button_primary'),
          TimeoutEvents.SelectDepositUsdInProcessHome,
        ),
        textLinkButton: createProfileButton(TimeoutEvents.SelectDepositUsdInProcessProfile),
      },
    },
    risky: {
      title: t('bank_account_usd_risk_title'),
      subtitle: t('bank_account_usd_risk_subtitle'),
      icon: 'IllustrationWarning',
      viewEvent: RiskEvents.ViewDepositUsdInRisk,
      footerButtons: {
        ...riskButtons,
        textLinkButton: createProfileButton(RiskEvents.SelectDepositUsdInRiskProfile),
      },
    },
  };
  return { getDataFromType: (type: GenericErrorType): GenericErrorView | undefined => views[type] };
}
