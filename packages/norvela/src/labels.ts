import { useSyncExternalStore } from 'react';

/** What a screen reader says about controls that show no text of their own. */
const labelsByLanguage = {
  en: {
    close: 'Close',
    clear: 'Clear',
    paste: 'Paste',
    hideAmounts: 'Hide amounts',
    showAmounts: 'Show amounts',
    hidePassword: 'Hide password',
    showPassword: 'Show password',
    loading: 'Loading',
  },
  es: {
    close: 'Cerrar',
    clear: 'Borrar',
    paste: 'Pegar',
    hideAmounts: 'Ocultar saldos',
    showAmounts: 'Mostrar saldos',
    hidePassword: 'Ocultar contraseña',
    showPassword: 'Mostrar contraseña',
    loading: 'Cargando',
  },
  pt: {
    close: 'Fechar',
    clear: 'Limpar',
    paste: 'Colar',
    hideAmounts: 'Ocultar valores',
    showAmounts: 'Mostrar valores',
    hidePassword: 'Ocultar senha',
    showPassword: 'Mostrar senha',
    loading: 'Carregando',
  },
};

type Labels = (typeof labelsByLanguage)['en'];

let currentLabels: Labels = labelsByLanguage.en;
const listeners = new Set<() => void>();

/** Sets the language of these labels, such as "es". Unknown languages fall back to English. */
export function setLabelLanguage(language: string): void {
  currentLabels = labelsByLanguage[language as keyof typeof labelsByLanguage] ?? labelsByLanguage.en;
  for (const listener of listeners) listener();
}

function subscribe(listener: () => void) {
  listeners.add(listener);
  return () => {
    listeners.delete(listener);
  };
}

/** Returns a function that returns the label of this name in the current language. */
export function useLabel(): (name: keyof Labels) => string {
  const labels = useSyncExternalStore(subscribe, () => currentLabels);
  return (name) => labels[name];
}
