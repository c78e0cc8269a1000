import { getErrorMessage } from '@/api/outcome';
import type { ApiFailure } from '@/api/request/answer';

/** Creates the action for a code that wasn't sent, so that another one can be requested at once. */
export const createUnsentAction =
  <Type extends string>(type: Type, unsentTo: string) =>
  (failure: ApiFailure) => ({
    type,
    payload: { error: getErrorMessage(failure), unsentTo },
  });
