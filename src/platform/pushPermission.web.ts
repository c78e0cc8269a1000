/** In the browser notifications are drawn within the page, which needs no permission. */
export const checkPermissionAndroid13 = async (): Promise<boolean | undefined> => undefined;
export const requestNotificationPermission = async (): Promise<boolean> => true;
