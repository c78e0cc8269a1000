/** What a screen reader says about controls that show no text of their own, in the language of the device. */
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
    hideAmounts: 'Ocultar importes',
    showAmounts: 'Mostrar importes',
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

const language = Intl.DateTimeFormat().resolvedOptions().locale.slice(0, 2);
const spoken = words[language as keyof typeof words] ?? words.en;

export const label = (name: keyof (typeof words)['en']) => spoken[name];
