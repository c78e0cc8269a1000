import type { leaveFieldsOf as Contract } from './leaveFieldsOf';

export const leaveFieldsOf: typeof Contract = (view) => {
  const field = document.activeElement;
  if (field instanceof HTMLElement && view instanceof HTMLElement && view.contains(field)) field.blur();
};
