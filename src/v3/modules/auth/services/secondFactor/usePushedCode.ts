import { useRoute } from '@react-navigation/native';
import { useEffect, useEffectEvent } from 'react';
import { subscribeToEvent } from '@/app/shared/events';
import { openRouteKey } from '@/app/shared/navigation';

/**
 * Passes on the code of a push message that arrives while the screen is open. Every message with a code is
 * emitted twice, the second time as a retry, for screens that open only after the first. `asRetry` tells
 * which of the two a screen uses, so that what the customer types in between stays. A screen that lies under
 * another one ignores the code, because it is meant for something else.
 */
export function usePushedCode(onCode: (code: string) => void, asRetry: boolean): void {
  const { key } = useRoute();
  const take = useEffectEvent((code: string) => {
    if (openRouteKey() === key) onCode(code);
  });
  useEffect(() => {
    const subscription = subscribeToEvent('Pushs', ({ retry, payload }) => {
      if (retry === asRetry && payload.token) take(payload.token);
    });
    return () => {
      subscription.unsubscribe();
    };
  }, [asRetry]);
}
