import { File } from 'expo-file-system';

/** Photos of documents and faces don't stay behind among the device's temporary files. */
export function discardPhoto(uri: string): void {
  try {
    const file = new File(uri);
    if (file.exists) file.delete();
  } catch {
    // The photo of an emulator was never a file.
  }
}
