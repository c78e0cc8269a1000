import type { DetectFaces } from './faces.types';
import { openOnce } from './openOnce';

/** Indexes of facial landmarks: the two ends of the jaw, beside the ears, and the tip of the nose. */
const LEFT_JAW = 0;
const RIGHT_JAW = 16;
const NOSE_TIP = 30;
/** Distance of the tip of the nose from the line between the ears, as a multiple of half the face's width. */
const NOSE_DEPTH = 1.3;

const openDetector = openOnce(async () => {
  const detector = await import('./faceDetector.web');
  await detector.loadModels();
  return detector;
});

/**
 * Estimates how far the head is turned, in degrees: the further it is turned, the further the tip of the nose
 * is from the middle of the face.
 */
function estimateYawAngle(landmarks: { x: number }[]): number {
  const getX = (index: number) => landmarks[index]?.x ?? 0;
  const middle = (getX(LEFT_JAW) + getX(RIGHT_JAW)) / 2;
  const halfWidth = Math.max(1, (getX(RIGHT_JAW) - getX(LEFT_JAW)) / 2);
  const noseOffset = (middle - getX(NOSE_TIP)) / halfWidth;
  const radians = Math.atan(noseOffset / NOSE_DEPTH);
  return (radians * 180) / Math.PI;
}

export const detectFaces: DetectFaces<HTMLCanvasElement> = async (image) => {
  const { detectAllFaces, TinyFaceDetectorOptions } = await openDetector();
  const options = new TinyFaceDetectorOptions({ inputSize: 224, scoreThreshold: 0.4 });
  const usesTinyModel = true;
  const faces = await detectAllFaces(image, options).withFaceLandmarks(usesTinyModel).withFaceExpressions();
  return faces.map(({ landmarks, expressions }) => ({
    yawAngle: estimateYawAngle(landmarks.positions),
    smilingProbability: expressions.happy,
  }));
};
