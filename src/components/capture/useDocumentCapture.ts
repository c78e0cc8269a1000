import { useEffect, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useDispatch } from 'react-redux';
import { pushAlert } from '@/app/shared/pushAlert';
import type { CameraInstance, CameraStatus, Photo } from '@/platform/camera.types';
import { cropPhoto } from '@/platform/cameraCrop';
import { discardPhoto } from '@/platform/discardPhoto';
import { setAskingPermission } from '@/store/appActions';
import { documentArea } from './documentFrame';

interface DocumentCapture {
  setLoading: (isLoading: boolean) => void;
  onTakePicture: (photo: Photo) => unknown;
}

/** Takes a photo and crops it to the document. `width` and `height` stay those of the whole photo. */
async function photographDocument(camera: CameraInstance): Promise<Photo> {
  const { isSelected, ...photo } = await camera.takePictureAsync({ quality: 1 });
  camera.pausePreview();
  const area = isSelected ? { originX: 0, originY: 0, ...sizeOf(photo) } : documentArea(photo);
  const document = await cropPhoto(photo.uri, area);
  discardPhoto(photo.uri);
  return { ...photo, ...document };
}

const sizeOf = ({ width, height }: Photo) => ({ width, height });

export function useDocumentCapture({ setLoading, onTakePicture }: DocumentCapture) {
  const { t } = useTranslation();
  const dispatch = useDispatch();
  const camera = useRef<CameraInstance>(null);
  const isBusy = useRef(false);
  const [failure, setFailure] = useState<'FAILED' | 'NOT_AUTHORIZED'>();
  const isError = failure !== undefined;
  const [isReady, setReady] = useState(false);
  const [isPicking, setPicking] = useState(false);
  const [hasTorch, setHasLight] = useState(false);

  // The camera may ask the user for permission when it opens. The application then locks later than usual,
  // because the user hasn't left it.
  useEffect(() => {
    if (isError) return;
    dispatch(setAskingPermission(true));
    return () => {
      dispatch(setAskingPermission(false));
    };
  }, [dispatch, isError]);

  const followStatus = (status: CameraStatus, hasTorch = false) => {
    dispatch(setAskingPermission(false));
    setHasLight(hasTorch);
    setReady(status === 'READY');
    if (status === 'PICKING') setPicking(true);
    if (status === 'FAILED' || status === 'NOT_AUTHORIZED') setFailure(status);
  };

  const capture = async () => {
    const opened = camera.current;
    if (!opened || !isReady || isBusy.current) return;
    isBusy.current = true;
    setLoading(true);
    const photo = await photographDocument(opened).catch(() => undefined);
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
    capture,
    followStatus,
    isError,
    isRefused: failure === 'NOT_AUTHORIZED',
    isPicking,
    /** Without a camera, the user chooses a file instead. The shutter is hidden until a file is chosen. */
    hasShutter: isReady || !isPicking,
    hasTorch,
    tryAgain: () => setFailure(undefined),
  };
}
