import { RNMLKitFaceDetector } from '@infinitered/react-native-mlkit-face-detection';
import type { DetectFaces } from './faces.types';
import { openOnce } from './openOnce';

const openDetector = openOnce(async () => {
  // Otherwise the constructor would initialise the detector too, with its default options.
  const shouldDeferInitialization = true;
  const detector = new RNMLKitFaceDetector(undefined, shouldDeferInitialization);
  await detector.initialize({
    performanceMode: 'accurate',
    landmarkMode: true,
    classificationMode: true,
  });
  return detector;
});

export const detectFaces: DetectFaces<string> = async (uri) => {
  const detector = await openDetector();
  const result = await detector.detectFaces(uri);
  if (!result) throw new Error('The faces on the picture could not be read.');
  return result.faces.map(({ headEulerAngleY, smilingProbability }) => ({
    yawAngle: headEulerAngleY ?? 0,
    smilingProbability: smilingProbability ?? 0,
  }));
};
