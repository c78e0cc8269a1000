import { type KnownDestination, openRoute, rootRoutes } from '@/app/shared/navigation';
import { keyOfCountry } from '@/app/shared/useCountryTranslation';
import { i18n } from '@/i18n/i18n';
import { openFound } from '@/platform/openFound';
import type { RootState } from '@/store/rootReducer';
import { accountCountrySelector, bankAccountDetailsSelector } from '@/store/selectors';
import { type BankAccountUsdDetails, setBankAccountDetails } from '@/store/slices/bankAccount';
import { store } from '@/store/store';
import { BankAccountStatus, GenericErrorType, pageOf, reasonKeyOf } from './usdAccountModel';
import { getBankAccount, getBridgeKyc, NO_ACCOUNT } from './usdAccountRequests';

const WITH_PARTNER_FORM: string[] = [BankAccountStatus.Risk, BankAccountStatus.Rejected];

const openPartnerForm = () =>
  openFound(async () => {
    const answer = await getBridgeKyc();
    return answer.ok ? answer.data.kycLink : undefined;
  }).catch(() => undefined);

/** Loads the account and stores it for the screens. */
export async function loadBankAccount({ isQuiet = false } = {}) {
  const answer = await getBankAccount({ isQuiet });
  if (answer.ok) store.dispatch(setBankAccountDetails(answer.data));
  return answer;
}

/**
 * Returns the stored account if it is open. It may have been closed since, so the screen that shows it loads
 * it again.
 */
export const openAccountSelector = (state: RootState): BankAccountUsdDetails | undefined => {
  const stored = bankAccountDetailsSelector(state);
  return stored?.payroll?.status === BankAccountStatus.Ok ? stored : undefined;
};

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

/**
 * Returns the screen for the account's current state; undefined if that can't be found out. The customer has
 * been told of the failure then, unless an open account is stored.
 */
export async function findBankAccountScreen(): Promise<KnownDestination | undefined> {
  const known = bankAccountDetailsSelector(store.getState());
  const isOpen = openAccountSelector(store.getState()) !== undefined;
  const answer = await loadBankAccount({ isQuiet: isOpen });
  if (answer.ok) return screenOf(answer.data);
  // A customer who may have an account isn't asked to pay for another one. A refused request doesn't mean
  // that an open account was closed: a closed one has a status.
  if (!answer.isCertain || isOpen) return undefined;
  const isPaid = known && known.status !== BankAccountStatus.Error && answer.error !== NO_ACCOUNT;
  return isPaid ? screenOf(known) : { name: 'BankAccountOnboarding' };
}

const topRoute = () => rootRoutes()?.at(-1)?.key;

/**
 * Opens the customer's US dollar account, or what is missing for it, or the offer. Does nothing if the
 * customer has opened another screen meanwhile.
 */
export async function validateAndNavigateBankAccount(): Promise<void> {
  const asked = topRoute();
  const known = openAccountSelector(store.getState());
  const screen = known ? screenOf(known) : await findBankAccountScreen();
  if (screen && topRoute() === asked) openRoute(screen);
}
