let logOutAndForgetUser: () => unknown = () => undefined;

/**
 * Called once at start-up, with the function that logs the customer out and removes their data from this
 * device.
 */
export function connectSignOff(logOut: () => unknown): void {
  logOutAndForgetUser = logOut;
}

/** Logs the customer out and removes their data from this device. Doesn't open another screen. */
export const signOff = (): void => {
  logOutAndForgetUser();
};
