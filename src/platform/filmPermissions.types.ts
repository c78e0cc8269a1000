/** What the user is told where the system lets the application give its reason. */
interface Reason {
  title: string;
  message: string;
  buttonPositive: string;
  buttonNegative: string;
}

/** Leave to film. The system asks the user for each thing once, and then answers by itself. */
export interface FilmPermissions {
  askForCamera: () => Promise<unknown>;
  /** Whether a film may have sound. */
  askForSound: (reason: Reason) => Promise<boolean>;
  /** The same without a question. */
  hasSound: () => Promise<boolean>;
}
