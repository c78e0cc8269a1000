import { useEffect, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { pushAlert } from '@/app/shared/pushAlert';
import type { CameraInstance, CameraStatus, Photo } from '@/platform/camera.types';
import { cropPhoto } from '@/platform/cameraCrop';
import { discardPhoto } from '@/platform/discardPhoto';
import { setAskingPermission } from '@/store/appActions';
import { useAppDispatch } from '@/store/useAppDispatch';
import { getDocumentArea } from './documentFrame';

interface DocumentCapture {
  setLoading: (isLoading: boolean) => void;
  onTakePicture: (photo: Photo) => unknown;
}

/** Takes a photo and crops it to the document. `width` and `height` stay those of the whole photo. */
async function photographDocument(camera: CameraInstance): Promise<Photo> {
  const { isFromFile, ...photo } = await camera.takePictureAsync({ quality: 1 });
  camera.pausePreview();
  const wholePhoto = { originX: 0, originY: 0, width: photo.width, height: photo.height };
  // The document in a selected file isn't aligned with the window on the screen.
  const cropArea = isFromFile ? wholePhoto : getDocumentArea(photo);
  const croppedPhoto = await cropPhoto(photo.uri, cropArea);
  discardPhoto(photo.uri);
  return { ...photo, ...croppedPhoto };
}

/** Camera of the screen `Landscape`: its state, and a function that takes a photo of a document. */
export function useDocumentCapture({ setLoading, onTakePicture }: DocumentCapture) {
  const { t } = useTranslation();
  const dispatch = useAppDispatch();
  const camera = useRef<CameraInstance>(null);
  const isBusy = useRef(false);
  const [failure, setFailure] = useState<'FAILED' | 'NOT_AUTHORIZED'>();
  const [isReady, setReady] = useState(false);
  const [isPicking, setPicking] = useState(false);
  const [hasTorch, setHasTorch] = useState(false);
  const isError = failure !== undefined;

  // The camera may ask the user for permission when it opens. The application then locks later than usual,
  // because the user hasn't left it.
  useEffect(() => {
    if (isError) return;
    dispatch(setAskingPermission(true));
    return () => {
      dispatch(setAskingPermission(false));
    };
  }, [dispatch, isError]);

  const handleStatus = (status: CameraStatus, isTorchAvailable = false) => {
    dispatch(setAskingPermission(false));
    setHasTorch(isTorchAvailable);
    setReady(status === 'READY');
    if (status === 'PICKING') setPicking(true);
    if (status === 'FAILED' || status === 'NOT_AUTHORIZED') setFailure(status);
  };

  const takePhoto = async () => {
    const openCamera = camera.current;
    if (!openCamera || !isReady || isBusy.current) return;
    isBusy.current = true;
    setLoading(true);
    const photo = await photographDocument(openCamera).catch(() => undefined);
    try {
      if (photo) await onTakePicture(photo);
      else pushAlert(t('error'));
    } catch {
      // The caller has already shown the error. Another photo can be taken.
    }
    setLoading(false);
    isBusy.current = false;
    camera.current?.resumePreview();
  };

  return {
    camera,
    takePhoto,
    handleStatus,
    isError,
    isRefused: failure === 'NOT_AUTHORIZED',
    isPicking,
    /** Without a camera, the user chooses a file instead. The shutter is hidden until a file is chosen. */
    hasShutter: isReady || !isPicking,
    hasTorch,
    retry: () => setFailure(undefined),
  };
}
