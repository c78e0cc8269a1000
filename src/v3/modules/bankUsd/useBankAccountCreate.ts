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
  /** The key of a text. Empty if nothing was sent. */
  messageError?: string;
}

const validateTimeout = (ms: number): Promise<BankAccountCreateResult> =>
  new Promise((resolve) => setTimeout(() => resolve({ errorType: GenericErrorType.Timeout }), ms));

const MAY_COME: readonly GenericErrorType[] = [GenericErrorType.NotError, GenericErrorType.Timeout];

/**
 * Opens a US dollar account on the terms that the customer has agreed to, then shows the result. If there is
 * none after `openingTimeoutMs`, a page says that it takes longer. `open` does nothing while an earlier call
 * is still running, so that the customer doesn't pay twice.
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
      // Stores the account now, so that no other one is offered if the partner later refuses to return it.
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

  /** Tells customers who were asked to wait, or have left the screen, why no account was opened. */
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
      // A retry starts on the error screen. The payment screen below it shows what has changed.
      if (openRouteKey() === screen) navigationService.navigate('BankAccountCreate');
      return;
    }
    const account = createAccount(currency).finally(() => {
      isRunning.current = false;
    });
    const first = await Promise.race([validateTimeout(openingTimeoutMs), account]);
    const { errorType, messageError } = first;
    setOpening(false);
    // Nothing was sent, because an earlier payment is still pending. The customer has been told so.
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
    // The payment was sent. The result opens over the home screen, with no way back to the payment.
    const showResult = () =>
      errorType === GenericErrorType.NotError
        ? navigationService.openOverHome({ name: 'BankAccountDetails' })
        : navigationService.openOverHome({ name: 'GenericError', params });
    if (openRouteKey() === screen) showResult();
    else endElsewhere(screen, showResult);
  };

  return { isOpening, open };
}
