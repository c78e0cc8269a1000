import { type ReactNode, use } from 'react';
import { StyleSheet, useWindowDimensions, View, type ViewProps } from 'react-native';
import { GestureDetector, GestureHandlerRootView } from 'react-native-gesture-handler';
import Animated from 'react-native-reanimated';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import type { Theme } from '../../theme/palettes';
import { useThemeAwareObject } from '../../theme/ThemeProvider';
import { OVERDRAG, useSheetDrag } from './useSheetDrag';

const HANDLE = { above: 10, height: 4, below: 18 };
/** Minimum space in points below the content, for screens without a safe area. */
const MIN_BOTTOM_PADDING = 16;
/** Maximum height of the sheet, as a share of the window's height. */
const MAX_HEIGHT_SHARE = 0.8;
const HANDLE_AREA = HANDLE.above + HANDLE.height + HANDLE.below;

interface SheetProps extends ViewProps {
  onClose: () => void;
  /** Whether the content scrolls by itself. If it does, only the handle drags the sheet. */
  scrolls: boolean;
  children?: ReactNode;
}

/** The panel of a bottom sheet, with its drag handle. */
export function Sheet({ onClose, scrolls, style, children, ...rest }: SheetProps) {
  const styles = useThemeAwareObject(createStyles);
  const dragArea = scrolls ? { top: 0, height: HANDLE_AREA } : undefined;
  const { gesture, dragStyle } = useSheetDrag(onClose, dragArea);
  const { top = 0, bottom = 0 } = use(SafeAreaInsetsContext) ?? {};
  const { height } = useWindowDimensions();

  return (
    <GestureHandlerRootView style={[styles.root, { paddingTop: top }]} pointerEvents="box-none">
      <GestureDetector gesture={gesture}>
        <Animated.View
          style={[
            styles.sheet,
            // The limit depends on the whole window, so that the sheet can fill all the space above an open
            // keyboard.
            { maxHeight: MAX_HEIGHT_SHARE * height, paddingBottom: Math.max(bottom, MIN_BOTTOM_PADDING) },
            style,
            dragStyle,
          ]}
          {...rest}
        >
          <View style={styles.handle} />
          {children}
          <View style={styles.under} />
        </Animated.View>
      </GestureDetector>
    </GestureHandlerRootView>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    /** Gestures need a root view in every native window, and a modal is a window of its own. */
    root: { flex: 1, justifyContent: 'flex-end' },
    sheet: {
      width: '100%',
      minHeight: '20%',
      flexShrink: 1,
      borderTopLeftRadius: 20,
      borderTopRightRadius: 20,
      backgroundColor: theme.bg.neutralLightest,
    },
    handle: {
      alignSelf: 'center',
      width: 32,
      height: HANDLE.height,
      marginTop: HANDLE.above,
      marginBottom: HANDLE.below,
      borderRadius: 2,
      backgroundColor: theme.textColor.disabled,
    },
    /** Fills the gap below a sheet that is dragged above its resting position. */
    under: {
      position: 'absolute',
      top: '100%',
      left: 0,
      right: 0,
      height: OVERDRAG + 2,
      backgroundColor: theme.bg.neutralLightest,
    },
  });
