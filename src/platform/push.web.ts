import { settings } from '@/settings';
import { getInstallationId } from './installationId';
import type { Push, PushListeners, PushMessage } from './push.types';

interface Delivery {
  messages: PushMessage[];
  /** Value of `from` in the next request. */
  next: number;
}

/** Until the next try when the sandbox can't be reached. */
const RETRY_DELAY_MS = 5_000;
const BAR_DURATION_MS = 10_000;

const BAR_STYLE = `
  position: fixed; z-index: 2147483647; top: 12px; left: 12px; right: 12px; max-width: 420px; margin: 0 auto;
  padding: 14px 16px; border: 0; border-radius: 16px; text-align: left; font: 15px/22px Lato-Regular, system-ui;
  color-scheme: light dark; background: Canvas; color: CanvasText; box-shadow: 0 8px 32px #0005; cursor: pointer;
`;

let listeners: PushListeners | undefined;

/**
 * Passes on messages as long as the page is open. This is long polling: the sandbox responds once there are
 * new messages.
 */
async function pollMessages(token: string): Promise<void> {
  let nextIndex: number | undefined;
  for (;;) {
    try {
      const query = nextIndex === undefined ? '' : `?from=${nextIndex}`;
      const response = await fetch(`${settings.sandbox}/push/${token}/${query}`);
      const delivery: Delivery = await response.json();
      nextIndex = delivery.next;
      for (const message of delivery.messages) listeners?.onMessage(message);
    } catch {
      await new Promise((resolve) => setTimeout(resolve, RETRY_DELAY_MS));
    }
  }
}

/**
 * Receives from the sandbox what a customer's phone would receive, and shows it in a bar at the top of the
 * page instead of a notification.
 */
export const push: Push = {
  listenInBackground: async () => undefined,
  requestPermission: async () => undefined,
  getToken: getInstallationId,
  listen: async (newListeners) => {
    const isFirstCall = !listeners;
    listeners = newListeners;
    if (isFirstCall) pollMessages(await getInstallationId());
  },
  getInitialMessage: async () => undefined,
  display: async (message) => {
    if (!message.notification) return;
    const { title = '', body = '' } = message.notification;
    const bar = document.createElement('button');
    bar.style.cssText = BAR_STYLE;
    bar.append(Object.assign(document.createElement('strong'), { textContent: title }));
    if (body) bar.append(Object.assign(document.createElement('div'), { textContent: body }));
    bar.onclick = () => {
      bar.remove();
      listeners?.onOpened(message);
    };
    document.body.append(bar);
    setTimeout(() => bar.remove(), BAR_DURATION_MS);
  },
  // The bars disappear by themselves.
  clear: async () => undefined,
};
