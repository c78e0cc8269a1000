import { FlashList } from '@shopify/flash-list';
import { Card, NorvelaSkeleton, Spacing, TextView, type Theme, useThemeAwareObject } from '@zelto/norvela';
import { Image } from 'expo-image';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import Animated, {
  type SharedValue,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated';
import { navigationService } from '@/app/shared/navigation';
import { useScreenTitle } from '@/app/shared/screens/useScreenTitle';
import { PullToRefresh } from '@/components/refresh/PullToRefresh';
import type { CardPromotion } from '@/store/slices/card';
import { CardLoadError } from '../components/CardLoadError';
import { PromotionChips } from './PromotionChips';
import { formatDaysOfWeek } from './promotionModel';
import { useCardPromotions } from './useCardPromotions';

const SCALE_OUT_OF_VIEW = 0.6;
const SCALE_ANIMATION = { duration: 300 };

/** Screen that lists all current promotions for card payments. */
export default function PromotionsCard() {
  const { t } = useTranslation();
  const themedStyles = useThemeAwareObject(createStyles);
  useScreenTitle(t('zelto_card_module_home_promotions_title'));
  const { data, isLoading, isError, isFetching, retry, onRefresh } = useCardPromotions();
  const offset = useSharedValue(0);
  /** Keys of the rows that are in view. */
  const viewable = useSharedValue<string[]>([]);

  if (isLoading) return <PromotionsCardSkeleton />;
  if (isError) return <CardLoadError onRetry={retry} onBack={() => navigationService.goBack()} />;
  return (
    <View style={themedStyles.page}>
      <FlashList
        data={data}
        keyExtractor={({ id }) => String(id)}
        renderItem={({ item }) => <PromotionRow promotion={item} offset={offset} viewable={viewable} />}
        showsVerticalScrollIndicator={false}
        contentContainerStyle={styles.list}
        refreshControl={<PullToRefresh refreshing={isFetching} onRefresh={onRefresh} />}
        onScroll={({ nativeEvent }) => offset.set(nativeEvent.contentOffset.y)}
        onViewableItemsChanged={({ viewableItems }) => viewable.set(viewableItems.map(({ key }) => key))}
      />
    </View>
  );
}

interface PromotionRowProps {
  promotion: CardPromotion;
  offset: SharedValue<number>;
  viewable: SharedValue<string[]>;
}

/** A promotion in the list. The row grows when it scrolls into view. */
function PromotionRow({ promotion, offset, viewable }: PromotionRowProps) {
  const { t } = useTranslation();
  const { title, weekdays, image_url, id } = promotion;
  const key = String(id);
  const scaleStyle = useAnimatedStyle(() => {
    // At the top of the list, all rows have their full size.
    const isInView = offset.get() <= 0 || viewable.get().includes(key);
    const scale = isInView ? 1 : SCALE_OUT_OF_VIEW;
    return { transform: [{ scale: withTiming(scale, SCALE_ANIMATION) }] };
  });

  return (
    <Animated.View style={[styles.cell, scaleStyle]}>
      <Card onPress={() => navigationService.navigate('PromotionsCardDetail', { id })} style={styles.row}>
        <Image source={image_url} contentFit="cover" accessibilityLabel="" style={styles.picture} />
        <View style={styles.texts}>
          <TextView
            fontSize="SubheadlineM"
            fontType="Bold"
            textAlign="Left"
            nativeProps={{ numberOfLines: 1 }}
          >
            {title}
          </TextView>
          <TextView
            fontSize="BodyM"
            textColor="neutralLight"
            textAlign="Left"
            nativeProps={{ numberOfLines: 1 }}
          >
            {formatDaysOfWeek(weekdays, t)}
          </TextView>
          <PromotionChips promotion={promotion} />
        </View>
      </Card>
    </Animated.View>
  );
}

function PromotionsCardSkeleton() {
  const themedStyles = useThemeAwareObject(createStyles);
  return (
    <View style={[themedStyles.page, styles.list]}>
      {[1, 2, 3, 4, 5, 6].map((row) => (
        <View key={row} style={styles.cell}>
          <Card disabledOnPress shadowDisabled>
            <NorvelaSkeleton>
              <View style={styles.row}>
                <View style={styles.picture} />
                <View style={styles.texts}>
                  <View style={[styles.bar, { width: '100%' }]} />
                  <View style={[styles.bar, { width: '50%' }]} />
                </View>
              </View>
            </NorvelaSkeleton>
          </Card>
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  list: { paddingHorizontal: Spacing.space24H, paddingTop: Spacing.space8V, paddingBottom: Spacing.space24V },
  cell: { marginBottom: Spacing.space16V },
  row: { flexDirection: 'row', alignItems: 'center', gap: Spacing.space16H },
  picture: { width: 80, height: 80, borderRadius: 12 },
  texts: { flex: 1, gap: 2 },
  bar: { height: 16, borderRadius: 6, marginVertical: 6 },
});

const createStyles = (theme: Theme) =>
  StyleSheet.create({ page: { flex: 1, backgroundColor: theme.bg.base } });
