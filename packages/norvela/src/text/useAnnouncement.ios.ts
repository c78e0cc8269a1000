import { type ReactNode, use, useEffect, useEffectEvent } from 'react';
import { AccessibilityInfo } from 'react-native';
import { DialogsAllowedContext } from '../components/ModalHost/DialogsAllowedContext';

/**
 * Announces a text when it appears or changes, because iOS doesn't announce live regions by itself. Texts
 * that are covered by another screen or by the lock screen aren't announced.
 */
export function useAnnouncement(text: ReactNode): void {
  const isFocused = text !== undefined && use(DialogsAllowedContext);
  const announce = useEffectEvent((announcement: string) => {
    if (isFocused) AccessibilityInfo.announceForAccessibility(announcement);
  });
  useEffect(() => {
    if (typeof text === 'string' && text.trim()) announce(text);
  }, [text]);
}
