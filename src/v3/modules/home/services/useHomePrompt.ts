import { useEffect, useEffectEvent, useRef } from 'react';

interface HomePrompt {
  isAtHome: boolean;
  /** The reason to show the notice. It is shown once for each new value, and never for a falsy one. */
  trigger: unknown;
  /** Milliseconds that the customer sees the home screen before the notice. */
  delayMs?: number;
  show: () => void;
}

/**
 * Shows a notice, but only over the home screen. If the customer has gone to another screen, the notice waits
 * until they are back.
 */
export function useHomePrompt({ isAtHome, trigger, delayMs = 0, show }: HomePrompt): void {
  const lastTrigger = useRef<unknown>(undefined);
  const showPrompt = useEffectEvent(() => {
    lastTrigger.current = trigger;
    show();
  });

  useEffect(() => {
    if (!isAtHome || !trigger || trigger === lastTrigger.current) return;
    const timer = setTimeout(showPrompt, delayMs);
    return () => clearTimeout(timer);
  }, [isAtHome, trigger, delayMs]);
}
