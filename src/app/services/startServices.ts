import { retryWithBackoff } from '@zelto/norvela';
import { connectApi } from '@/api/host';
import { connectAnalytics, segmentSetup } from '@/app/shared/analytics';
import {
  reloadAfterPayment,
  reloadScreenData,
  repeatRefusedRequests,
  startAutoRefresh,
} from '@/app/startup/startAutoRefresh';
import { openAnalytics } from '@/platform/analytics';
import { adjustSetup } from '@/platform/attribution';
import { push } from '@/platform/push';
import { pushCampaigns } from '@/platform/pushCampaigns';
import { checkPermissionAndroid13 } from '@/platform/pushPermission';
import { fetchConfig, getRemoteValue, getRemoteValueBoolean } from '@/platform/remoteConfiguration';
import { sessionRecording } from '@/platform/sessionRecording';
import { HIDDEN_SCREEN, UXCamOcclusionType } from '@/platform/sessionRecording.types';
import { requestTrackingPermission } from '@/platform/tracking';
import { store } from '@/store/store';
import { oneSignalSetup } from './campaigns';
import { ServicesManager } from './ServicesManager';
import { fetchForceUpdate } from './updates/versionCheck';

/** Screens that the session recorder must not record: documents, faces, codes, card numbers and PIN entry. */
const HIDDEN_SCREENS = [
  HIDDEN_SCREEN,
  'view_login_pin',
  'view_first_login_pin_insert_1',
  'view_first_login_pin_insert_2',
  'view_2fa_zeltogenerator_token',
  'view_2fa_zeltogenerator_backup',
  'view_2fa_generator_qr',
  'view_kyc_personal_address_camera',
  'view_kyc_personal_address_validation',
  // After the update page is dismissed, the recorder still uses its name, even for a PIN screen beneath.
  'view_update_app',
];

/** Identifies the customer by the same id in analytics and in marketing campaigns. */
function identify(userId: string, traits?: Record<string, unknown>): void {
  segmentSetup.identify(userId, traits);
  pushCampaigns.setExternalUserId(userId).catch(() => undefined);
}

/** Waits a moment: iOS ignores the request while the application is still starting. */
async function requestTrackingTransparency(): Promise<void> {
  await new Promise((resolve) => setTimeout(resolve, 500));
  await requestTrackingPermission();
}

/**
 * Starts the session recording if the remote configuration enables it. The newest values arrive later, so
 * those from the previous start are used.
 */
async function startSessionRecording(): Promise<void> {
  await fetchConfig();
  if (!getRemoteValueBoolean('uxcam_enabled')) return;
  await sessionRecording.start([
    // Hides the text fields of every screen, because a screen that the customer returns to isn't named again.
    { type: UXCamOcclusionType.OccludeAllTextFields },
    { type: UXCamOcclusionType.Overlay, screens: HIDDEN_SCREENS, hideGestures: true },
  ]);
}

/** Connects the handlers of push messages first, because a message without a handler would be lost. */
async function startModules(): Promise<void> {
  const { connectPushes } = await retryWithBackoff(() => import('@/app/pushes/pushHandlers'));
  connectPushes();
  ServicesManager.initialize();
}

const steps: readonly (() => Promise<unknown>)[] = [
  async () => connectAnalytics(await openAnalytics()),
  () => store.dispatch(fetchForceUpdate()),
  requestTrackingTransparency,
  checkPermissionAndroid13,
  startSessionRecording,
  oneSignalSetup,
  adjustSetup,
  startModules,
];

let stopAutoRefresh: (() => void) | undefined;

/** Starts all services. They don't wait for each other, and if one fails, the others still start. */
export function startServices(): void {
  connectApi({
    getEvents: ServicesManager.getEvents,
    identify,
    getRemoteValue,
    getPushToken: async () => ServicesManager.getToken(),
    requestNotificationPermission: push.requestPermission,
    onMoneyMoved: reloadAfterPayment,
    onPaymentRefused: reloadScreenData,
    onSessionRenewed: repeatRefusedRequests,
  });
  stopAutoRefresh = startAutoRefresh();
  ServicesManager.preinitialize();
  ServicesManager.getEvents()?.open_app();
  for (const step of steps) step().catch(() => undefined);
}

export function stopServices(): void {
  stopAutoRefresh?.();
  ServicesManager.destroy();
}
