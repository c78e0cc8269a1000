import { Linking } from 'react-native';
import { type KnownDestination, openRoute, rootRoutes } from '@/app/shared/navigation';
import { keyOfCountry } from '@/app/shared/useCountryTranslation';
import { i18n } from '@/i18n/i18n';
import { accountCountrySelector, bankAccountDetailsSelector } from '@/store/selectors';
import { type BankAccountUsdDetails, setBankAccountDetails } from '@/store/slices/bankAccount';
import { store } from '@/store/store';
import { BankAccountStatus, GenericErrorType, pageOf, reasonKeyOf } from './usdAccountModel';
import { getBankAccount, getBridgeKyc } from './usdAccountRequests';

const WITH_PARTNER_FORM: string[] = [BankAccountStatus.Risk, BankAccountStatus.Rejected];

async function openPartnerForm(): Promise<void> {
  const answer = await getBridgeKyc();
  if (answer.ok && answer.data.kycLink) await Linking.openURL(answer.data.kycLink).catch(() => undefined);
}

/** Reads the account, and keeps it for the screens. */
export async function loadBankAccount() {
  const answer = await getBankAccount();
  if (answer.ok) store.dispatch(setBankAccountDetails(answer.data));
  return answer;
}

function screenOf({ status }: BankAccountUsdDetails): KnownDestination {
  const type = pageOf(status);
  if (type === GenericErrorType.NotError)
    return { name: 'BankAccountDetails', params: { showLimits: false, isGoBack: true } };
  return {
    name: 'GenericError',
    params: {
      type,
      onPressBridgeKyc: WITH_PARTNER_FORM.includes(status) ? openPartnerForm : undefined,
      hideTextLinkButton: status !== BankAccountStatus.Rejected,
      messageError: i18n.t(keyOfCountry(reasonKeyOf(type), accountCountrySelector(store.getState()))),
    },
  };
}

/** Where the account stands now; nothing when that can't be found out, which the customer has been told. */
export async function findBankAccountScreen(): Promise<KnownDestination | undefined> {
  const stored = bankAccountDetailsSelector(store.getState());
  if (stored?.payroll?.status === BankAccountStatus.Ok) return screenOf(stored);
  const answer = await loadBankAccount();
  if (answer.ok) return screenOf(answer.data);
  // Whoever may have an account isn't asked to pay for another one.
  return answer.isCertain ? { name: 'BankAccountOnboarding' } : undefined;
}

const topRoute = () => rootRoutes()?.at(-1)?.key;

/** Leads to the account in dollars, to what is missing for it, or to the offer. Whoever has gone elsewhere meanwhile stays there. */
export async function validateAndNavigateBankAccount(): Promise<void> {
  const asked = topRoute();
  const screen = await findBankAccountScreen();
  if (screen && topRoute() === asked) openRoute(screen);
}
