import { Spacing, TextView, type Theme, useReducedMotion, useThemeAwareObject } from '@zelto/norvela';
import { useEffect, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import {
  Image,
  type ImageSourcePropType,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  ScrollView,
  StyleSheet,
  View,
} from 'react-native';
import {
  onboardingSwiperSlide01,
  onboardingSwiperSlide02,
  onboardingSwiperSlide03,
  onboardingSwiperSlide04,
  onboardingSwiperSlide05,
} from '@/assets/bitmaps/onboarding';

const SLIDES: { titleKey: string; image: ImageSourcePropType }[] = [
  { titleKey: 'onboarding_slide_1', image: onboardingSwiperSlide01 },
  { titleKey: 'onboarding_slide_2', image: onboardingSwiperSlide02 },
  { titleKey: 'onboarding_slide_3', image: onboardingSwiperSlide03 },
  { titleKey: 'onboarding_slide_4', image: onboardingSwiperSlide04 },
  { titleKey: 'onboarding_slide_5', image: onboardingSwiperSlide05 },
];
const SLIDE_DISPLAY_MS = 4_000;

/** Carousel that presents the product. It advances by itself until the customer scrolls it. */
export function OnboardingSlides() {
  const { t } = useTranslation();
  const styles = useThemeAwareObject(createStyles);
  const scrollView = useRef<React.ComponentRef<typeof ScrollView>>(null);
  const [size, setSize] = useState({ width: 0, height: 0 });
  const [currentIndex, setCurrentIndex] = useState(0);
  const hasReducedMotion = useReducedMotion();
  const [isPlaying, setPlaying] = useState(!hasReducedMotion);
  // The other slides, with their pictures and dots, are rendered once the first one has its size.
  const slides = size.width ? SLIDES : SLIDES.slice(0, 1);

  useEffect(() => {
    if (!isPlaying || !size.width) return;
    const timer = setTimeout(() => {
      const nextIndex = (currentIndex + 1) % SLIDES.length;
      scrollView.current?.scrollTo({ x: nextIndex * size.width, animated: true });
      setCurrentIndex(nextIndex);
    }, SLIDE_DISPLAY_MS);
    return () => clearTimeout(timer);
  }, [isPlaying, size.width, currentIndex]);

  const stopPlaying = () => setPlaying(false);
  // Browsers don't report the beginning of a drag. A wheel that turns vertically doesn't scroll the carousel.
  const browserEvents: object = {
    onTouchMove: stopPlaying,
    onWheel: ({ deltaX }: WheelEvent) => deltaX !== 0 && stopPlaying(),
    onKeyDown: stopPlaying,
  };

  const handleScroll = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    if (isPlaying) return;
    const { contentOffset, layoutMeasurement } = nativeEvent;
    setCurrentIndex(Math.round(contentOffset.x / layoutMeasurement.width));
  };

  return (
    <View style={styles.carousel}>
      <ScrollView
        ref={scrollView}
        testID="input-swipe"
        // Makes the carousel focusable, so that the keyboard can scroll it.
        tabIndex={0}
        horizontal
        pagingEnabled
        showsHorizontalScrollIndicator={false}
        scrollEventThrottle={64}
        style={styles.slides}
        contentContainerStyle={!size.width && styles.fullSize}
        onLayout={({ nativeEvent: { layout } }) => setSize({ width: layout.width, height: layout.height })}
        onScrollBeginDrag={stopPlaying}
        onScroll={handleScroll}
        {...browserEvents}
      >
        {slides.map(({ titleKey, image }, index) => (
          <View
            key={titleKey}
            style={[styles.slide, size.width ? size : styles.fullSize]}
            aria-hidden={index !== currentIndex}
          >
            <Image source={image} style={styles.image} resizeMode="contain" />
            <TextView fontType="Bold" fontSize="HeadelineM" style={styles.title}>
              {t(titleKey)}
            </TextView>
          </View>
        ))}
      </ScrollView>
      <View style={styles.dots}>
        {slides.map(({ titleKey }, index) => (
          <View key={titleKey} style={[styles.dot, index === currentIndex && styles.currentDot]} />
        ))}
      </View>
    </View>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    carousel: { flex: 1, width: '100%' },
    slides: { flex: 1 },
    /** Used until the size of the carousel is known. */
    fullSize: { width: '100%', height: '100%' },
    slide: { alignItems: 'center', justifyContent: 'center', paddingHorizontal: Spacing.space24H },
    /** Shrinks on a short screen, because the text below it matters more. */
    image: { width: '100%', flexBasis: 320, flexShrink: 1, minHeight: 0 },
    title: { marginTop: Spacing.space24V, minHeight: 64 },
    dots: { flexDirection: 'row', justifyContent: 'center', gap: 8, paddingVertical: Spacing.space12V },
    dot: { width: 8, height: 8, borderRadius: 4, backgroundColor: theme.stroke.neutralLighter },
    currentDot: { width: 20, backgroundColor: theme.violet[600] },
  });
