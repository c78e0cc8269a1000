import { showToast } from '@/app/shared/toast';
import { i18n } from '@/i18n/i18n';
import { cleanInput } from '@/lib/core/strings';
import type { TwoFactorMethod } from '@/store/slices/login';
import { store } from '@/store/store';
import { getPendingCredentials, getSignedInCredentials } from '../credentials';
import { showToastIfUnavailable } from '../failureToasts';
import { totpService } from '../totpService';
import { getDeviceFields } from './deviceFields';
import { MethodTypes } from './methodTypes';
import { updateZeltoGenerator } from './twoFactorService';

/**
 * Restores the customer's code generator from its backup key and registers this device as its holder. Works
 * during a login too, with the credentials in place of the session. If it fails, the device keeps its
 * previous generator.
 */
export async function importGenerator(
  method: TwoFactorMethod,
  backupCode: string,
): Promise<'imported' | 'refused' | 'unavailable'> {
  const { login, keychain } = store.getState();
  try {
    const pendingCredentials = getPendingCredentials(login);
    const credentials = pendingCredentials ?? getSignedInCredentials(login);
    const generator = totpService.importGenerator(
      credentials?.username ?? '',
      method,
      cleanInput(backupCode),
    );
    const code = totpService.generateToken(generator);
    if (!credentials || !code.owner) throw new Error('The key makes no codes.');

    await updateZeltoGenerator(method.persistent_id, {
      ...(await getDeviceFields()),
      name: 'default',
      method: MethodTypes.APP,
      otp: code.token,
      ...(pendingCredentials ?? { username: null, password: null }),
    });
    totpService.confirmImportGenerator(generator);
    showToast(i18n.t('import_zelto_generator_ok'));
    return 'imported';
  } catch (failure) {
    totpService.restoreGenerator(keychain.generator);
    if (showToastIfUnavailable(failure)) return 'unavailable';
    showToast(i18n.t('import_zelto_generator_error'));
    return 'refused';
  }
}
