/** How the recorder hides what a screen shows. */
export enum UXCamOcclusionType {
  OccludeAllTextFields = 1,
  Overlay = 2,
  Blur = 3,
}

/** Name of the screens that `useHideFromRecording` hides, such as those with a face or a PIN keypad. */
export const HIDDEN_SCREEN = 'hidden_screen';

interface HidingRule {
  type: UXCamOcclusionType;
  /** Names of the screens to which the rule applies; all screens if absent. */
  screens?: readonly string[];
  /** Whether touches are hidden too. */
  hideGestures?: boolean;
}

/** Records the screens, to find out where customers get stuck. Does nothing without its key. */
export interface SessionRecording {
  start(hidingRules: readonly HidingRule[]): Promise<void>;
  startRecording(): void;
  /** Ends the recording and uploads it. */
  stopRecording(): void;
  /** Sets the name of the current screen, by which the recorder finds the hiding rules that apply. */
  setScreenName(name: string): void;
  /** Adds an action of the user to the recording, at the current time. */
  logEvent(name: string, params?: object): void;
}
