import { useSyncExternalStore } from 'react';
import { navigationRef } from '@/app/shared/navigation';
import { isLockDue, onAbsenceChange } from './absence';

/** The unlock, and the set-up of the PIN that a first login begins with. */
const PIN_ROUTES: readonly string[] = ['LoginPIN', 'LoginPINModal', 'Pin'];
