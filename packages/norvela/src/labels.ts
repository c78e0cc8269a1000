import { useSyncExternalStore } from 'react';

/** What a screen reader says about controls that show no text of their own. */
const words = {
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

type Labels = (typeof words)['en'];

let spoken: Labels = words.en;
const listeners = new Set<() => void>();

/** Sets the language of these labels, such as "es". Unknown languages fall back to English. */
export function setLabelLanguage(language: string): void {
  spoken = words[language as keyof typeof words] ?? words.en;
  for (const listener of listeners) listener();
}

function subscribe(listener: () => void) {
  listeners.add(listener);
  return () => {
    listeners.delete(listener);
  };
}

export function useLabel(): (name: keyof Labels) => string {
  const current = useSyncExternalStore(subscribe, () => spoken);
  return (name) => current[name];
}
