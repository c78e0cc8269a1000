import { createAudioPlayer, setAudioModeAsync } from 'expo-audio';

/** A short sound of the application's own, heard even where the phone is set to silent. */
export function loadSound(source: number) {
  const player = createAudioPlayer(source);
  const mode = setAudioModeAsync({ playsInSilentMode: true }).catch(() => undefined);
  return {
    /** From its beginning. `volume`: 0 to 1. */
    async play(volume: number): Promise<void> {
      try {
        await mode;
        player.volume = volume;
        await player.seekTo(0);
        player.play();
      } catch {
        // A browser plays nothing before the first press. The screen shows the same thing.
      }
    },
  };
}
