import { useRoute } from '@react-navigation/native';
import { useEffect, useEffectEvent } from 'react';
import { subscribeToEvent } from '@/app/shared/events';
import { openRouteKey } from '@/app/shared/navigation';

/**
 * Takes the code of a push message that arrives while the screen shows. Every message with a code comes twice, the
 * second time `asRetry`, for screens that open only when the first has gone by. A screen takes one of the two: what the
 * user types in between stays. One that lies under another screen waits for the code of something else.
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
