import { useNavigation } from '@react-navigation/native';
import { NorvelaButton, TextView } from '@zelto/norvela';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Image, StyleSheet, View } from 'react-native';
import { CameraScanner } from '@/components/capture/CameraScanner';
import { Landscape } from '@/components/capture/Landscape';
import { PortraitCamera } from '@/components/capture/PortraitCamera';
import { StepsProgressHeader } from '@/components/capture/StepsProgressHeader';
import type { Photo } from '@/platform/camera.types';
import type { Face } from '@/platform/faces.types';
import { Page, Section } from './Page';

/** Shows the photo or text that the camera has returned. */
function Result({ photo, text, onAgain }: { photo?: Photo; text: string; onAgain: () => void }) {
  return (
    <Page>
      <StepsProgressHeader onPressBack={onAgain} onPressExit={onAgain} actualStep={1} totalSteps={5} />
      <Section title="Result">
        {photo && (
          <Image
            source={{ uri: photo.uri }}
            resizeMode="contain"
            alt=""
            style={styles.photo}
            testID="photo"
          />
        )}
        <TextView fontSize="BodyM" nativeProps={{ testID: 'result' }}>
          {text}
        </TextView>
      </Section>
      <NorvelaButton buttonType="PRIMARY" text="Again" onPress={onAgain} />
    </Page>
  );
}

export function DocumentPage() {
  const navigation = useNavigation();
  const { t } = useTranslation();
  const [isLoading, setLoading] = useState(false);
  const [photo, setPhoto] = useState<Photo>();
  if (photo) {
    return (
      <Result photo={photo} text={`${photo.width} × ${photo.height}`} onAgain={() => setPhoto(undefined)} />
    );
  }
  return (
    <Landscape
      title={t('validation_camera_dni_front_title')}
      alert={t('validation_camera_alert')}
      loading={isLoading}
      setLoading={setLoading}
      onTakePicture={setPhoto}
      onPressBack={() => navigation.goBack()}
    />
  );
}

export function ScannerPage() {
  const navigation = useNavigation();
  const { t } = useTranslation();
  const [scannedCode, setScannedCode] = useState<{ text: string; photo?: Photo }>();
  if (scannedCode)
    return (
      <Result photo={scannedCode.photo} text={scannedCode.text} onAgain={() => setScannedCode(undefined)} />
    );
  return (
    <CameraScanner
      t={t}
      title="Scan your document"
      description="Hold the code on the back into the frame"
      onPressBack={() => navigation.goBack()}
      onBarCodeRead={(text, photo) => setScannedCode({ text, photo })}
    />
  );
}

export function FacePage() {
  const navigation = useNavigation();
  const { t } = useTranslation();
  const [faces, setFaces] = useState<readonly Face[]>([]);
  const faceTexts = faces.map(
    ({ yawAngle, smilingProbability }) =>
      `${Math.round(yawAngle)}° ${Math.round(100 * smilingProbability)} %`,
  );
  return (
    <View style={styles.screen}>
      <PortraitCamera
        t={t}
        button
        title="Selfie"
        description={faceTexts.join(', ') || 'Look into the camera'}
        onFacesDetected={(event) => setFaces(event.faces)}
        onTakePicture={() => navigation.goBack()}
      />
    </View>
  );
}

export function FilmPage() {
  const navigation = useNavigation();
  const { t } = useTranslation();
  const [uri, setUri] = useState<string>();
  if (uri !== undefined) return <Result text={uri || 'No film'} onAgain={() => navigation.goBack()} />;
  return (
    <View style={styles.screen}>
      <PortraitCamera
        t={t}
        video
        isLowVideoQuality
        videoSeconds={2}
        title="Read the sentence aloud"
        description="Hold your document beside your face"
        sentence="The blue house stands by the river"
        onTakeVideo={(video) => setUri(video?.uri ?? '')}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  photo: { width: '100%', height: 260 },
});
