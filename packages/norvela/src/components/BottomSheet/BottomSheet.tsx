import { type ReactNode, useState } from 'react';
import {
  type LayoutChangeEvent,
  ScrollView,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import { TextView } from '../../text/TextView';
import { windowHeight } from '../../tokens/scaling';
import { Spacing } from '../../tokens/spacing';
import { BaseModal, type BaseModalProps } from '../ModalHost/BaseModal';
import { Sheet } from '../Sheet/Sheet';

/** Content that is taller than this share of the window scrolls inside the sheet. */
const TALL_SHARE = 0.35;
const VERY_TALL_SHARE = 0.5;

export interface BottomSheetProps extends Omit<BaseModalProps, 'visible' | 'placement' | 'style'> {
  show: boolean;
  /** Heading above the content. In browsers, screen readers also use it as the name of the sheet. */
  title?: string;
  children?: ReactNode;
  /** Whether the content is a list that scrolls by itself. */
  isList?: boolean;
  /** Any value but 0 makes the backdrop nearly transparent. */
  overlayOpacity?: number;
  style?: StyleProp<ViewStyle>;
}

/** The more of the window the sheet covers, the darker is the backdrop. */
function getBackdropOpacity(contentShare: number, overlayOpacity?: number) {
  if (overlayOpacity) return 0.1;
  if (contentShare > VERY_TALL_SHARE) return 0.6;
  return contentShare > TALL_SHARE ? 0.5 : 0.3;
}

export function BottomSheet({
  show,
  onClose,
  title,
  children,
  isList = false,
  overlayOpacity,
  style,
  ...rest
}: BottomSheetProps) {
  const [contentHeight, setContentHeight] = useState(0);
  const contentShare = contentHeight / windowHeight;
  const isTall = contentShare > TALL_SHARE;

  const handleLayout = ({ nativeEvent }: LayoutChangeEvent) => setContentHeight(nativeEvent.layout.height);

  const heading = title ? (
    <TextView fontSize="HeadelineM" fontType="Bold" textAlign="Left" isHeading style={styles.title}>
      {title}
    </TextView>
  ) : null;

  return (
    <BaseModal
      visible={show}
      onClose={onClose}
      lacksCloseButton
      placement="bottom"
      backdropOpacity={getBackdropOpacity(contentShare, overlayOpacity)}
      {...rest}
    >
      <Sheet onClose={onClose} scrolls={isList || isTall} style={style}>
        {isList ? (
          <View style={styles.list} onLayout={handleLayout}>
            {heading}
            {children}
          </View>
        ) : (
          // A keyboard can scroll only a focused element, so content that scrolls must be focusable.
          <ScrollView
            tabIndex={isTall ? 0 : undefined}
            scrollEnabled={isTall}
            style={styles.scroll}
            keyboardShouldPersistTaps="handled"
          >
            <View style={styles.content} onLayout={handleLayout}>
              {heading}
              {children}
            </View>
          </ScrollView>
        )}
      </Sheet>
    </BaseModal>
  );
}

const styles = StyleSheet.create({
  scroll: { flexGrow: 0, flexShrink: 1 },
  title: { marginBottom: Spacing.space16V },
  content: { paddingHorizontal: Spacing.space24H },
  list: { flexShrink: 1, paddingHorizontal: Spacing.space24H, paddingBottom: Spacing.space24V },
});
