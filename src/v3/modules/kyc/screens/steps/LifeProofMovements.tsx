import { Loader } from '@zelto/norvela';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { Image, type ImageSourcePropType, StyleSheet, Vibration, View } from 'react-native';
import { pushAlert } from '@/app/shared/pushAlert';
import { useHideFromRecording } from '@/app/shared/useHideFromRecording';
import { validationLeftImg, validationRightImg, validationSmileImg } from '@/assets/bitmaps/validation';
import { CameraShape } from '@/components/capture/CameraShape';
import { PortraitCamera } from '@/components/capture/PortraitCamera';
import { livenessMoves } from '@/lib/core/basics';
import type { CameraInstance } from '@/platform/camera.types';
import type { Face } from '@/platform/faces.types';
import { usesSimulatedCamera } from '@/platform/simulatedCamera';
import { ding } from '../../services/ding';
import type { LifeProofStep, StepProps } from '../../services/wizardTypes';

const pictures: Readonly<Record<string, ImageSourcePropType>> = {
  [livenessMoves.RIGHT]: validationRightImg,
  [livenessMoves.LEFT]: validationLeftImg,
  [livenessMoves.SMILE]: validationSmileImg,
};

const VIBRATION = 1_000;
const PHOTO = { base64: true, quality: 0.2 };
/** In milliseconds. An emulator's camera shows no face, so the step is skipped after this time. */
const SIMULATION = 2_000;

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
}: StepProps & LifeProofStep) {
  const camera = useRef<CameraInstance>(null);
  const [index, setIndex] = useState(0);
  /** A ref instead of state, because the camera reports faces faster than the component renders. */
  const isCapturing = useRef(false);
  const [phase, setPhase] = useState<'watching' | 'photographing' | 'sending'>('watching');

  useHideFromRecording();
  const skip = useEffectEvent(() => onPressNext());
  useEffect(() => {
    if (!usesSimulatedCamera()) return;
    const timer = setTimeout(skip, SIMULATION);
    return () => clearTimeout(timer);
  }, []);

  const photograph = async (movementNumber: number): Promise<boolean> => {
    setPhase('photographing');
    const photo = await camera.current?.takePictureAsync(PHOTO).catch(() => undefined);
    setPhase('sending');
    if (!photo) pushAlert(t('error'));
    const key = `life_proof_${movementNumber}`;
    if (!photo || !(await uploadPhoto(photo, key))) return false;
    updateValidation({ stepsCompleted: [...new Set([...validation.stepsCompleted, key])] });
    return true;
  };
  const watch = async ({ faces }: { faces: Face[] }) => {
    const [face, ...others] = faces;
    const movement = movements[index];
    if (isCapturing.current || !movement || !face || others.length > 0) return;
    if (!validateMovement(movement, face)) return;

    isCapturing.current = true;
    ding();
    Vibration.vibrate(VIBRATION);
    const movementNumber = index + 1;
    setIndex(movementNumber);
    const isSaved = await photograph(movementNumber);
    isCapturing.current = false;
    setPhase('watching');
    // If the photo couldn't be taken or uploaded, the customer repeats the same movement.
    if (!isSaved) setIndex(index);
    else if (movementNumber === movements.length) onPressNext();
  };

  const movement = movements[index];
  const isBusy = phase !== 'watching' || !movement;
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
          <Image source={pictures[movement]} alt="" resizeMode="contain" style={styles.icon} />
        )
      }
      sentence={phase === 'photographing' ? t('dont_move_taking_picture') : undefined}
      loading={phase === 'sending'}
      // Off while busy, because face detection needs all of a phone's processing power.
      onFacesDetected={isBusy ? undefined : watch}
    />
  );
}

const styles = StyleSheet.create({
  /** No border, because the rings of `CameraShape` already frame the camera. */
  camera: { borderWidth: 0 },
  icon: { width: 48, height: 48 },
});
