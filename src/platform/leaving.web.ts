import type * as Contract from './leaving';

let isAsking = true;

const ask = (event: Event) => isAsking && event.preventDefault();

/** The browser has words of its own for the question. */
export const askBeforeLeaving: typeof Contract.askBeforeLeaving = () => {
  addEventListener('beforeunload', ask);
  return () => removeEventListener('beforeunload', ask);
};

export const stopAsking: typeof Contract.stopAsking = () => {
  isAsking = false;
};
