import { navigationService } from '@/app/shared/navigation';
import { push } from '@/platform/push';
import { confirmCreate } from '../../services/secondFactor/confirmCreate';
import type { MethodType } from '../../services/secondFactor/methodTypes';

/** Starts adding a second factor of this kind, after the customer has read its introduction. */
export async function start2faSetup(kind: MethodType): Promise<void> {
  switch (kind) {
    case 'sms':
      navigationService.navigate('Create2faSmsInputNumber');
      break;
    case 'generator':
      await confirmCreate({ method: kind, successNavigation: 'Create2faGeneratorQr' });
      break;
    case 'app':
      await confirmCreate({ method: kind, successNavigation: 'Create2faZeltoGeneratorBackup' });
      break;
    case 'push':
      // Without permission for notifications no code would arrive. On devices that don't ask for permission
      // the result is undefined, and the setup continues.
      if ((await push.requestPermission()) === false) return;
      await confirmCreate({ method: kind, successNavigation: 'Create2faConfirmCode' });
      break;
  }
}
