import { useEffect } from 'react';
import { logEvent } from '@/app/shared/analytics';
import { Landscape } from '@/components/capture/Landscape';
import type { Photo } from '@/platform/camera.types';
import { VALIDATION_EVENTS, withParams } from '../../services/events';
import { getByteCount } from '../../services/photos';
import type { PhotoStep, StepProps } from '../../services/wizardTypes';

const { VIEW_KYC_PERSONAL_ADDRESS_CAMERA, SELECT_KYC_PERSONAL_ADDRESS_CAMERA } =
  VALIDATION_EVENTS.ADDRESS_PROOF;

/** Photographs one side of a document, or a proof of the address. */
export function DocumentCamera({
  t,
  account,
  loading,
  setLoading,
  onPressBack,
  onPressNext,
  uploadPhoto,
  title = '',
  fileName = '',
}: StepProps & PhotoStep) {
  const { country } = account.data;
  useEffect(() => {
    logEvent(withParams(VIEW_KYC_PERSONAL_ADDRESS_CAMERA, { country }));
  }, [country]);

  const handleTakePicture = async (photo: Photo) => {
    const photoWithSize = { ...photo, path: photo.uri, size: getByteCount(photo.base64) };
    const savedRecord = await uploadPhoto(photoWithSize, fileName);
    if (!savedRecord) return;
    logEvent(withParams(SELECT_KYC_PERSONAL_ADDRESS_CAMERA, { country }));
    onPressNext();
  };
  return (
    <Landscape
      title={t(title)}
      alert={t('validation_camera_alert')}
      loading={loading}
      setLoading={setLoading}
      onPressBack={onPressBack}
      onTakePicture={handleTakePicture}
    />
  );
}
