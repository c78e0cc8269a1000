import { useEffect, useRef, useState } from 'react';
import type { CameraStatus } from '@/platform/camera.types';
import { setAskingPermission } from '@/store/appActions';
import { useAppDispatch } from '@/store/useAppDispatch';

/** The navigation of the screen that shows the camera. */
export interface ScreenFocus {
  addListener(type: 'focus' | 'blur', listener: () => void): () => void;
}

/** State of `PortraitCamera` and `LandscapeCamera`. The camera closes while another screen covers it. */
export function useCameraBody(navigation?: ScreenFocus) {
  const dispatch = useAppDispatch();
  const [isHidden, setHidden] = useState(false);
  /** What the opened camera can do. */
  const [capabilities, setCapabilities] = useState({ hasTorch: false, hasShutter: true });
  const [isTorchOn, setTorchOn] = useState(false);
  const [isShutterBusy, setShutterBusy] = useState(false);
  const takePictureRef = useRef<() => void>(undefined);

  useEffect(() => {
    const subscriptions = [
      navigation?.addListener('blur', () => setHidden(true)),
      navigation?.addListener('focus', () => setHidden(false)),
    ];
    return () => {
      for (const unsubscribe of subscriptions) unsubscribe?.();
    };
  }, [navigation]);

  return {
    isHidden,
    ...capabilities,
    isTorchOn,
    toggleTorch: () => setTorchOn(!isTorchOn),
    isShutterBusy,
    pressShutter: () => takePictureRef.current?.(),
    core: {
      setAskingPermission: (isAsking: boolean) => dispatch(setAskingPermission(isAsking)),
      onStatus: (status: CameraStatus, hasTorch = false) =>
        setCapabilities({ hasTorch, hasShutter: status !== 'PICKING' }),
      setShutterDisabled: setShutterBusy,
      fnTakePicture: (takePicture: () => void) => {
        takePictureRef.current = takePicture;
      },
    },
  };
}
