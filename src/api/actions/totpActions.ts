import { totpConstants } from '@/store/constants/totpConstants';
import type { AppAction } from '@/store/slice';

export const resetTOTP = (): AppAction => ({ type: totpConstants.RESET_TOTP });
