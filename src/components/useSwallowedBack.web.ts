import { useFocusEffect } from '@react-navigation/native';
import { openDialog } from './openDialog.web';
import type { useSwallowedBack as Contract } from './useSwallowedBack';

/** A computer has no back key: Escape, which closes a dialog as that key does, leads back from a screen too. */
export const useSwallowedBack: typeof Contract = (onBack, isEnabled = true) => {
  useFocusEffect(() => {
    if (!isEnabled || !onBack) return undefined;
    const listen = ({ key, isComposing }: KeyboardEvent) => {
      if (key === 'Escape' && !isComposing && !openDialog()) onBack();
    };
    window.addEventListener('keydown', listen);
    return () => window.removeEventListener('keydown', listen);
  });
};
