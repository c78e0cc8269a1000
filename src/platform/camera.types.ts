import type { ComponentType, Ref } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import type { Face } from './faces.types';

export interface Photo {
  uri: string;
  /** The JPEG file in Base64, if requested. */
  base64?: string;
  width: number;
  height: number;
  /**
   * True if the user chose a file instead of taking a photo. The document in it isn't aligned with the frame
   * on the screen.
   */
  isFromFile?: boolean;
}

export interface PhotoSettings {
  /** 0 to 1. */
  quality?: number;
  base64?: boolean;
}

export interface Video {
  uri: string;
}

export interface ScannedBarcode {
  type: 'PDF417' | 'QR';
  /** The decoded text. */
  data: string;
}

export interface CameraInstance {
  takePictureAsync(settings?: PhotoSettings): Promise<Photo>;
  /** Resolves with the video once the recording has been stopped. */
  recordAsync(): Promise<Video>;
  stopRecording(): void;
  pausePreview(): void;
  resumePreview(): void;
}

/**
 * `READY`: the preview is shown. `NOT_AUTHORIZED`: the user has refused the permission. `FAILED`: the camera
 * can't be opened. `PICKING`: a browser without a usable camera offers to choose a file instead.
 */
export type CameraStatus = 'READY' | 'NOT_AUTHORIZED' | 'FAILED' | 'PICKING';

export interface CameraProps {
  ref?: Ref<CameraInstance>;
  facing: 'front' | 'back';
  /** Whether the camera's light is on. */
  torch?: boolean;
  /** Opens the camera for recordings instead of photos. */
  video?: boolean;
  lowVideoQuality?: boolean;
  /** Whether a pinch zooms. */
  zoomable?: boolean;
  /** In browsers: label of the button that offers to choose a file if there is no camera. */
  pickText: string;
  /** Notice under the file button if the user has refused the camera. */
  refusedText?: string;
  /** Notice under the file button if the chosen file can't be shown. */
  unreadableText?: string;
  /** `hasTorch` comes with `READY` and says whether the camera has a light. */
  onStatus: (status: CameraStatus, hasTorch?: boolean) => void;
  onRecordingStart?: () => void;
  /** Codes and faces are looked for only if `onBarcode` or `onFaces` is given. */
  onBarcode?: (barcode: ScannedBarcode) => void;
  onFaces?: (faces: Face[]) => void;
  onFacesError?: () => void;
  style?: StyleProp<ViewStyle>;
}

export type CameraComponent = ComponentType<CameraProps>;
