import {
  validatePasswordDigit,
  validatePasswordLength,
  validatePasswordUppercase,
} from '@/lib/core/formValidators';

/** A validator returns the given message if the password breaks the rule. */
const RULES = [
  { titleKey: 'one_number', validate: validatePasswordDigit },
  { titleKey: 'one_mayus', validate: validatePasswordUppercase },
  { titleKey: 'eight_characters', validate: validatePasswordLength },
];

/** Returns the rules for a new password, and whether this password meets each of them. */
export const checkPassword = (password: string): { titleKey: string; isMet: boolean }[] =>
  RULES.map(({ titleKey, validate }) => ({ titleKey, isMet: !validate(password, titleKey) }));

export const isValidPassword = (password: string): boolean =>
  checkPassword(password).every(({ isMet }) => isMet);
