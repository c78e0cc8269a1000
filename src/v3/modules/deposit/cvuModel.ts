export const ALIAS_LENGTH = { min: 6, max: 20 };

export interface AliasChecks {
  sixToTwenty: boolean;
  noSpecialCharacters: boolean;
}

/** Checks an alias against each of its rules. */
export const validateAlias = (alias: string): AliasChecks => ({
  sixToTwenty: alias.length >= ALIAS_LENGTH.min && alias.length <= ALIAS_LENGTH.max,
  noSpecialCharacters: !/[^a-zA-Z0-9.-]/.test(alias),
});

const refusalKeys: Readonly<Record<string, string | undefined>> = {
  CVU_1001: 'edit_cvu_error_code_400_1001',
  CVU_1002: 'edit_cvu_error_code_400_1002',
  CVU_1003: 'edit_cvu_error_code_400_1003',
  CVU_1004: 'edit_cvu_error_code_400_1004',
  CVU_1005: 'edit_cvu_error_code_400_1005',
};

/**
 * Returns the translation key of the reason why the back end has refused an alias. Returns undefined if the
 * alias wasn't refused or there was no response.
 */
export function getAliasRefusalKey(status: number, error: unknown): string | undefined {
  if (status === 429) return 'settings_cvu_error_429';
  const isRefusal = status >= 400 && status < 500;
  if (!isRefusal) return undefined;
  const hasErrorCode = typeof error === 'object' && error !== null && 'error_code' in error;
  const errorCode = hasErrorCode ? String(error.error_code) : '';
  return refusalKeys[errorCode] ?? 'edit_cvu_error_code_400_1004';
}
