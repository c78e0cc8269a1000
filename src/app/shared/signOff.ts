let forget: () => unknown = () => undefined;

/** Start-up hands in what makes this device forget whoever is signed in. */
export function connectSignOff(forgetUser: () => unknown): void {
  forget = forgetUser;
}

/** Ends the session for good. It doesn't lead to another screen. */
export const signOff = (): void => {
  forget();
};
