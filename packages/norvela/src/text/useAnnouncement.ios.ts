import { type ReactNode, use, useEffect, useEffectEvent } from 'react';
import { AccessibilityInfo } from 'react-native';
import { DialogsAllowed } from '../components/ModalHost/DialogsAllowed';

/**
 * Announces a text when it appears or changes, because iOS doesn't announce live regions by itself. Texts
 * that are covered by another screen or by the lock screen aren't announced.
 */
export function useAnnouncement(text: ReactNode): void {
  const isInFront = text !== undefined && use(DialogsAllowed);
  const speak = useEffectEvent((words: string) => {
    if (isInFront) AccessibilityInfo.announceForAccessibility(words);
  });
  useEffect(() => {
    if (typeof text === 'string' && text.trim()) speak(text);
  }, [text]);
}
