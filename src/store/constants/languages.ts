/** Plain-storage key of the chosen language, which outlives a logout. */
export const LANGUAGE_KEY = 'LANGUAGE_KEY';

export const languages = {
  DEFAULT_LANG: 'es',
  LNG_ES: 'es',
  LNG_EN: 'en',
  LNG_PT: 'pt',
} as const;
