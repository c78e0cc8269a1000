import { useEffect } from 'react';
import { useTranslation } from 'react-i18next';
import { logEvent } from '@/app/shared/analytics';
import { viewEvent } from '@/app/shared/analyticsEvents';
import { getRouteKeyBelowLock, navigationService, useRouteParams } from '@/app/shared/navigation';
import { useBackKeyOverride } from '@/components/useBackKeyOverride';
import { CodePage } from '../../components/secondFactor/CodePage';
import { showToastIfUnavailable } from '../../services/failureToasts';
import { MethodTypes } from '../../services/secondFactor/methodTypes';
import { resendCode } from '../../services/secondFactor/resendCode';
import { reloadMethods } from '../../services/secondFactor/twoFactorQueries';
import { confirm2faMethod } from '../../services/secondFactor/twoFactorService';
import { useCodeEntry } from '../../services/secondFactor/useCodeEntry';
import { usePushedCode } from '../../services/secondFactor/usePushedCode';

/**
 * Screen that asks for the first code of a new second factor. Only a correct code activates the second
 * factor.
 */
export default function Create2faConfirmCode() {
  const { t } = useTranslation();
  const { method } = useRouteParams('Create2faConfirmCode');
  const { submit, ...entry } = useCodeEntry(method);
  usePushedCode(
    (code) => {
      if (method.method === MethodTypes.PUSH) entry.changeCode(code);
    },
    { isRetry: true },
  );
  useBackKeyOverride(() => navigationService.navigate('ListMethods2fa'));
  useEffect(() => {
    logEvent(viewEvent('view_2fa_confirmcode', { method: method.method }));
  }, [method.method]);

  /** Returns false, which marks the code as wrong, only if the back end has refused it. */
  const confirmMethod = async (otp: string) => {
    const screen = getRouteKeyBelowLock();
    try {
      await confirm2faMethod(method, { otp });
    } catch (failure) {
      return showToastIfUnavailable(failure);
    }
    reloadMethods();
    const hasLeft = getRouteKeyBelowLock() !== screen;
    if (!hasLeft) navigationService.navigate('Create2faSuccess', { method });
    return true;
  };

  return (
    <CodePage
      title={t('create_2fa_confirm_title')}
      method={method}
      entry={entry}
      onContinue={() => submit(confirmMethod)}
      onResend={() => resendCode(method)}
    />
  );
}
