import { type RNMLKitFace, RNMLKitFaceDetector } from '@infinitered/react-native-mlkit-face-detection';
import { Platform } from 'react-native';
import type { Face, ReadFaces } from './faces.types';

const detector = new RNMLKitFaceDetector(undefined, true);
let starting: Promise<void> | undefined;

/** The detector counts an angle as positive when the face looks to the picture's right, the person's own left. */
function toFace({ headEulerAngleY, smilingProbability }: RNMLKitFace): Face {
  const angle = headEulerAngleY ?? 0;
  return {
    yawAngle: Platform.OS === 'android' ? angle : -angle,
    smilingProbability: smilingProbability ?? 0,
  };
}

export const readFaces: ReadFaces<string> = async (uri) => {
  starting ??= detector.initialize({
    performanceMode: 'accurate',
    landmarkMode: true,
    classificationMode: true,
  });
  await starting;
  const result = await detector.detectFaces(uri);
  if (!result) throw new Error('The faces on the picture could not be read.');
  return result.faces.map(toFace);
};
