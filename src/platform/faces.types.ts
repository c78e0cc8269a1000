export interface Face {
  /**
   * How far the head is turned, in degrees; 0 means that it faces the camera. A turn to the person's own
   * right is negative on Android and positive everywhere else.
   */
  yawAngle: number;
  /** 0 to 1. */
  smilingProbability: number;
}

/** Finds the faces in a picture, which must not be mirrored. */
export type ReadFaces<Picture> = (picture: Picture) => Promise<Face[]>;
