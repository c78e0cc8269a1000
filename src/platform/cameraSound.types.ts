interface SoundQuestion {
  title: string;
  message: string;
  buttonPositive: string;
  buttonNegative: string;
}

/** Whether a film may have sound. `onPrompt` tells when the system's question comes up and when it has gone. */
export type AskForSound = (question: SoundQuestion, onPrompt: (isUp: boolean) => void) => Promise<boolean>;
