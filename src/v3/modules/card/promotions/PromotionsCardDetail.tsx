import {
  NorvelaButton,
  NorvelaSkeleton,
  NorvelaSvg,
  type NorvelaSvgName,
  Spacing,
  TextView,
  type TextViewProps,
  type Theme,
  useTheme,
  useThemeAwareObject,
} from '@zelto/norvela';
import dayjs from 'dayjs';
import { Image } from 'expo-image';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSelector } from 'react-redux';
import { navigationService, useRouteParams } from '@/app/shared/navigation';
import { useFormatter } from '@/lib/core/useNumberFormat';
import { formatFiatText } from '@/money/card/amounts';
import { accountCountrySelector } from '@/store/selectors';
import type { CardPromotion } from '@/store/slices/card';
import { CardLoadError } from '../components/CardLoadError';
import { getCardCountrySettings, toCardCountry } from '../personalData/personalDataModel';
import { externalLinks, openWebPage } from '../services/pages';
import { PromotionChips } from './PromotionChips';
import PromotionsCard from './PromotionsCard';
import { formatDaysOfWeek } from './promotionModel';
import { useCardPromotionsDetail } from './useCardPromotions';

/** Screen with one promotion and its conditions. If it has ended, the current promotions are listed. */
export default function PromotionsCardDetail() {
  const themedStyles = useThemeAwareObject(createStyles);
  const { id } = useRouteParams('PromotionsCardDetail') ?? {};
  const { data, isLoading, hasEnded, refetch } = useCardPromotionsDetail(id);

  if (isLoading) return <PromotionsCardDetailSkeleton />;
  if (hasEnded) return <PromotionsCard />;
  if (!data) return <CardLoadError onRetry={refetch} onBack={() => navigationService.goBack()} />;
  return (
    <ScrollView
      style={themedStyles.page}
      contentContainerStyle={styles.content}
      showsVerticalScrollIndicator={false}
    >
      <Promotion promotion={data} />
    </ScrollView>
  );
}

function Promotion({ promotion }: { promotion: CardPromotion }) {
  const { t } = useTranslation();
  const themedStyles = useThemeAwareObject(createStyles);
  const { width } = useWindowDimensions();
  const country = useSelector(accountCountrySelector);
  // Countries without a card service get Brazil's promotions.
  const { money } = getCardCountrySettings(toCardCountry(country) ?? 'BR');
  const formatFiat = useFormatter(formatFiatText);

  const { title, description, image_url, max_cashback, coupon_code, weekdays, promotion_url } = promotion;
  const of = t('zelto_card_module_home_promotions_date_format');
  /** For example "05 of May of 2026". */
  const formatDate = (date: string) => {
    const day = dayjs(date);
    return [day.format('DD'), of, day.format('MMMM'), of, day.format('YYYY')].join(' ');
  };
  const height = width - 2 * Spacing.space24H - 2 * Spacing.space24V;

  return (
    <>
      <Image
        source={image_url}
        contentFit="cover"
        accessibilityLabel=""
        style={[styles.picture, { height }]}
      />
      <TextView fontSize="HeadlineL" fontType="Bold" textAlign="Left" isHeading>
        {title}
      </TextView>
      <PromotionChips promotion={promotion} size="Large" />
      <View style={themedStyles.line} />
      <PromotionsCardDetailsRow iconName="CreditCard" title={description} />
      {Boolean(Number(max_cashback)) && (
        <PromotionsCardDetailsRow
          iconName="MonetizationOn"
          title={t('zelto_card_promotions_detail_screen_title_row_two', {
            cashback: formatFiat(max_cashback, money),
          })}
        />
      )}
      {Boolean(coupon_code) && (
        <PromotionsCardDetailsRow
          iconName="LocalActivity"
          title={t('zelto_card_promotions_detail_screen_title_row_four')}
          subtitle={coupon_code ?? ''}
        />
      )}
      <PromotionsCardDetailsRow iconName="Calendar" title={formatDaysOfWeek(weekdays, t)} />
      <PromotionsCardDetailsRow
        iconName="Clock"
        title={t('zelto_card_promotions_detail_screen_title_row_three', {
          startDate: formatDate(promotion.start_date),
          endDate: formatDate(promotion.end_date),
        })}
      />
      {Boolean(promotion_url) && (
        <PromotionsCardDetailsRow
          iconName="Link"
          title={promotion_url ?? ''}
          titleProps={{ textColor: 'primary', nativeProps: { numberOfLines: 1 } }}
        />
      )}
      <View style={themedStyles.line} />
      <NorvelaButton
        buttonType="TEXT_LINK"
        buttonSize="LARGE"
        text={t('zelto_card_promotions_detail_screen_footer_button_title')}
        showIcon
        icon={(_size, fill) => <NorvelaSvg name="OpenInNew" width={18} height={18} color={{ fill }} />}
        onPress={() => openWebPage(externalLinks.promotions_terms(country))}
      />
    </>
  );
}

interface PromotionsCardDetailsRowProps {
  iconName: NorvelaSvgName;
  title: string;
  subtitle?: string;
  titleProps?: Partial<TextViewProps>;
}

function PromotionsCardDetailsRow({ iconName, title, subtitle, titleProps }: PromotionsCardDetailsRowProps) {
  const { theme } = useTheme();
  const themedStyles = useThemeAwareObject(createStyles);
  return (
    <View style={styles.row}>
      <View style={themedStyles.icon}>
        <NorvelaSvg name={iconName} width={20} height={20} color={{ fill: theme.textColor.primary }} />
      </View>
      <TextView
        fontSize="BodyM"
        fontType="Medium"
        textColor="neutralLight"
        textAlign="Left"
        style={!subtitle && styles.grow}
        {...titleProps}
      >
        {title}
      </TextView>
      {subtitle && (
        <TextView fontSize="BodyM" fontType="Bold" textAlign="Left" style={styles.grow}>
          {subtitle}
        </TextView>
      )}
    </View>
  );
}

function PromotionsCardDetailSkeleton() {
  const themedStyles = useThemeAwareObject(createStyles);
  const { height } = useWindowDimensions();
  const barHeights = [24, 20, 44, 44, 44, 44];
  return (
    <View style={[themedStyles.page, styles.content]}>
      <NorvelaSkeleton>
        <View style={[styles.picture, { height: height * 0.35 }]} />
        {barHeights.map((barHeight, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: placeholders that never change.
          <View key={index} style={[styles.bar, { height: barHeight }]} />
        ))}
      </NorvelaSkeleton>
    </View>
  );
}

const styles = StyleSheet.create({
  content: {
    gap: Spacing.space12V,
    paddingHorizontal: Spacing.space24H,
    paddingTop: Spacing.space8V,
    paddingBottom: Spacing.space32V,
  },
  picture: { width: '100%', borderRadius: 18 },
  row: { flexDirection: 'row', alignItems: 'center', gap: Spacing.space12H },
  grow: { flex: 1 },
  bar: { width: '100%', borderRadius: 8, marginTop: Spacing.space16V },
});

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    page: { flex: 1, backgroundColor: theme.bg.base },
    line: { height: 1, marginVertical: Spacing.space4V, backgroundColor: theme.stroke.neutralLighter },
    icon: { padding: 12, borderRadius: 22, backgroundColor: theme.bg.primaryLightest },
  });
