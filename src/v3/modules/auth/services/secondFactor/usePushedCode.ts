import { useRoute } from '@react-navigation/native';
import { useEffect, useEffectEvent } from 'react';
import { subscribeToEvent } from '@/app/shared/events';
import { getRouteKeyBelowLock } from '@/app/shared/navigation';

/**
 * Calls `onCode` with the code of a push message that arrives while the screen is open. Every message with a
 * code is emitted twice. The second event, marked as a retry, is for screens that open only after the first
 * event. `isRetry` selects the event that this screen uses: with both, the second one would overwrite what
 * the customer has typed in the meantime. A screen below another one ignores the code, because it isn't meant
 * for that screen.
 */
export function usePushedCode(onCode: (code: string) => void, { isRetry }: { isRetry: boolean }): void {
  const { key } = useRoute();
  const handleCode = useEffectEvent((code: string) => {
    const isOnTop = getRouteKeyBelowLock() === key;
    if (isOnTop) onCode(code);
  });

  useEffect(() => {
    const subscription = subscribeToEvent('Pushs', ({ retry, payload }) => {
      if (retry === isRetry && payload.token) handleCode(payload.token);
    });
    return () => {
      subscription.unsubscribe();
    };
  }, [isRetry]);
}
