import { createAudioPlayer, setAudioModeAsync } from 'expo-audio';

/** Loads a short sound of the application, which is heard even if the phone is set to silent. */
export function loadSound(source: number) {
  const player = createAudioPlayer(source);
  const audioMode = setAudioModeAsync({ playsInSilentMode: true }).catch(() => undefined);
  return {
    /** Plays the sound from its beginning. `volume`: 0 to 1. */
    async play(volume: number): Promise<void> {
      try {
        await audioMode;
        player.volume = volume;
        await player.seekTo(0);
        player.play();
      } catch {
        // Browsers block sound until the user's first press. The failure is ignored, because the screen shows
        // the same information.
      }
    },
  };
}
