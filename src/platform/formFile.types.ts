/** A file of the device as one part of a form. */
interface FormFile {
  /** Where the picker or the camera has put it. */
  uri: string;
  /** The name that the receiver sees. */
  name: string;
  /** "video/mp4" */
  type: string;
}

export type AppendFile = (form: FormData, field: string, file: FormFile) => Promise<void>;
