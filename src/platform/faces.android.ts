import { RNMLKitFaceDetector } from '@infinitered/react-native-mlkit-face-detection';
import type { ReadFaces } from './faces.types';

const detector = new RNMLKitFaceDetector(undefined, true);
let starting: Promise<void> | undefined;

export const readFaces: ReadFaces<string> = async (uri) => {
  starting ??= detector.initialize({
    performanceMode: 'accurate',
    landmarkMode: true,
    classificationMode: true,
  });
  await starting;
  const result = await detector.detectFaces(uri);
  if (!result) throw new Error('The faces on the picture could not be read.');
  return result.faces.map(({ headEulerAngleY, smilingProbability }) => ({
    yawAngle: headEulerAngleY ?? 0,
    smilingProbability: smilingProbability ?? 0,
  }));
};
