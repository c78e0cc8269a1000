import { ServiceResponse } from '@/api/services/ServiceResponse';
import { SessionManager } from '@/api/session/SessionManager';
import { navigationService } from '@/app/shared/navigation';
import { showToast } from '@/app/shared/toast';
import { i18n } from '@/i18n/i18n';
import { type MethodType, OtpActionType } from './methodTypes';
import { create2faMethod, type DeviceFields, validateNeedOTP } from './twoFactorService';

interface NewMethodRequest extends DeviceFields {
  method: MethodType;
  number?: string;
  successNavigation: 'Create2faConfirmCode' | 'Create2faGeneratorQr' | 'Create2faZeltoGeneratorBackup';
}

const UNAUTHORIZED = '0008';
const CODE_REFUSALS = ['2fa_create_otp_error', '2fa_create_jwt_token_error'];

function isRefusedCode(failure: unknown): boolean {
  if (!(failure instanceof ServiceResponse) || failure.code !== '0005') return false;
  const [reason] = Array.isArray(failure.data) ? failure.data : [];
  return CODE_REFUSALS.includes(reason?.code);
}

/**
 * Whether the request failed because the session has ended. The lock screen tells the customer so, and no
 * other message may cover it.
 */
const isSignedOut = async (failure: unknown) =>
  failure instanceof ServiceResponse &&
  failure.code === UNAUTHORIZED &&
  (await SessionManager.getInstance().isOver());

/**
 * Adds a second factor. If the back end requires it, the customer must first enter a code of an existing
 * second factor. Returns false if the back end couldn't be asked whether a code is needed. The customer has
 * already been told so.
 */
export async function confirmCreate({ successNavigation, ...device }: NewMethodRequest): Promise<boolean> {
  const create = async (otp?: string): Promise<boolean> => {
    // After a code was entered, its screen is replaced, so that the customer can't go back to a used code.
    const goTo = otp ? navigationService.replace : navigationService.navigate;
    try {
      const method = await create2faMethod({ ...device, name: 'backup', otp });
      goTo(successNavigation, { method: { ...method, method: device.method } });
    } catch (error) {
      if (await isSignedOut(error)) return true;
      if (otp && isRefusedCode(error)) return false;
      goTo('Create2faError', { error, method: device.method });
    }
    return true;
  };

  let needsCode: boolean;
  try {
    const response = await validateNeedOTP({ action: OtpActionType.CREATE_2FA, method: device.method });
    needsCode = response.data.needotp;
  } catch (error) {
    if (!(await isSignedOut(error))) showToast(i18n.t('error_handler_title'));
    return false;
  }
  if (needsCode) {
    const actionType = OtpActionType.CREATE_2FA;
    navigationService.push('OtpActionValidatonList', { actionType, handleAction: create });
  } else await create();
  return true;
}
