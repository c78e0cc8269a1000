import { RNMLKitFaceDetector } from '@infinitered/react-native-mlkit-face-detection';
import type { ReadFaces } from './faces.types';
import { openOnce } from './openOnce';

const openDetector = openOnce(async () => {
  const detector = new RNMLKitFaceDetector(undefined, true);
  await detector.initialize({
    performanceMode: 'accurate',
    landmarkMode: true,
    classificationMode: true,
  });
  return detector;
});

export const readFaces: ReadFaces<string> = async (uri) => {
  const result = await (await openDetector()).detectFaces(uri);
  if (!result) throw new Error('The faces on the picture could not be read.');
  return result.faces.map(({ headEulerAngleY, smilingProbability }) => ({
    yawAngle: headEulerAngleY ?? 0,
    smilingProbability: smilingProbability ?? 0,
  }));
};
