import { requireNativeModule } from 'expo';
import type { DetectFaces } from './faces.types';

/** The native module in `modules/faces/`. */
interface FacesModule {
  /** `yaw`: radians, positive to the person's own left. `smile`: 0 or 1. */
  read(uri: string): Promise<{ yaw: number; smile: number }[]>;
}

export const detectFaces: DetectFaces<string> = async (uri) => {
  const faces = await requireNativeModule<FacesModule>('Faces').read(uri);
  return faces.map(({ yaw, smile }) => ({ yawAngle: (-yaw * 180) / Math.PI, smilingProbability: smile }));
};
