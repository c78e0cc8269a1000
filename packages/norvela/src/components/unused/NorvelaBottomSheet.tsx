import type { ReactNode } from 'react';
import { StyleSheet, View, type ViewProps } from 'react-native';
import Animated, { FadeIn, FadeOut, SlideInDown, SlideOutDown } from 'react-native-reanimated';
import { windowHeight } from '../../tokens/scaling';
import { Spacing } from '../../tokens/spacing';
import { Backdrop } from '../ModalHost/Backdrop';
import { BaseModal } from '../ModalHost/BaseModal';
import { PressGuard } from '../presses/PressGuard';
import { Sheet } from '../Sheet/Sheet';

const BACKDROP_OPACITY = 0.3;
/** Where the top edge of a list sheet lies, as a share of the window. */
const LIST_TOP_SHARE = 0.45;

interface NorvelaBottomSheetProps extends ViewProps {
  show: boolean;
  onClose?: () => void;
  /** Whether the content is a list. The sheet then covers the lower half of the caller's view. */
  isList?: boolean;
  /** Has no effect, because a sheet is as tall as its content. Kept so that callers can still pass it. */
  size?: 'XLARGE' | 'LARGE' | 'MEDIUM' | 'SMALL' | 'XSMALL';
  children?: ReactNode;
}

/** New screens use `BottomSheet`. */
export function NorvelaBottomSheet({
  show,
  onClose = () => undefined,
  isList = false,
  size: _size,
  children,
  ...rest
}: NorvelaBottomSheetProps) {
  if (!isList) {
    return (
      <BaseModal
        visible={show}
        onClose={onClose}
        lacksCloseButton
        placement="bottom"
        backdropOpacity={BACKDROP_OPACITY}
      >
        <Sheet onClose={onClose} scrolls={false} {...rest}>
          <View style={styles.content}>{children}</View>
        </Sheet>
      </BaseModal>
    );
  }
  if (!show) return null;
  return (
    <>
      <Animated.View entering={FadeIn} exiting={FadeOut} style={[StyleSheet.absoluteFill, styles.backdrop]}>
        <Backdrop onPress={onClose} />
      </Animated.View>
      <Animated.View
        entering={SlideInDown.springify().damping(15)}
        exiting={SlideOutDown}
        style={styles.listPanel}
      >
        <Sheet onClose={onClose} scrolls style={styles.fullHeight} {...rest}>
          <View style={[styles.content, styles.fullHeight]}>{children}</View>
        </Sheet>
      </Animated.View>
      <PressGuard sight />
    </>
  );
}

const styles = StyleSheet.create({
  content: { paddingHorizontal: 24, paddingBottom: Spacing.space48V },
  backdrop: { zIndex: 1, backgroundColor: `rgba(0, 0, 0, ${BACKDROP_OPACITY})` },
  listPanel: {
    position: 'absolute',
    top: LIST_TOP_SHARE * windowHeight,
    bottom: 0,
    left: 0,
    right: 0,
    zIndex: 10000,
  },
  fullHeight: { flex: 1, maxHeight: '100%' },
});
