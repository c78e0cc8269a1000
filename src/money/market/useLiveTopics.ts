import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent, useSyncExternalStore } from 'react';
import { type FeedMessage, WebSocketConnect } from './WebSocketConnect';

interface LiveTopics {
  /** None while they aren't known yet. */
  topics: readonly string[];
  onMessage: (message: FeedMessage) => void;
  /** For the customer's own topics; without it they are silent. */
  ticket?: string;
  /** The feed comes back after a while without news: read again what may have been missed. */
  onReturn?: () => void;
}

/** Follows topics of the live market while the screen has the focus. */
export function useLiveTopics({ topics, onMessage, ticket, onReturn }: LiveTopics): void {
  const isFocused = useIsFocused();
  const hear = useEffectEvent(onMessage);
  const comeBack = useEffectEvent(() => onReturn?.());
  const names = topics.join();
  useEffect(() => {
    if (!isFocused || !names) return;
    return WebSocketConnect.subscribe({
      topics: names.split(','),
      ticket,
      onMessage: (message) => hear(message),
      onReturn: () => comeBack(),
    });
  }, [isFocused, names, ticket]);
}

/** Whether the live market is out of reach, so that what is shown grows old. */
export const useIsMarketOld = (): boolean =>
  useSyncExternalStore(WebSocketConnect.watch, WebSocketConnect.isOld, WebSocketConnect.isOld);
