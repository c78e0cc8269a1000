import type { ComponentType, Ref } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import type { Face } from './faces.types';

export interface Photo {
  uri: string;
  /** The JPEG file in Base64, when it was asked for. */
  base64?: string;
  width: number;
  height: number;
  /** The user has chosen a file in place of a camera: nothing was framed. */
  isChosen?: boolean;
}

export interface PhotoSettings {
  /** 0 to 1. */
  quality?: number;
  base64?: boolean;
}

export interface Video {
  uri: string;
}

export interface BarcodeRead {
  type: 'PDF417' | 'QR';
  /** The decoded text. */
  data: string;
}

export interface CameraInstance {
  takePictureAsync(settings?: PhotoSettings): Promise<Photo>;
  /** Settles when the recording has been stopped. */
  recordAsync(): Promise<Video>;
  stopRecording(): void;
  pausePreview(): void;
  resumePreview(): void;
}

/**
 * `READY`: it shows what it sees. `NOT_AUTHORIZED`: the user doesn't allow it. `FAILED`: it cannot be opened.
 * `PICKING`: there is none, and it offers to choose a file instead.
 */
export type CameraStatus = 'READY' | 'NOT_AUTHORIZED' | 'FAILED' | 'PICKING';

export interface CameraProps {
  ref?: Ref<CameraInstance>;
  facing: 'front' | 'back';
  /** A light that stays on. */
  torch?: boolean;
  /** A camera for recordings takes no photos. */
  video?: boolean;
  lowVideoQuality?: boolean;
  /** Two fingers zoom. */
  zoomable?: boolean;
  /** On the button that offers to choose a file where there is no camera. */
  pickText: string;
  /** Under that button, when it was the user who has refused the camera. */
  refusedText?: string;
  /** In the same place, when the chosen file could not be shown. */
  unreadableText?: string;
  /** With the picture comes whether the camera has a light. */
  onStatus: (status: CameraStatus, hasLight?: boolean) => void;
  onRecordingStart?: () => void;
  /** Codes are looked for only when somebody wants them, and so are faces. */
  onBarcode?: (read: BarcodeRead) => void;
  onFaces?: (faces: Face[]) => void;
  onFacesError?: () => void;
  style?: StyleProp<ViewStyle>;
}

export type CameraComponent = ComponentType<CameraProps>;
