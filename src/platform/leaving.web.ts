import type * as Contract from './leaving';

let isAsking = true;

/** The text of the question is the browser's own. */
export const askBeforeLeaving: typeof Contract.askBeforeLeaving = () => {
  // Each call adds its own listener, so that the end of one call doesn't remove the question for the others.
  const ask = (event: Event) => isAsking && event.preventDefault();
  addEventListener('beforeunload', ask);
  return () => removeEventListener('beforeunload', ask);
};

export const stopAsking: typeof Contract.stopAsking = () => {
  isAsking = false;
};
