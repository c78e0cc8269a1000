import type { blurFieldsIn as Contract } from './blurFieldsIn';

export const blurFieldsIn: typeof Contract = (view) => {
  const field = document.activeElement;
  if (field instanceof HTMLElement && view instanceof HTMLElement && view.contains(field)) field.blur();
};
