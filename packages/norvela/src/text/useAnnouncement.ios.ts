import { type ReactNode, use, useEffect, useEffectEvent } from 'react';
import { AccessibilityInfo } from 'react-native';
import { DialogsAllowed } from '../components/ModalHost/DialogsAllowed';

/** An iPhone must be told what to speak, and when. What lies under another screen, or under the lock, is silent. */
export function useAnnouncement(text: ReactNode): void {
  const isInFront = text !== undefined && use(DialogsAllowed);
  const speak = useEffectEvent((words: string) => {
    if (isInFront) AccessibilityInfo.announceForAccessibility(words);
  });
  useEffect(() => {
    if (typeof text === 'string' && text.trim()) speak(text);
  }, [text]);
}
