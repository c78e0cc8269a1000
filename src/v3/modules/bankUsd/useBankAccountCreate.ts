import { useRef, useState } from 'react';
import { useDispatch } from 'react-redux';
import { navigationService, openRoute, openRouteKey, rootRoutes } from '@/app/shared/navigation';
import { alertOfMoney } from '@/app/shared/pushAlert';
import { useCountryTranslation } from '@/app/shared/useCountryTranslation';
import { endElsewhere } from '@/money/creation/useCreation';
import { loadBankAccount } from '@/money/usdAccount/bankAccountEntry';
import { GenericErrorType, pageOf, reasonKeyOf } from '@/money/usdAccount/usdAccountModel';
import { createBankAccountUsd } from '@/money/usdAccount/usdAccountRequests';
import { setBankAccountDetails } from '@/store/slices/bankAccount';

interface BankAccountCreateResult {
  errorType: GenericErrorType;
  /** The key of a text. */
  messageError?: string;
}

const validateTimeout = (ms: number): Promise<BankAccountCreateResult> =>
  new Promise((resolve) => setTimeout(() => resolve({ errorType: GenericErrorType.Timeout }), ms));

const MAY_COME: readonly GenericErrorType[] = [GenericErrorType.NotError, GenericErrorType.Timeout];

/**
 * Opens the account at what the customer has agreed to, and leads to how that has ended, or to the page that says that it
 * takes longer. `open` does nothing while an opening that it has begun is still running: it costs money.
 */
export function useBankAccountCreate(openingTimeoutMs: number) {
  const dispatch = useDispatch();
  const { t } = useCountryTranslation();
  const [isOpening, setOpening] = useState(false);
  const isRunning = useRef(false);

  const createAccount = async (currency: string): Promise<BankAccountCreateResult> => {
    const created = await createBankAccountUsd({ currency });
    if (!created.ok) return { errorType: GenericErrorType.Error, messageError: created.error };
    const { data } = created;
    if (!data.payroll) {
      // Known from now on: nobody pays for another one when the partner refuses to tell later.
      loadBankAccount({ isQuiet: true });
      return { errorType: GenericErrorType.Timeout };
    }
    dispatch(setBankAccountDetails(data));
    return { errorType: pageOf(data.status) };
  };

  const pageOfEnd = ({ errorType, messageError }: BankAccountCreateResult) => ({
    type: errorType,
    messageError: t(messageError || reasonKeyOf(errorType)),
  });

  /** The customer has been promised an account since: whoever doesn't get one hears so. */
  const tellLate = (end: BankAccountCreateResult): void => {
    if (MAY_COME.includes(end.errorType) || end.messageError === '') return;
    const page = pageOfEnd(end);
    if (rootRoutes()?.at(-1)?.name === 'GenericError') navigationService.replace('GenericError', page);
    else alertOfMoney(page.messageError);
  };

  const open = async (currency: string, holds: () => Promise<boolean>): Promise<void> => {
    if (isRunning.current) return;
    const screen = openRouteKey();
    isRunning.current = true;
    setOpening(true);
    if (!(await holds())) {
      isRunning.current = false;
      setOpening(false);
      // A retry may stand over the payment: what is new is seen there.
      if (openRouteKey() === screen) navigationService.navigate('BankAccountCreate');
      return;
    }
    const account = createAccount(currency).finally(() => {
      isRunning.current = false;
    });
    const first = await Promise.race([validateTimeout(openingTimeoutMs), account]);
    const { errorType, messageError } = first;
    setOpening(false);
    // Nothing was sent: an earlier payment is still on its way, which the customer has been told.
    if (messageError === '') return;

    if (errorType === GenericErrorType.Timeout) account.then(tellLate);
    const params = pageOfEnd(first);
    if (errorType === GenericErrorType.Error) {
      if (openRouteKey() !== screen) tellLate(first);
      else
        openRoute({
          name: 'GenericError',
          params: { ...params, onPressRetrive: () => open(currency, holds) },
        });
      return;
    }
    // Nothing is left to pay: there is no way back to the payment.
    const showResult = () =>
      errorType === GenericErrorType.NotError
        ? navigationService.openOverHome({ name: 'BankAccountDetails' })
        : navigationService.openOverHome({ name: 'GenericError', params });
    if (openRouteKey() === screen) showResult();
    else endElsewhere(screen, showResult);
  };

  return { isOpening, open };
}
