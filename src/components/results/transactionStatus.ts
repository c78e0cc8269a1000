import type { ImageSourcePropType } from 'react-native';
import { IconsStatusAlert, IconsStatusError, IconsStatusSuccess } from '@/assets/bitmaps/transfers';
import { i18n } from '@/i18n/i18n';
import { transactionStatuses as codes } from '@/store/constants/transactionStates';

const FAILED: readonly string[] = [
  codes.TXN_STATUS_ERROR,
  codes.TXN_STATUS_REJECTED,
  codes.TXN_STATUS_SUSPENDED,
  codes.TXN_STATUS_CANCEL,
  codes.TXN_STATUS_EXPIRED,
];
/** The money is on its way, or held: nobody should send it a second time. */
const UNDER_WAY: readonly string[] = [
  codes.TXN_STATUS_PENDING,
  codes.TXN_STATUS_PROCESSING,
  codes.TXN_STATUS_HOLD,
  codes.TXN_STATUS_WAITING,
  codes.TXN_STATUS_WAITING_RECEIPT,
  codes.TXN_STATUS_PARTIALLY_PAID,
];

type Status = string | null | undefined;

export type Outcome = 'completed' | 'failed' | 'underWay' | 'unknown';

export function getOutcome(status: Status): Outcome {
  const code = status?.toUpperCase() ?? '';
  if (code === codes.TXN_STATUS_COMPLETED) return 'completed';
  if (FAILED.includes(code)) return 'failed';
  return UNDER_WAY.includes(code) ? 'underWay' : 'unknown';
}

export function getStatusImage(status: Status): ImageSourcePropType {
  const outcome = getOutcome(status);
  if (outcome === 'completed') return IconsStatusSuccess;
  return outcome === 'failed' ? IconsStatusError : IconsStatusAlert;
}

export function getStatusMessage(status: Status, ticker?: string): string {
  const outcome = getOutcome(status);
  if (outcome === 'completed') return i18n.t('ready_you_sent', { ticker });
  return i18n.t(
    outcome === 'underWay' ? 'send_crypto_message_status_pending' : 'send_crypto_message_status_cancel',
  );
}
