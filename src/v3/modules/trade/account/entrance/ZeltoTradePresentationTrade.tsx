import {
  NorvelaButton,
  SliderIndicator,
  Spacing,
  TextView,
  type Theme,
  useThemeAwareObject,
} from '@zelto/norvela';
import { useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { type FlatList, ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { useAnimatedScrollHandler, useSharedValue } from 'react-native-reanimated';
import { SafeAreaView } from 'react-native-safe-area-context';
import { navigationService, openScreen } from '@/app/shared/navigation';
import { FeatureSection, useFeatures } from '@/app/shared/useFeatures';
import { ZeltoSvgIcon } from '@/components/ZeltoSvgIcon';
import { markPresentationSeen } from './presentationSeen';

interface Slide {
  icon: string;
  titleKey: string;
  textKey: string;
  /** Replaces `textKey` if trailing stop orders aren't available. */
  textKeyWithoutTrailingStop?: string;
}

const slides: readonly Slide[] = [
  {
    icon: 'TradeSlider1',
    titleKey: 'zeltotrade_presentation_module_title_first_slider',
    textKey: 'zeltotrade_presentation_module_description_first_slider',
  },
  {
    icon: 'TradeSlider2',
    titleKey: 'zeltotrade_presentation_module_title_second_slider',
    textKey: 'zeltotrade_presentation_module_description_second_slider',
  },
  {
    icon: 'TradeSlider3',
    titleKey: 'zeltotrade_presentation_module_title_third_slider',
    textKey: 'zeltotrade_presentation_module_description_third_slider',
    textKeyWithoutTrailingStop: 'zeltotrade_presentation_module_description_third_slider_enable_flag',
  },
  {
    icon: 'TradeSlider4',
    titleKey: 'zeltotrade_presentation_module_title_fourth_slider',
    textKey: 'zeltotrade_presentation_module_description_fourth_slider',
  },
  {
    icon: 'TradeSlider5',
    titleKey: 'zeltotrade_presentation_module_title_fifth_slider',
    textKey: 'zeltotrade_presentation_module_description_fifth_slider',
  },
];

/** The height of the page indicator below the slides. */
const INDICATOR_HEIGHT = 56;

const HALF_VISIBLE = { itemVisiblePercentThreshold: 50 };

/** Introduction to pro trading. Opens by itself until the customer has finished or skipped it. */
export default function ZeltoTradePresentationTrade() {
  const { t } = useTranslation();
  const styles = useThemeAwareObject(createStyles);
  const { width } = useWindowDimensions();
  const [height, setHeight] = useState(0);
  const hasTrailingStop = useFeatures().isSectionEnabled(FeatureSection.QX_TRAILING_STOP_ORDER);
  const list = useRef<FlatList<Slide>>(null);
  const [slideIndex, setSlideIndex] = useState(0);
  // Kept in state, because a list doesn't allow this handler to change.
  const [handleViewableItemsChanged] = useState(
    () =>
      ({ viewableItems: [first] }: { viewableItems: { index?: number | null }[] }) => {
        if (typeof first?.index === 'number') setSlideIndex(first.index);
      },
  );
  const scrollX = useSharedValue(0);
  const onScroll = useAnimatedScrollHandler(({ contentOffset }) => scrollX.set(contentOffset.x));

  const isLast = slideIndex === slides.length - 1;
  const showNextSlide = () => {
    list.current?.scrollToIndex({ index: slideIndex + 1, animated: true });
    setSlideIndex(slideIndex + 1);
  };

  return (
    <SafeAreaView style={styles.page}>
      <View style={styles.skip}>
        <NorvelaButton
          buttonType="TEXT_LINK"
          buttonSize="MEDIUM"
          text={t('zeltotrade_presentation_module_skip_screen')}
          testID="presentation-skip"
          onPress={() => {
            markPresentationSeen();
            navigationService.goBack();
          }}
        />
      </View>
      <View style={styles.slides} onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}>
        <SliderIndicator
          ref={list}
          data={slides}
          scrollX={scrollX}
          onScroll={onScroll}
          keyExtractor={({ icon }) => icon}
          getItemLayout={(_data, index) => ({ length: width, offset: width * index, index })}
          viewabilityConfig={HALF_VISIBLE}
          onViewableItemsChanged={handleViewableItemsChanged}
          renderItem={({ item: { icon, titleKey, textKey, textKeyWithoutTrailingStop = textKey } }) => (
            <ScrollView
              style={{ width, height: height - INDICATOR_HEIGHT }}
              contentContainerStyle={styles.slide}
              alwaysBounceVertical={false}
            >
              <ZeltoSvgIcon name={icon} width={260} height={210} />
              <TextView fontSize="HeadlineL" fontType="Bold" isHeading>
                {t(titleKey)}
              </TextView>
              <TextView fontSize="SubheadlineM" textColor="neutralLight">
                {t(hasTrailingStop ? textKey : textKeyWithoutTrailingStop)}
              </TextView>
            </ScrollView>
          )}
        />
      </View>
      <View style={styles.button}>
        <NorvelaButton
          buttonType={isLast ? 'PRIMARY' : 'SECONDARY'}
          buttonSize="LARGE"
          text={t(
            isLast
              ? 'zeltotrade_presentation_module_continue_home'
              : 'zeltotrade_presentation_module_next_slider',
          )}
          testID="presentation-next"
          onPress={() => {
            if (!isLast) return showNextSlide();
            markPresentationSeen();
            openScreen('Trade');
          }}
        />
      </View>
    </SafeAreaView>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    page: { flex: 1, backgroundColor: theme.bg.base },
    skip: { alignItems: 'flex-end', paddingHorizontal: Spacing.space20H, paddingTop: Spacing.space12V },
    slides: { flex: 1, paddingBottom: Spacing.space16V },
    slide: {
      flexGrow: 1,
      alignItems: 'center',
      justifyContent: 'center',
      gap: Spacing.space16V,
      paddingHorizontal: Spacing.space24H,
    },
    button: { paddingHorizontal: Spacing.space24H, paddingBottom: Spacing.space16V },
  });
