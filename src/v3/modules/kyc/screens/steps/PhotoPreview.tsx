import { type Theme, useThemeAwareObject } from '@zelto/norvela';
import { Image } from 'expo-image';
import { useEffect } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { logEvent } from '@/app/shared/analytics';
import { ValidationStepLayout } from '../../components/ValidationStepLayout';
import { VALIDATION_EVENTS, withParams } from '../../services/events';
import type { PhotoStep, StepProps } from '../../services/wizardTypes';

const {
  VIEW_KYC_PERSONAL_ADDRESS_VALIDATION,
  SELECT_KYC_PERSONAL_ADDRESS_VALIDATION_CONTINUE,
  SELECT_KYC_PERSONAL_ADDRESS_VALIDATION_RETRY,
} = VALIDATION_EVENTS.PHOTO_PREVIEW;

const TALL_WINDOW_HEIGHT = 720;

/** Step that shows a photo as the identity service received it, for the customer to accept or take again. */
export function PhotoPreview({
  t,
  account,
  validation,
  onPressNext,
  onPressBack,
  updateValidation,
  title = '',
  photoKey = '',
}: StepProps & PhotoStep) {
  const styles = useThemeAwareObject(createStyles);
  const { width, height } = useWindowDimensions();
  const { country } = account.data;
  const photo = validation.data?.[photoKey];
  const frameLayout = {
    width: 0.7 * width,
    height: 0.5 * height,
    marginTop: height > TALL_WINDOW_HEIGHT ? 20 : 0,
  };

  useEffect(() => {
    logEvent(withParams(VIEW_KYC_PERSONAL_ADDRESS_VALIDATION, { country }));
  }, [country]);

  const handleAccept = () => {
    logEvent(withParams(SELECT_KYC_PERSONAL_ADDRESS_VALIDATION_CONTINUE, { country }));
    // Remembers the accepted photo, so that a customer who comes back isn't asked about it again.
    updateValidation({ stepsCompleted: [...new Set([...validation.stepsCompleted, photoKey])] });
    onPressNext();
  };
  const handleRetake = () => {
    logEvent(withParams(SELECT_KYC_PERSONAL_ADDRESS_VALIDATION_RETRY, { country }));
    onPressBack();
  };
  return (
    <ValidationStepLayout
      title={t(title)}
      buttonTitle={t('continue')}
      onPressNext={handleAccept}
      outlineButtonTitle={t('take_photo_again')}
      outlineButtonPress={handleRetake}
    >
      <View style={[styles.frame, frameLayout]}>
        {typeof photo === 'string' && (
          <Image
            source={{ uri: photo }}
            accessibilityLabel={t(title)}
            // Never cropped, because the customer is asked whether the whole document is in the photo.
            contentFit="contain"
            // Photos of documents and faces must not stay on the device, not even in the image cache.
            cachePolicy="none"
            style={styles.photo}
          />
        )}
      </View>
    </ValidationStepLayout>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    frame: {
      alignSelf: 'center',
      padding: 13,
      borderWidth: 2,
      borderRadius: 40,
      borderColor: theme.stroke.primary,
    },
    photo: { flex: 1, borderRadius: 32, backgroundColor: theme.bg.neutralLightest },
  });
