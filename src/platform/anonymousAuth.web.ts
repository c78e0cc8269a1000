import type { AnonymousAuth } from './anonymousAuth.types';

/** The sandbox's services take everybody. */
export const anonymousAuth: AnonymousAuth = {
  signIn: async () => undefined,
  signOut: async () => undefined,
};
