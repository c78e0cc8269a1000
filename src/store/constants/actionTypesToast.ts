export const actionTypesToast = {
  SHOW_TOAST_NORVELA: 'SHOW_TOAST_NORVELA',
  HIDE_TOAST_NORVELA: 'HIDE_TOAST_NORVELA',
} as const;
