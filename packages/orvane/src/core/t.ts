import { getI18n } from 'react-i18next';

/** A text outside of components, in the language of this moment. Components take `useTranslation`. */
export const t = (key: string, values: Record<string, string> = {}): string => getI18n().t(key, values);
