export const totpConstants = {
  RESET_TOTP: 'RESET_TOTP',
} as const;
