import { type Theme, useTheme, useThemeAwareObject } from '@zelto/norvela';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import type { PullToRefreshProps } from './PullToRefresh.types';

/** How far the content must be pulled to refresh, in pixels. It stays there while it refreshes. */
const THRESHOLD = 64;
/** Movements up to this distance are treated as a press, in pixels. */
const SLACK = 8;
const INDICATOR_SIZE = 32;

/** Wraps the scroll view and reacts to a pull at its top, since browsers have no refresh control. */
export function PullToRefresh({ refreshing, onRefresh, children, style }: PullToRefreshProps) {
  const { theme } = useTheme();
  const styles = useThemeAwareObject(createStyles);
  const frame = useRef(null);
  const [pullDistance, setPullDistance] = useState(0);
  const refresh = useEffectEvent(onRefresh);

  useEffect(() => {
    const element = frame.current as HTMLElement | null;
    if (!element) return;
    let startY: number | undefined;
    let distance = 0;

    // Begins a pull, unless a scrolled element lies under the finger.
    const begin = (event: Event, y: number) => {
      let ancestor = event.target as HTMLElement | null;
      while (ancestor && ancestor !== element && ancestor.scrollTop <= 0) ancestor = ancestor.parentElement;
      startY = ancestor === element ? y : undefined;
      distance = 0;
    };
    const move = (event: Event, y: number) => {
      if (startY === undefined) return;
      const fingerDistance = y - startY - SLACK;
      if (fingerDistance <= 0 && distance === 0) return;
      event.preventDefault();
      // The content moves half as far as the finger, up to a limit.
      distance = Math.min(Math.max(fingerDistance, 0) / 2, THRESHOLD * 1.5);
      setPullDistance(distance);
    };
    const end = () => {
      if (distance >= THRESHOLD) refresh();
      startY = undefined;
      distance = 0;
      setPullDistance(0);
    };

    const getTouchY = (event: TouchEvent) => event.touches[0]?.clientY ?? 0;
    const handleMouseMove = (event: MouseEvent) => {
      const isButtonPressed = event.buttons === 1;
      if (isButtonPressed) move(event, event.clientY);
    };

    const listeners = new AbortController();
    const { signal } = listeners;
    element.addEventListener('touchstart', (event) => begin(event, getTouchY(event)), {
      signal,
      passive: true,
    });
    // Not passive, because `move` calls `preventDefault`.
    element.addEventListener('touchmove', (event) => move(event, getTouchY(event)), {
      signal,
      passive: false,
    });
    element.addEventListener('touchend', end, { signal });
    element.addEventListener('touchcancel', end, { signal });
    element.addEventListener('mousedown', (event) => begin(event, event.clientY), { signal });
    window.addEventListener('mousemove', handleMouseMove, { signal });
    window.addEventListener('mouseup', end, { signal });
    return () => listeners.abort();
  }, []);

  const offset = pullDistance || (refreshing ? THRESHOLD : 0);
  return (
    <View ref={frame} style={[style, styles.frame]}>
      {offset > 0 && (
        <View style={[styles.indicator, { opacity: Math.min(offset / THRESHOLD, 1) }]}>
          <ActivityIndicator size={INDICATOR_SIZE} color={theme.textColor.primary} />
        </View>
      )}
      <View
        style={[
          styles.content,
          { transform: [{ translateY: offset }] },
          pullDistance === 0 && styles.settling,
        ]}
      >
        {children}
      </View>
    </View>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    frame: { overflow: 'hidden' },
    content: { flex: 1, backgroundColor: theme.bg.base },
    settling: { transitionProperty: 'transform', transitionDuration: '200ms' } as object,
    indicator: {
      position: 'absolute',
      top: (THRESHOLD - INDICATOR_SIZE) / 2,
      left: 0,
      right: 0,
      alignItems: 'center',
    },
  });
