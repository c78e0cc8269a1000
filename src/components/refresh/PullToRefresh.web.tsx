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
  const frameRef = useRef(null);
  const [pullDistance, setPullDistance] = useState(0);
  const refresh = useEffectEvent(onRefresh);

  useEffect(() => {
    const element = frameRef.current as HTMLElement | null;
    if (!element) return;
    let startY: number | undefined;
    let currentDistance = 0;

    // Begins a pull, unless a scrolled element lies under the finger.
    const startPull = (event: Event, y: number) => {
      let ancestor = event.target as HTMLElement | null;
      while (ancestor && ancestor !== element && ancestor.scrollTop <= 0) ancestor = ancestor.parentElement;
      startY = ancestor === element ? y : undefined;
      currentDistance = 0;
    };
    const continuePull = (event: Event, y: number) => {
      if (startY === undefined) return;
      const fingerDistance = y - startY - SLACK;
      if (fingerDistance <= 0 && currentDistance === 0) return;
      event.preventDefault();
      // The content moves half as far as the finger, up to a limit.
      currentDistance = Math.min(Math.max(fingerDistance, 0) / 2, THRESHOLD * 1.5);
      setPullDistance(currentDistance);
    };
    const endPull = () => {
      if (currentDistance >= THRESHOLD) refresh();
      startY = undefined;
      currentDistance = 0;
      setPullDistance(0);
    };

    const getTouchY = (event: TouchEvent) => event.touches[0]?.clientY ?? 0;
    const handleMouseMove = (event: MouseEvent) => {
      const isButtonPressed = event.buttons === 1;
      if (isButtonPressed) continuePull(event, event.clientY);
    };

    const abortController = new AbortController();
    const { signal } = abortController;
    element.addEventListener('touchstart', (event) => startPull(event, getTouchY(event)), {
      signal,
      passive: true,
    });
    // Not passive, because `continuePull` calls `preventDefault`.
    element.addEventListener('touchmove', (event) => continuePull(event, getTouchY(event)), {
      signal,
      passive: false,
    });
    element.addEventListener('touchend', endPull, { signal });
    element.addEventListener('touchcancel', endPull, { signal });
    element.addEventListener('mousedown', (event) => startPull(event, event.clientY), { signal });
    window.addEventListener('mousemove', handleMouseMove, { signal });
    window.addEventListener('mouseup', endPull, { signal });
    return () => abortController.abort();
  }, []);

  const offset = pullDistance || (refreshing ? THRESHOLD : 0);
  return (
    <View ref={frameRef} style={[style, styles.frame]}>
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
