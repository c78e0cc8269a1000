/** No slice handles this action: the code generator that an earlier version stored is only read. */
export const totpConstants = {
  RESET_TOTP: 'RESET_TOTP',
} as const;
