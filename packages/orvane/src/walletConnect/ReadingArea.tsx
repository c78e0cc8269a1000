import { NorvelaSvg, Spacing, TextView, type Theme, useTheme, useThemeAwareObject } from '@zelto/norvela';
import { type ComponentRef, type ReactNode, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Pressable, ScrollView, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

/** In points. If no more than this is hidden below, it is only the margin, so no hint is shown. */
const MARGIN = 24;

interface ReadingAreaProps {
  children: ReactNode;
  contentStyle: StyleProp<ViewStyle>;
}

/** Scroll view with a hint while there is more below, so that customers don't approve half-read messages. */
export function ReadingArea({ children, contentStyle }: ReadingAreaProps) {
  const { t } = useTranslation();
  const { theme } = useTheme();
  const styles = useThemeAwareObject(createStyles);
  const scrollView = useRef<ComponentRef<typeof ScrollView>>(null);
  const [height, setHeight] = useState(0);
  const [contentHeight, setContentHeight] = useState(0);
  const [scrollTop, setScrollTop] = useState(0);
  const hasMore = height > 0 && contentHeight - scrollTop - height > MARGIN;
  return (
    <View style={styles.area}>
      <ScrollView
        ref={scrollView}
        contentContainerStyle={contentStyle}
        showsVerticalScrollIndicator={false}
        scrollEventThrottle={100}
        onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}
        onContentSizeChange={(_, newContentHeight) => setContentHeight(newContentHeight)}
        onScroll={({ nativeEvent }) => setScrollTop(nativeEvent.contentOffset.y)}
      >
        {children}
      </ScrollView>
      {hasMore && (
        <Pressable
          role="button"
          testID="more-below"
          onPress={() => scrollView.current?.scrollTo({ y: scrollTop + height - MARGIN * 2 })}
          style={styles.more}
        >
          <TextView fontSize="BodyM" fontType="Bold" textColor="primary">
            {t('orvane_mobile_wc_more_below')}
          </TextView>
          <NorvelaSvg name="ChevronDown" width={20} height={20} color={{ fill: theme.textColor.primary }} />
        </Pressable>
      )}
    </View>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    area: { flex: 1 },
    more: {
      position: 'absolute',
      bottom: Spacing.space8V,
      alignSelf: 'center',
      flexDirection: 'row',
      alignItems: 'center',
      gap: Spacing.space4H,
      minHeight: 44,
      paddingHorizontal: Spacing.space16H,
      borderRadius: 22,
      borderWidth: StyleSheet.hairlineWidth,
      borderColor: theme.stroke.hairline,
      backgroundColor: theme.bg.neutralLightest,
      boxShadow: '0 2px 8px rgba(0, 0, 0, 0.16)',
    },
  });
