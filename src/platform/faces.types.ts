export interface Face {
  /**
   * How far the head is turned, in degrees; 0 looks into the camera. To the person's own right it is negative on
   * Android and positive everywhere else.
   */
  yawAngle: number;
  /** 0 to 1. */
  smilingProbability: number;
}

/** Finds the faces on a picture that isn't mirrored. */
export type ReadFaces<Picture> = (picture: Picture) => Promise<Face[]>;
