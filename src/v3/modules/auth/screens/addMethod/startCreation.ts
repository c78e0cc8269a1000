import { navigationService } from '@/app/shared/navigation';
import { push } from '@/platform/push';
import { confirmCreate } from '../../services/secondFactor/confirmCreate';
import { deviceFields } from '../../services/secondFactor/deviceFields';
import type { MethodType } from '../../services/secondFactor/methodTypes';

/** The first step of a new second factor, after the user has read what it is. */
export async function startCreation(kind: MethodType): Promise<void> {
  switch (kind) {
    case 'sms':
      navigationService.navigate('Create2faSmsInputNumber');
      break;
    case 'generator':
      await confirmCreate({ method: kind, successNavigation: 'Create2faGeneratorQr' });
      break;
    case 'app':
      await confirmCreate({
        ...(await deviceFields()),
        method: kind,
        successNavigation: 'Create2faZeltoGeneratorBackup',
      });
      break;
    case 'push':
      // Without the permission no code would ever arrive. Some devices don't ask.
      if ((await push.askPermission()) === false) return;
      await confirmCreate({
        ...(await deviceFields()),
        method: kind,
        successNavigation: 'Create2faConfirmCode',
      });
  }
}
