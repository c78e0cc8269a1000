import type { ReadFaces } from './faces.types';
import { openOnce } from './openOnce';

/** Indexes of landmarks of a face: the two ends of the jaw, beside the ears, and the tip of the nose. */
const LEFT_JAW = 0;
const RIGHT_JAW = 16;
const NOSE_TIP = 30;
/** Distance of the tip of the nose from the line between the ears, as a multiple of half the face's width. */
const NOSE_REACH = 1.3;

/** Folder of the face detector's models, which are served with the application. */
const MODELS = '/faces';

const openReader = openOnce(async () => {
  const reader = await import('@vladmandic/face-api');
  await Promise.all([
    reader.nets.tinyFaceDetector.loadFromUri(MODELS),
    reader.nets.faceLandmark68TinyNet.loadFromUri(MODELS),
    reader.nets.faceExpressionNet.loadFromUri(MODELS),
  ]);
  return reader;
});

/**
 * Estimates the angle in degrees: the further the head is turned, the further the tip of the nose is from the
 * middle of the face.
 */
function yawOf(points: { x: number }[]): number {
  const [left = 0, right = 0, nose = 0] = [LEFT_JAW, RIGHT_JAW, NOSE_TIP].map((index) => points[index]?.x);
  const middle = (left + right) / 2;
  const halfWidth = Math.max(1, (right - left) / 2);
  return (Math.atan((middle - nose) / halfWidth / NOSE_REACH) * 180) / Math.PI;
}

export const readFaces: ReadFaces<HTMLCanvasElement> = async (picture) => {
  const { detectAllFaces, TinyFaceDetectorOptions } = await openReader();
  const options = new TinyFaceDetectorOptions({ inputSize: 224, scoreThreshold: 0.4 });
  const found = await detectAllFaces(picture, options).withFaceLandmarks(true).withFaceExpressions();
  return found.map(({ landmarks, expressions }) => ({
    yawAngle: yawOf(landmarks.positions),
    smilingProbability: expressions.happy,
  }));
};
