/** Anonymous sign-in to the service that also provides the remote configuration and mobile analytics. */
export interface AnonymousAuth {
  signIn(): Promise<void>;
  signOut(): Promise<void>;
}
