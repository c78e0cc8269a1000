import { Platform } from 'react-native';

/** Movements that the liveness check asks for. */
export const livenessMoves = { RIGHT: 'right', LEFT: 'left', SMILE: 'smile' } as const;

/** A face as the face detector reports it. */
export interface DetectedFace {
  /** In degrees. A turn to the right is negative on Android and positive everywhere else. */
  yawAngle: number;
  /** 0 to 1. */
  smilingProbability: number;
}

const MIN_TURN_DEGREES = 25;
const MIN_SMILING_PROBABILITY = 0.9;

/** Whether the face makes the movement that the liveness check asks for. */
export function validateMovement(direction: string, face: DetectedFace): boolean {
  const degreesToRight = Platform.OS === 'android' ? -face.yawAngle : face.yawAngle;
  if (direction === livenessMoves.RIGHT) return degreesToRight > MIN_TURN_DEGREES;
  if (direction === livenessMoves.LEFT) return degreesToRight < -MIN_TURN_DEGREES;
  return direction === livenessMoves.SMILE && face.smilingProbability > MIN_SMILING_PROBABILITY;
}
