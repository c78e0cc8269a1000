import type * as Contract from './leaving';

let isAsking = true;

/** The browser has words of its own for the question. */
export const askBeforeLeaving: typeof Contract.askBeforeLeaving = () => {
  // A listener of its own: whatever ends first leaves the question of the others.
  const ask = (event: Event) => isAsking && event.preventDefault();
  addEventListener('beforeunload', ask);
  return () => removeEventListener('beforeunload', ask);
};

export const stopAsking: typeof Contract.stopAsking = () => {
  isAsking = false;
};
