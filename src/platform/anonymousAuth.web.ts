import type { AnonymousAuth } from './anonymousAuth.types';

/** Does nothing: the sandbox's services need no account. */
export const anonymousAuth: AnonymousAuth = {
  signIn: async () => undefined,
  signOut: async () => undefined,
};
