import type { askBeforeLeaving as Contract } from './leaving';

const ask = (event: Event) => event.preventDefault();

/** The browser has words of its own for the question. */
export const askBeforeLeaving: typeof Contract = () => {
  addEventListener('beforeunload', ask);
  return () => removeEventListener('beforeunload', ask);
};
