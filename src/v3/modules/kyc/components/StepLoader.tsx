import { Loader, useTheme } from '@zelto/norvela';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';

/** If saving takes no longer than this, no loader is shown. */
const LOADER_DELAY_MS = 400;

interface StepLoaderProps {
  /** Whether no step is to be seen yet. The loader then shows at once, on an opaque background. */
  isFirst?: boolean;
}

/** Covers a step of the identity check and blocks all presses. The step stays mounted and visible. */
export function StepLoader({ isFirst = false }: StepLoaderProps) {
  const { theme } = useTheme();
  const [isVisible, setVisible] = useState(isFirst);
  useEffect(() => {
    const timer = setTimeout(() => setVisible(true), LOADER_DELAY_MS);
    return () => clearTimeout(timer);
  }, []);
  if (!isVisible) return <View style={[StyleSheet.absoluteFill, styles.cover]} />;
  return <Loader backgroundColor={isFirst ? theme.bg.base : `${theme.bg.base}CC`} />;
}

const styles = StyleSheet.create({ cover: { zIndex: 1 } });
