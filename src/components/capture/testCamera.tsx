import { useImperativeHandle } from 'react';
import { View } from 'react-native';
import type { CameraInstance, CameraProps } from '@/platform/camera.types';

/** Mock of the device's camera. Tests call the callbacks in `props` as the camera would. */
export const testCamera = {
  props: undefined as CameraProps | undefined,
  takePictureAsync: jest.fn(async () => ({ uri: 'file:///photo.jpg', width: 3000, height: 4000 })),
  recordAsync: jest.fn(async () => ({ uri: 'file:///film.mp4' })),
  stopRecording: jest.fn(),
  pausePreview: jest.fn(),
  resumePreview: jest.fn(),
};

export function Camera(props: CameraProps) {
  testCamera.props = props;
  useImperativeHandle(props.ref, (): CameraInstance => testCamera, []);
  return <View testID="camera" />;
}
