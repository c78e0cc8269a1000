import { Loader } from '@zelto/norvela';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { Image, type ImageSourcePropType, StyleSheet, Vibration, View } from 'react-native';
import { pushAlert } from '@/app/shared/pushAlert';
import { useHideFromRecording } from '@/app/shared/useHideFromRecording';
import { validationLeftImg, validationRightImg, validationSmileImg } from '@/assets/bitmaps/validation';
import { CameraShape } from '@/components/capture/CameraShape';
import { PortraitCamera } from '@/components/capture/PortraitCamera';
import { livenessMoves } from '@/lib/core/liveness';
import type { CameraInstance } from '@/platform/camera.types';
import type { Face } from '@/platform/faces.types';
import { isCameraSimulated } from '@/platform/simulatedCamera';
import { ding } from '../../services/ding';
import type { LivenessCheckStep, StepProps } from '../../services/wizardTypes';

const movementImages: Readonly<Record<string, ImageSourcePropType>> = {
  [livenessMoves.RIGHT]: validationRightImg,
  [livenessMoves.LEFT]: validationLeftImg,
  [livenessMoves.SMILE]: validationSmileImg,
};

const VIBRATION_MS = 1_000;
const PHOTO_OPTIONS = { base64: true, quality: 0.2 };
/** An emulator's camera shows no face, so the step is skipped after this time. */
const SIMULATION_MS = 2_000;

/** Checks for a live person: the customer makes three movements, and the camera takes a photo of each. */
export function LifeProofMovements({
  t,
  navigation,
  validation,
  updateValidation,
  uploadPhoto,
  onPressNext,
  movements = [],
  validateMovement = () => false,
}: StepProps & LivenessCheckStep) {
  const camera = useRef<CameraInstance>(null);
  const [index, setIndex] = useState(0);
  /** A ref instead of state, because the camera reports faces faster than the component renders. */
  const isCapturing = useRef(false);
  const [phase, setPhase] = useState<'watching' | 'photographing' | 'sending'>('watching');

  useHideFromRecording();
  const skip = useEffectEvent(() => onPressNext());
  useEffect(() => {
    if (!isCameraSimulated()) return;
    const timer = setTimeout(skip, SIMULATION_MS);
    return () => clearTimeout(timer);
  }, []);

  const movement = movements[index];
  const isBusy = phase !== 'watching' || !movement;

  /** Resolves to whether the photo has been taken and uploaded. */
  const takePhoto = async (movementNumber: number): Promise<boolean> => {
    setPhase('photographing');
    const photo = await camera.current?.takePictureAsync(PHOTO_OPTIONS).catch(() => undefined);
    setPhase('sending');
    if (!photo) {
      pushAlert(t('error'));
      return false;
    }
    const photoKey = `life_proof_${movementNumber}`;
    const savedRecord = await uploadPhoto(photo, photoKey);
    if (!savedRecord) return false;
    updateValidation({ stepsCompleted: [...new Set([...validation.stepsCompleted, photoKey])] });
    return true;
  };
  const handleFacesDetected = async ({ faces }: { faces: Face[] }) => {
    if (isCapturing.current || !movement) return;
    const [face, ...otherFaces] = faces;
    if (!face || otherFaces.length > 0) return;
    if (!validateMovement(movement, face)) return;

    isCapturing.current = true;
    ding();
    Vibration.vibrate(VIBRATION_MS);
    const movementNumber = index + 1;
    setIndex(movementNumber);
    const isUploaded = await takePhoto(movementNumber);
    isCapturing.current = false;
    setPhase('watching');
    // If the photo couldn't be taken or uploaded, the customer repeats the same movement.
    if (!isUploaded) setIndex(index);
    else if (movementNumber === movements.length) onPressNext();
  };

  return (
    <PortraitCamera
      t={t}
      navigation={navigation}
      innerRef={(instance) => {
        camera.current = instance;
      }}
      shape={CameraShape}
      shapeProps={{ progress: (100 * index) / movements.length }}
      style={styles.camera}
      lightMode
      title={t('selfie')}
      description={isBusy ? t('loading') : t(movement)}
      icon={
        isBusy ? (
          <View style={styles.icon}>
            <Loader width={40} height={40} />
          </View>
        ) : (
          <Image source={movementImages[movement]} alt="" resizeMode="contain" style={styles.icon} />
        )
      }
      sentence={phase === 'photographing' ? t('dont_move_taking_picture') : undefined}
      loading={phase === 'sending'}
      // Off while busy, because face detection needs all of a phone's processing power.
      onFacesDetected={isBusy ? undefined : handleFacesDetected}
    />
  );
}

const styles = StyleSheet.create({
  /** No border, because the rings of `CameraShape` already frame the camera. */
  camera: { borderWidth: 0 },
  icon: { width: 48, height: 48 },
});
