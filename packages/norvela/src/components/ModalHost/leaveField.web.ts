/** A browser has no such keyboard, and gives the focus back to the field after the dialog. */
export const leaveField = (): void => undefined;
