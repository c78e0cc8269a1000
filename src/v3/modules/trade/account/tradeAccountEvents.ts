import { logEvent } from '@/app/shared/analytics';
import { actionEvent, viewEvent } from '@/app/shared/analyticsEvents';

/** The `step` of the analytics events below. */
const SEGMENT_EVENT_KEY_STEP = 'zelto_trade';

type Params = Record<string, unknown>;

export const trackTrade = (name: string, params?: Params): void =>
  logEvent(actionEvent(name, { step: SEGMENT_EVENT_KEY_STEP, ...params }));

export const trackTradeView = (name: string, params?: Params): void =>
  logEvent(viewEvent(name, { step: SEGMENT_EVENT_KEY_STEP, ...params }));
