let forget: () => unknown = () => undefined;

/** Called once at start-up, with the function that removes the user from this device. */
export function connectSignOff(forgetUser: () => unknown): void {
  forget = forgetUser;
}

/** Ends the session for good. It doesn't lead to another screen. */
export const signOff = (): void => {
  forget();
};
