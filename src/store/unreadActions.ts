import type { addressConstants } from './constants/addressConstants';
import type { cardConstants } from './constants/cardConstants';
import type { opsConstants } from './constants/opsConstants';
import type { payConstants } from './constants/payConstants';
import type { tagConstants } from './constants/tagConstants';
import type { twoFactorConstants } from './constants/twoFactorConstants';
import type { validationConstants } from './constants/validationConstants';
import type { APP_INITIALIZED } from './sessionStart';

type ValueOf<Table> = Table extends unknown ? Table[keyof Table] : never;

/**
 * The types of the actions that can be dispatched although no slice reads them. Add the table of such a type
 * here.
 */
export type UnreadActionType =
  | typeof APP_INITIALIZED
  | ValueOf<
      | typeof addressConstants
      | typeof cardConstants
      | typeof opsConstants
      | typeof payConstants
      | typeof tagConstants
      | typeof twoFactorConstants
      | typeof validationConstants
    >;
