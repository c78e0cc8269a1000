/** A local file to be sent as one part of a form. */
interface FormFile {
  /** Address that the picker or the camera has returned. */
  uri: string;
  /** The name that the receiver sees. */
  name: string;
  /** "video/mp4" */
  type: string;
}

export type AppendFile = (form: FormData, field: string, file: FormFile) => Promise<void>;
