export const keychainConstants = {
  SET_GENERATOR: 'SET_GENERATOR',
  RESET: 'RESET_KEYCHAIN',
  SET_ERROR: 'SET_KEYCHAIN_ERROR',
} as const;
