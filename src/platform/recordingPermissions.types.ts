/** Texts of the dialog that explains why a permission is needed, on systems that allow one. */
interface Reason {
  title: string;
  message: string;
  buttonPositive: string;
  buttonNegative: string;
}

/** Permissions to record a video. The system stops asking after a refusal or two. */
export interface VideoPermissions {
  requestCamera: () => Promise<unknown>;
  /** Asks for the microphone and resolves with whether it is allowed. */
  requestMicrophone: (reason: Reason) => Promise<boolean>;
  /** Whether the microphone is allowed, without asking the user. */
  hasMicrophonePermission: () => Promise<boolean>;
}
