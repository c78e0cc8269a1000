import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent, useSyncExternalStore } from 'react';
import { renewWebsocketTicket } from './useMarket';
import { type FeedMessage, WebSocketConnect } from './WebSocketConnect';

interface LiveTopics {
  /** Empty while the topics aren't known yet. */
  topics: readonly string[];
  onMessage: (message: FeedMessage) => void;
  /** Access ticket for the customer's own topics, which are silent without it. */
  ticket?: string;
  /** Called when the feed is back after an interruption, to load what may have been missed. */
  onReconnect?: () => void;
}

/** Subscribes to topics of the live market while the screen has the focus. */
export function useLiveTopics({ topics, onMessage, ticket, onReconnect }: LiveTopics): void {
  const isFocused = useIsFocused();
  const handleMessage = useEffectEvent(onMessage);
  const handleReconnect = useEffectEvent(() => {
    if (ticket) renewWebsocketTicket();
    onReconnect?.();
  });
  // The effect depends on a text, because callers pass a new array on each render.
  const topicNames = topics.join();
  useEffect(() => {
    if (!isFocused || !topicNames) return;
    return WebSocketConnect.subscribe({
      topics: topicNames.split(','),
      ticket,
      onMessage: (message) => handleMessage(message),
      onReconnect: () => handleReconnect(),
    });
  }, [isFocused, topicNames, ticket]);
}

/** Whether the data shown is no longer live, because the market can't be reached. */
export const useIsMarketStale = (): boolean =>
  useSyncExternalStore(WebSocketConnect.watch, WebSocketConnect.isStale, WebSocketConnect.isStale);
