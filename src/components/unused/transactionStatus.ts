import type { ImageSourcePropType } from 'react-native';
import { IconsStatusAlert, IconsStatusError, IconsStatusSuccess } from '@/assets/bitmaps/transfers';
import { i18n } from '@/i18n/i18n';
import { getOutcome, type MovementStage } from '@/money/transactions/resultModel';
import { transactionStatuses } from '@/store/constants/transactionStates';

type Status = string | null | undefined;

const IMAGES: Readonly<Record<MovementStage, ImageSourcePropType>> = {
  completed: IconsStatusSuccess,
  failed: IconsStatusError,
  underWay: IconsStatusAlert,
};
const MESSAGES: Readonly<Record<MovementStage, string>> = {
  completed: 'ready_you_sent',
  failed: 'send_crypto_message_status_cancel',
  underWay: 'send_crypto_message_status_pending',
};

export const getStatusImage = (status: Status): ImageSourcePropType => IMAGES[getOutcome(status)];

export function getStatusMessage(status: Status, ticker?: string): string {
  const isKnown = Object.values<unknown>(transactionStatuses).includes(status?.toUpperCase());
  const stage = isKnown ? getOutcome(status) : 'failed';
  return i18n.t(MESSAGES[stage], { ticker });
}
