import { Loader, useTheme } from '@zelto/norvela';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';

/** A save that takes no longer than this needs no picture. */
const PATIENCE = 400;

/** Lies over the step and takes every press. The step stays as it is, and in sight. */
export function StepLoader({ isFirst = false }: { isFirst?: boolean }) {
  const { theme } = useTheme();
  const [isSeen, setSeen] = useState(isFirst);
  useEffect(() => {
    const timer = setTimeout(() => setSeen(true), PATIENCE);
    return () => clearTimeout(timer);
  }, []);
  if (!isSeen) return <View style={[StyleSheet.absoluteFill, styles.cover]} />;
  return <Loader backgroundColor={isFirst ? theme.bg.base : `${theme.bg.base}CC`} />;
}

const styles = StyleSheet.create({ cover: { zIndex: 1 } });
