import {
  validatePasswordDigit,
  validatePasswordLength,
  validatePasswordUppercase,
} from '@/lib/core/validators';

const RULES = [
  { titleKey: 'one_number', check: validatePasswordDigit },
  { titleKey: 'one_mayus', check: validatePasswordUppercase },
  { titleKey: 'eight_characters', check: validatePasswordLength },
];

/** Returns the rules for a new password, and whether this password meets each of them. */
export const checkPassword = (password: string): { titleKey: string; isMet: boolean }[] =>
  RULES.map(({ titleKey, check }) => ({ titleKey, isMet: !check(password, titleKey) }));

export const isValidPassword = (password: string): boolean =>
  checkPassword(password).every(({ isMet }) => isMet);
