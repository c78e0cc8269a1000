/**
 * No slice handles this action: the application only reads the code generator that an earlier version stored,
 * and never changes it.
 */
export const totpConstants = {
  RESET_TOTP: 'RESET_TOTP',
} as const;
