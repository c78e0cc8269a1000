import type * as Contract from './leaving';

/** The text of the question is the browser's own. */
export const enableLeavePrompt: typeof Contract.enableLeavePrompt = () => {
  // Each call adds its own listener, so that the end of one call doesn't remove the question for the others.
  const handleBeforeUnload = (event: Event) => event.preventDefault();
  addEventListener('beforeunload', handleBeforeUnload);
  return () => removeEventListener('beforeunload', handleBeforeUnload);
};
