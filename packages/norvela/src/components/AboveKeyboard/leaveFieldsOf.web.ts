import type { leaveFieldsOf as Contract } from './leaveFieldsOf';

export const leaveFieldsOf: typeof Contract = (place) => {
  const field = document.activeElement;
  if (field instanceof HTMLElement && place instanceof HTMLElement && place.contains(field)) field.blur();
};
