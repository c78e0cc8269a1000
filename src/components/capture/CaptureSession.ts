import type { AppStateStatus } from 'react-native';
import { EventsManager } from '@/app/shared/analyticsNamedEvents';
import { pushAlert } from '@/app/shared/pushAlert';
import type {
  CameraInstance,
  CameraStatus,
  Photo,
  PhotoSettings,
  ScannedBarcode,
  Video,
} from '@/platform/camera.types';
import { discardPhoto } from '@/platform/discardPhoto';
import type { Face } from '@/platform/faces.types';
import { recordingPermissions } from '@/platform/recordingPermissions';
import { isCameraSimulated } from '@/platform/simulatedCamera';
import { emulatorFixtures } from '@/store/constants/capture';
import { requestMicrophone } from './requestCameraAndMicrophone';

/** Used on an emulator, which has no camera. */
const SIMULATED_PHOTO: Photo = {
  uri: 'data://path/for/fake/image/image.png',
  base64: emulatorFixtures.MOCK_BASE64_IMAGE,
  width: 640,
  height: 400,
};
const SIMULATED_BARCODE: ScannedBarcode = { type: 'PDF417', data: emulatorFixtures.MOCK_ID };
const SIMULATED_SCAN_DELAY_MS = 2000;

const PHOTO_SETTINGS: PhotoSettings = { base64: true, quality: 0.2 };
/** From the start of the preview to the start of a recording. */
const RECORDING_DELAY_MS = 500;
const DEFAULT_VIDEO_SECONDS = 10;
/** How long a scanned code waits for its photo. */
const PHOTO_TIMEOUT_MS = 3000;

export interface CaptureProps {
  t: (key: string) => string;
  /** Whether codes are read, one at a time. */
  scan?: boolean;
  /** The caller is busy: codes and the shutter are ignored. */
  loading?: boolean;
  /** Called without a photo if the camera couldn't take one. */
  onBarCodeRead?: (barcode: ScannedBarcode, photo?: Photo) => void;
  onFacesDetected?: (event: { faces: Face[] }) => void;
  /** Called without a photo if the camera couldn't take one. */
  onTakePicture?: (photo?: Photo) => void;
  takePictureOptions?: PhotoSettings;
  /** Starts recording by itself once the preview has started. */
  video?: boolean;
  /** The recording is stopped one second after this time. */
  videoSeconds?: number;
  /** Called without a video if the recording failed. */
  onTakeVideo?: (video?: Video) => void;
  onRecording?: () => void;
  onReady?: () => void;
}

export interface SessionProps extends CaptureProps {
  /** Shows hints for a good photo when the camera opens. */
  showAlerts?: boolean;
  setShutterDisabled?: (isDisabled: boolean) => void;
  /**
   * Receives true while a system prompt may be open. The application then looks inactive, although the
   * customer hasn't left it.
   */
  setAskingPermission: (isAsking: boolean) => void;
  /** Receives true while the recording waits for the permission to use the microphone. */
  setMicrophoneRefused?: (isRefused: boolean) => void;
}

const isInBackground = (state: AppStateStatus) => state === 'inactive' || state === 'background';

/** Connects a camera with the screen that shows it, from opening to closing: codes, photos and recordings. */
export class CaptureSession {
  readonly isEmulator = isCameraSimulated();
  private camera: CameraInstance | null = null;
  private isOpen = false;
  private isReady = false;
  private isTakingPhoto = false;
  private isRecording = false;
  private isWaitingForMicrophone = false;
  private appState: AppStateStatus = 'active';
  private readonly timers = new Set<ReturnType<typeof setTimeout>>();
  private props: SessionProps;

  constructor(props: SessionProps) {
    this.props = props;
  }

  /**
   * Stores the newest props. A photo or recording can take longer than one render, and its result must go to
   * the newest callbacks.
   */
  update(props: SessionProps) {
    this.props = props;
  }

  open() {
    this.isOpen = true;
    const { t, scan, showAlerts, setAskingPermission } = this.props;
    setAskingPermission(true);
    if (showAlerts) pushAlert(t('photo_indications'), 'ALERT_TYPE_WARNING');
    if (this.isEmulator && scan) {
      this.schedule(
        () => this.props.onBarCodeRead?.(SIMULATED_BARCODE, SIMULATED_PHOTO),
        SIMULATED_SCAN_DELAY_MS,
      );
    }
  }

  close() {
    this.isOpen = false;
    for (const timer of this.timers) clearTimeout(timer);
    this.props.setAskingPermission(false);
  }

  use(camera: CameraInstance | null) {
    this.camera = camera;
  }

  handleStatus(status: CameraStatus) {
    // The camera has a status only after the permission prompt was closed.
    this.props.setAskingPermission(false);
    if (status !== 'READY' || this.isReady) return;
    this.isReady = true;
    this.props.onReady?.();
    if (this.props.video) this.schedule(() => this.record(), RECORDING_DELAY_MS);
  }

  handleAppStateChange(state: AppStateStatus) {
    // This ends the recording. Android returns what there is of it as if it were complete.
    if (state === 'background') this.isRecording = false;
    if (isInBackground(state)) this.camera?.pausePreview();
    else if (isInBackground(this.appState)) this.camera?.resumePreview();
    this.appState = state;
    if (state === 'active' && this.isWaitingForMicrophone) this.recordIfMicrophoneAllowed();
  }

  async handleBarcode(barcode: ScannedBarcode) {
    if (!this.isReady || this.isTakingPhoto || this.props.loading) return;
    if (barcode.type === 'QR') EventsManager.getEvents()?.qrScanEvent();
    // If the phone is short of memory, taking the photo may fail or never end. The code is then passed on
    // without a photo, which a payment by code doesn't need.
    const photoTimeout = new Promise<undefined>((resolve) =>
      this.schedule(() => resolve(undefined), PHOTO_TIMEOUT_MS),
    );
    const photo = await Promise.race([this.takePhoto(), photoTimeout]);
    if (this.isOpen) this.props.onBarCodeRead?.(barcode, photo);
  }

  handleFaces(faces: Face[]) {
    if (this.isReady) this.props.onFacesDetected?.({ faces });
  }

  handleFacesError() {
    pushAlert(this.props.t('face_detection_error'), 'ALERT_TYPE_ERROR');
  }

  async handleShutterPress() {
    const { loading, setShutterDisabled } = this.props;
    if (!this.isReady || this.isTakingPhoto || loading) return;
    setShutterDisabled?.(true);
    const photo = this.isEmulator ? SIMULATED_PHOTO : await this.takePhoto();
    setShutterDisabled?.(false);
    if (this.isOpen) this.props.onTakePicture?.(photo);
  }

  startRecording() {
    const { onRecording, videoSeconds = DEFAULT_VIDEO_SECONDS } = this.props;
    onRecording?.();
    this.schedule(() => this.camera?.stopRecording(), (videoSeconds + 1) * 1000);
  }

  private async takePhoto(): Promise<Photo | undefined> {
    this.isTakingPhoto = true;
    try {
      return await this.camera?.takePictureAsync({ ...PHOTO_SETTINGS, ...this.props.takePictureOptions });
    } catch {
      return undefined;
    } finally {
      this.isTakingPhoto = false;
    }
  }

  private async record() {
    const isMicrophoneAllowed = await requestMicrophone(this.props.t, this.props.setAskingPermission);
    if (!isMicrophoneAllowed) {
      this.setWaitingForMicrophone(true);
      return;
    }
    if (this.isRecording || !this.isOpen) return;
    this.isRecording = true;
    const { videoSeconds = DEFAULT_VIDEO_SECONDS } = this.props;
    if (this.isEmulator) {
      this.schedule(() => this.props.onTakeVideo?.({ uri: '' }), videoSeconds * 1000);
      return;
    }
    const video = await this.camera?.recordAsync().catch(() => undefined);
    const isComplete = this.isRecording;
    this.isRecording = false;
    if (video && !isComplete) discardPhoto(video.uri);
    if (this.isOpen) this.props.onTakeVideo?.(isComplete ? video : undefined);
  }

  private setWaitingForMicrophone(isWaiting: boolean) {
    this.isWaitingForMicrophone = isWaiting;
    if (this.isOpen) this.props.setMicrophoneRefused?.(isWaiting);
  }

  /** The customer may meanwhile have allowed the microphone in the system settings. */
  private async recordIfMicrophoneAllowed() {
    const isMicrophoneAllowed = await recordingPermissions.hasMicrophonePermission();
    if (!isMicrophoneAllowed || !this.isWaitingForMicrophone || !this.isOpen) return;
    this.setWaitingForMicrophone(false);
    await this.record();
  }

  private schedule(action: () => void, delay: number) {
    this.timers.add(setTimeout(action, delay));
  }
}
