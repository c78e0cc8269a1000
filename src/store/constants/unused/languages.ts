import type { Translate } from '@/lib/core/host';
import { languages } from '../languages';

/** Returns the name of a language and its flag. The settings have `LanguageSelector.tsx`. */
export function PROPS_BY_LANG(languageTag: string, t: Translate): { flag: string; text: string } | undefined {
  switch (languageTag.split('-')[0]) {
    case languages.LNG_ES:
      return { flag: 'es', text: t('spanish') };
    case languages.LNG_EN:
      return { flag: 'gb', text: t('english') };
    case languages.LNG_PT:
      return { flag: 'BR', text: t('portuguese') };
    default:
      return undefined;
  }
}
