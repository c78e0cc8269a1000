/** How the recorder hides what a screen shows. */
export enum UXCamOcclusionType {
  OccludeAllTextFields = 1,
  Overlay = 2,
  Blur = 3,
}

/** The name of every screen on which nothing may be seen: a document, a face, where a PIN is pressed. */
export const HIDDEN_SCREEN = 'hidden_screen';

interface HidingRule {
  type: UXCamOcclusionType;
  /** Names of the screen views it holds for; everywhere without them. */
  screens?: readonly string[];
  /** Leaves out where somebody has pressed, too. */
  hideGestures?: boolean;
}

/** Films the screens, so that others can see where people get stuck. Without its key nothing is filmed. */
export interface SessionRecording {
  start(hiding: readonly HidingRule[]): Promise<void>;
  startRecording(): void;
  /** Ends the recording and uploads it. */
  stopRecording(): void;
  /** What follows belongs to this screen: the hiding rules go by its name. */
  nameScreen(name: string): void;
  /** What the user did, at its moment of the film. */
  logEvent(name: string, params?: object): void;
}
