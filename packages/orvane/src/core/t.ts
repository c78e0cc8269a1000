import { getI18n } from 'react-i18next';

/** Returns a text in the current language, outside of components. Components use `useTranslation`. */
export const t = (key: string, values: Record<string, string> = {}): string => getI18n().t(key, values);
