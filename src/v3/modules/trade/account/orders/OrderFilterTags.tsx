import { NorvelaSvg, NorvelaTag, Spacing, type Theme, useTheme, useThemeAwareObject } from '@zelto/norvela';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Pressable, ScrollView, StyleSheet } from 'react-native';
import { useSelector } from 'react-redux';
import { navigationService } from '@/app/shared/navigation';
import { setFiltersMyOrderStatus } from '@/money/market/tradeActions';
import { OrdersStatusEnum } from '@/store/constants/tradeOrders';
import type { RootState } from '@/store/rootReducer';
import { useAppDispatch } from '@/store/useAppDispatch';
import { BottomSheetTypeOrder } from './BottomSheetTypeOrder';
import { toggleStatus } from './ordersModel';

const statusTags = [
  { status: OrdersStatusEnum.OPENED, titleKey: 'zeltotrade_orders_opened_fiilter_title' },
  { status: OrdersStatusEnum.EXECUTED, titleKey: 'zeltotrade_orders_executed_filter_title' },
  { status: OrdersStatusEnum.CANCELED, titleKey: 'zeltotrade_orders_canceled_filter_title' },
];

const tagId = (position: number) => `tag-order-filter-${position}`;

/** Row above the order history with its most used filters, and a button for all filters. */
export function OrderFilterTags() {
  const { t } = useTranslation();
  const dispatch = useAppDispatch();
  const { theme } = useTheme();
  const styles = useThemeAwareObject(createStyles);
  const selectedStatuses = useSelector(({ zeltoTrade }: RootState) => zeltoTrade.myOrderStatusFilter);
  const [isSideSheetOpen, setSideSheetOpen] = useState(false);

  const renderChevron = () => (
    <NorvelaSvg
      name="ChevronDown"
      width={10}
      height={10}
      color={{ fill: theme.textColor[isSideSheetOpen ? 'primary' : 'neutralLight'] }}
    />
  );

  return (
    <>
      <ScrollView
        horizontal
        showsHorizontalScrollIndicator={false}
        style={styles.strip}
        contentContainerStyle={styles.tags}
      >
        <Pressable
          role="button"
          aria-label={t('filters')}
          testID={tagId(0)}
          onPress={() => navigationService.navigate('ZeltoTradeAvancedFilters')}
          style={({ pressed }) => [styles.settings, pressed && styles.pressed]}
        >
          <NorvelaSvg name="PageInfo" width={16} height={16} color={{ fill: theme.textColor.neutralLight }} />
        </Pressable>
        {statusTags.map(({ status, titleKey }, index) => (
          <NorvelaTag
            key={status}
            type="MultipleSelection"
            status={selectedStatuses.includes(status)}
            text={t(titleKey)}
            testID={tagId(index + 1)}
            onPress={() => dispatch(setFiltersMyOrderStatus(toggleStatus(selectedStatuses, status)))}
          />
        ))}
        <NorvelaTag
          text={t('zeltotrade_orders_type_orders_filter_title')}
          testID={tagId(4)}
          iconPosition="Right"
          icon={renderChevron}
          onPress={() => setSideSheetOpen(!isSideSheetOpen)}
        />
      </ScrollView>
      <BottomSheetTypeOrder isTypeOrderActive={isSideSheetOpen} setIsTypeOrderActive={setSideSheetOpen} />
    </>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    strip: { flexGrow: 0, flexShrink: 0 },
    tags: {
      gap: Spacing.space8H,
      paddingHorizontal: Spacing.space20H,
      paddingVertical: Spacing.space12V,
      alignItems: 'center',
    },
    settings: {
      width: 40,
      height: 40,
      alignItems: 'center',
      justifyContent: 'center',
      borderWidth: 1,
      borderRadius: 8,
      borderColor: theme.stroke.neutralLighter,
      backgroundColor: theme.bg.neutralLightest,
    },
    pressed: { opacity: 0.6 },
  });
