import { File } from 'expo-file-system';

/** Deletes a photo, so that documents and faces don't stay among the device's temporary files. */
export function discardPhoto(uri: string): void {
  try {
    const file = new File(uri);
    if (file.exists) file.delete();
  } catch {
    // The simulated photo of an emulator isn't a file.
  }
}
