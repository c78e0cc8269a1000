/** The notifications of the browser's version belong to its page, which needs nobody's leave. */
export const checkPermissionAndroid13 = async (): Promise<boolean | undefined> => undefined;
export const askForNotifications = async (): Promise<boolean> => true;
