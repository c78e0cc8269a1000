import { Aborted } from '@/api/request/answer';
import { ServiceResponse } from '@/api/services/ServiceResponse';
import { SessionManager } from '@/api/session/SessionManager';
import { getRouteKeyBelowLock, isLockOrCodeScreen, navigationService } from '@/app/shared/navigation';
import { showToast } from '@/app/shared/toast';
import { i18n } from '@/i18n/i18n';
import { getDeviceFields } from './deviceFields';
import { type MethodType, MethodTypes, OtpActionType } from './methodTypes';
import { create2faMethod, validateNeedOTP } from './twoFactorService';

interface NewMethodRequest {
  method: MethodType;
  number?: string;
  successNavigation: 'Create2faConfirmCode' | 'Create2faGeneratorQr' | 'Create2faZeltoGeneratorBackup';
}

const CONFLICT = '0005';
const UNAUTHORIZED = '0008';
const REFUSED_OTP_ERRORS = ['2fa_create_otp_error', '2fa_create_jwt_token_error'];
/** The kinds of second factor that are tied to this device. */
const DEVICE_METHODS: readonly MethodType[] = [MethodTypes.APP, MethodTypes.PUSH];

function isOtpRefused(failure: unknown): boolean {
  if (!(failure instanceof ServiceResponse) || failure.code !== CONFLICT) return false;
  const [error] = Array.isArray(failure.data) ? failure.data : [];
  return REFUSED_OTP_ERRORS.includes(error?.code);
}

/**
 * Whether the request failed because the customer has logged out or the session has ended. The lock screen tells
 * the customer so, and no other message may cover it.
 */
const isSessionOver = async (failure: unknown) =>
  failure instanceof ServiceResponse &&
  (failure.data instanceof Aborted ||
    (failure.code === UNAUTHORIZED && (await SessionManager.getInstance().isOver())));

/**
 * Creates the second factor and opens the next screen, unless the customer has left meanwhile. Returns false only
 * if the back end refuses `otp`.
 */
async function createMethod(
  { successNavigation, ...request }: NewMethodRequest,
  hasLeft: () => boolean,
  otp?: string,
): Promise<boolean> {
  // After a code was entered, its screen is replaced, so that the customer can't go back to a used code.
  const openScreen = otp ? navigationService.replace : navigationService.navigate;
  try {
    const deviceFields = DEVICE_METHODS.includes(request.method) ? await getDeviceFields() : undefined;
    const method = await create2faMethod({ ...deviceFields, ...request, name: 'backup', otp });
    if (hasLeft()) return true;
    openScreen(successNavigation, { method: { ...method, method: request.method } });
  } catch (error) {
    if (await isSessionOver(error)) return true;
    if (otp && isOtpRefused(error)) return false;
    if (!hasLeft()) openScreen('Create2faError', { error, method: request.method });
  }
  return true;
}

/**
 * Adds a second factor. If the back end requires it, the customer must first enter a code of an existing
 * second factor. Returns false, after a message to the customer, if it is unknown whether a code is needed.
 */
export async function confirmCreate(request: NewMethodRequest): Promise<boolean> {
  const actionType = OtpActionType.CREATE_2FA;
  const screen = getRouteKeyBelowLock(isLockOrCodeScreen);
  const hasLeft = () => getRouteKeyBelowLock(isLockOrCodeScreen) !== screen;
  let needsCode: boolean;
  try {
    const response = await validateNeedOTP({ action: actionType, method: request.method });
    needsCode = response.data.needotp;
  } catch (error) {
    if (!(await isSessionOver(error))) showToast(i18n.t('error_handler_title'));
    return false;
  }

  if (hasLeft()) return true;
  if (needsCode) {
    const handleAction = (otp: string) => createMethod(request, hasLeft, otp);
    navigationService.push('OtpActionValidatonList', { actionType, handleAction });
  } else await createMethod(request, hasLeft);
  return true;
}
