import { Loader, useTheme } from '@zelto/norvela';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';

/** In milliseconds. If saving takes no longer than this, no loader is shown. */
const LOADER_DELAY_MS = 400;

/** Covers a step of the identity check and blocks all presses. The step stays mounted and visible. */
export function StepLoader({ isFirst = false }: { isFirst?: boolean }) {
  const { theme } = useTheme();
  const [isSeen, setSeen] = useState(isFirst);
  useEffect(() => {
    const timer = setTimeout(() => setSeen(true), LOADER_DELAY_MS);
    return () => clearTimeout(timer);
  }, []);
  if (!isSeen) return <View style={[StyleSheet.absoluteFill, styles.cover]} />;
  return <Loader backgroundColor={isFirst ? theme.bg.base : `${theme.bg.base}CC`} />;
}

const styles = StyleSheet.create({ cover: { zIndex: 1 } });
