/** An account without a name, at the service that the remote configuration and its relatives belong to. */
export interface AnonymousAuth {
  signIn(): Promise<void>;
  signOut(): Promise<void>;
}
