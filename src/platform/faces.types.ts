export interface Face {
  /**
   * How far the head is turned, in degrees; 0 means that it faces the camera. A turn to the person's own
   * right is negative on Android and positive everywhere else.
   */
  yawAngle: number;
  /** 0 to 1. */
  smilingProbability: number;
}

/** Detects the faces in an image, which must not be mirrored. */
export type DetectFaces<Image> = (image: Image) => Promise<Face[]>;
