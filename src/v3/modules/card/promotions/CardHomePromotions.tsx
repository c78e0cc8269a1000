import { Card, NorvelaSkeleton, SliderIndicator, Spacing, TextView } from '@zelto/norvela';
import { Image } from 'expo-image';
import { useTranslation } from 'react-i18next';
import { Pressable, StyleSheet, useWindowDimensions, View } from 'react-native';
import { navigationService } from '@/app/shared/navigation';
import { SectionTitle } from '@/components/SectionTitle';
import { SeeAll } from '@/components/SeeAll';
import type { CardPromotion } from '@/store/slices/card';
import { DashboardBlock } from '../components/DashboardBlock';
import { PromotionChips } from './PromotionChips';
import { formatDaysOfWeek } from './promotionModel';
import { useCardPromotions } from './useCardPromotions';

const MAX_VISIBLE = 5;
/** In points. Part of the window's width that a tile leaves free, so that the next tile is partly visible. */
const CONTAINER_PADDING_HORIZONTAL = 120;
/**
 * In points. Minimum distance from the start of one tile to the next, which leaves room for a chip beside the
 * picture.
 */
const MIN_STEP = 224;
const TILE_GAP = 12;

/** Dashboard block with the first of the current promotions for card payments. */
export function CardHomePromotions() {
  const { t } = useTranslation();
  const { width } = useWindowDimensions();
  const { data, isLoading } = useCardPromotions();

  if (isLoading) return <CardHomePromotionsSkeleton />;
  if (data.length === 0) return null;

  const step = Math.max(width - CONTAINER_PADDING_HORIZONTAL, MIN_STEP);
  return (
    <DashboardBlock>
      <Card disabledOnPress>
        <SectionTitle style={styles.title}>{t('zelto_card_module_home_promotions_title')}</SectionTitle>
        <SliderIndicator
          isDots={false}
          data={data.slice(0, MAX_VISIBLE)}
          keyExtractor={({ id }) => String(id)}
          snapToInterval={step}
          style={styles.slider}
          contentContainerStyle={styles.tiles}
          renderItem={({ item }) => <Tile promotion={item} width={step - TILE_GAP} />}
        />
        <SeeAll onPress={() => navigationService.navigate('PromotionsCard')} />
      </Card>
    </DashboardBlock>
  );
}

function Tile({ promotion, width }: { promotion: CardPromotion; width: number }) {
  const { t } = useTranslation();
  const { id, title, weekdays, image_url } = promotion;
  return (
    <Pressable
      accessibilityRole="button"
      onPress={() => navigationService.navigate('PromotionsCardDetail', { id })}
      style={({ pressed }) => [styles.tile, { width }, pressed && styles.pressed]}
    >
      <Image source={image_url} contentFit="cover" accessibilityLabel="" style={styles.picture} />
      <View style={styles.texts}>
        <TextView fontSize="BodyM" fontType="Bold" textAlign="Left" nativeProps={{ numberOfLines: 1 }}>
          {title}
        </TextView>
        <TextView
          fontSize="BodyS"
          textColor="neutralLight"
          textAlign="Left"
          nativeProps={{ numberOfLines: 1 }}
        >
          {formatDaysOfWeek(weekdays, t)}
        </TextView>
        <PromotionChips promotion={promotion} isDiscountHidden />
      </View>
    </Pressable>
  );
}

function CardHomePromotionsSkeleton() {
  return (
    <DashboardBlock>
      <Card disabledOnPress>
        <NorvelaSkeleton>
          <View style={[styles.bar, { width: '50%', height: 24 }]} />
          <View style={[styles.bar, { height: 96, borderRadius: 12 }]} />
          <View style={[styles.bar, { height: 20, marginBottom: 0 }]} />
        </NorvelaSkeleton>
      </Card>
    </DashboardBlock>
  );
}

const styles = StyleSheet.create({
  title: { marginBottom: Spacing.space12V },
  /** Cancels the card's padding, so that the next tile is visible up to the edge. */
  slider: { marginRight: -20 },
  tiles: { gap: TILE_GAP },
  tile: { flexDirection: 'row', alignItems: 'center', gap: Spacing.space12H },
  pressed: { opacity: 0.6 },
  picture: { width: 80, height: 80, borderRadius: 12 },
  texts: { flex: 1, gap: 2 },
  bar: { borderRadius: 6, marginBottom: Spacing.space16V },
});
