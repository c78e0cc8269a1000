import {
  BottomSheet,
  NorvelaSvg,
  type NorvelaSvgName,
  Spacing,
  TextView,
  type Theme,
  useTheme,
  useThemeAwareObject,
} from '@zelto/norvela';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Pressable, StyleSheet, View } from 'react-native';
import { openRoute } from '@/app/shared/navigation';
import { isScreenAvailable } from '@/app/shared/offeredRoutes';
import type { RouteName } from '@/app/shared/routes';
import { trackTrade } from '../../account/tradeAccountEvents';
import { TinyButton } from '../TinyButton';

const SEGMENT_EVENTS_TRADE_ORDERBOOK = {
  SELECT_ZELTOTRADE_SHORTCUT: 'SELECT_ZELTOTRADE_SHORTCUT',
  SELECT_ZELTOTRADE_SHORTCUT_ORDERS: 'SELECT_ZELTOTRADE_SHORTCUT_ORDERS',
  SELECT_ZELTOTRADE_SHORTCUT_LEVELS: 'SELECT_ZELTOTRADE_SHORTCUT_LEVELS',
  SELECT_ZELTOTRADE_SHORTCUT_PREFERENCES: 'SELECT_ZELTOTRADE_SHORTCUT_PREFERENCES',
  SELECT_ZELTOTRADE_SHORTCUT_PRESENTATION_MODULE: 'SELECT_ZELTOTRADE_SHORTCUT_PRESENTATION_MODULE',
} as const;

interface Shortcut {
  icon: NorvelaSvgName;
  titleKey: string;
  descriptionKey: string;
  route: RouteName;
  event: string;
}

const SHORTCUTS: readonly Shortcut[] = [
  {
    icon: 'HistoryOrders',
    titleKey: 'zeltotrade_orders_title',
    descriptionKey: 'zeltotrade_progressive_fees_orders',
    route: 'ZeltoTradeOrders',
    event: SEGMENT_EVENTS_TRADE_ORDERBOOK.SELECT_ZELTOTRADE_SHORTCUT_ORDERS,
  },
  {
    icon: 'Trophy',
    titleKey: 'zeltotrade_progressive_fees_tax_leve_title',
    descriptionKey: 'zeltotrade_progressive_fees_fees',
    route: 'ZeltoTradeTaxLevel',
    event: SEGMENT_EVENTS_TRADE_ORDERBOOK.SELECT_ZELTOTRADE_SHORTCUT_LEVELS,
  },
  {
    icon: 'Settings',
    titleKey: 'zeltotrade_preferences_title',
    descriptionKey: 'zeltotrade_preferences_description',
    route: 'ZeltoTradeTradePreferences',
    event: SEGMENT_EVENTS_TRADE_ORDERBOOK.SELECT_ZELTOTRADE_SHORTCUT_PREFERENCES,
  },
  {
    icon: 'Trade',
    titleKey: 'zeltotrade_presentation_module_home_title',
    descriptionKey: 'zeltotrade_presentation_module_home_subtitle',
    route: 'ZeltoTradePresentationTrade',
    event: SEGMENT_EVENTS_TRADE_ORDERBOOK.SELECT_ZELTOTRADE_SHORTCUT_PRESENTATION_MODULE,
  },
];

/** Header of the trading home, with a button for the balances and a menu of the other trading screens. */
export function HeaderPairsComponent() {
  const { t } = useTranslation();
  const [isOpen, setOpen] = useState(false);
  return (
    <View style={layout.header}>
      <TextView fontSize="HeadelineM" fontType="Bold" textAlign="Left" style={layout.title} isHeading>
        {t('quotations')}
      </TextView>
      <TinyButton
        icon="MonetizationOn"
        label={t('zeltotrade_navigation_my_balance_title')}
        testID="trade-balances"
        handlerFunction={() => openRoute({ name: 'ZeltoTradeBalances' })}
      />
      <TinyButton
        icon="More"
        label={t('zeltotrade_progressive_fees_fast_access')}
        testID="trade-shortcuts"
        handlerFunction={() => {
          trackTrade(SEGMENT_EVENTS_TRADE_ORDERBOOK.SELECT_ZELTOTRADE_SHORTCUT);
          setOpen(true);
        }}
      />
      <BottomSheet
        show={isOpen}
        onClose={() => setOpen(false)}
        title={t('zeltotrade_progressive_fees_fast_access')}
      >
        {SHORTCUTS.filter(({ route }) => isScreenAvailable(route)).map(({ event, route, ...row }) => (
          <RowAction
            key={route}
            {...row}
            action={() => {
              trackTrade(event);
              setOpen(false);
              openRoute({ name: route });
            }}
          />
        ))}
      </BottomSheet>
    </View>
  );
}

interface RowActionProps extends Omit<Shortcut, 'route' | 'event'> {
  action: () => void;
}

function RowAction({ icon, titleKey, descriptionKey, action }: RowActionProps) {
  const { t } = useTranslation();
  const { theme } = useTheme();
  const styles = useThemeAwareObject(createStyles);
  return (
    <Pressable
      role="button"
      onPress={action}
      style={({ pressed }) => [styles.row, pressed && layout.pressed]}
    >
      <View style={styles.chip}>
        <NorvelaSvg name={icon} width={18} height={18} color={{ fill: theme.stroke.primary }} />
      </View>
      <View style={layout.texts}>
        <TextView fontSize="SubheadlineM" fontType="Bold" textAlign="Left">
          {t(titleKey)}
        </TextView>
        <TextView fontSize="BodyM" textColor="neutralLight" textAlign="Left">
          {t(descriptionKey)}
        </TextView>
      </View>
    </Pressable>
  );
}

const layout = StyleSheet.create({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Spacing.space12H,
    paddingHorizontal: Spacing.space20H,
    paddingVertical: Spacing.space12V,
  },
  title: { flex: 1 },
  texts: { flex: 1, gap: 2 },
  pressed: { opacity: 0.6 },
});

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    row: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: Spacing.space12H,
      minHeight: 72,
      paddingVertical: Spacing.space12V,
      borderBottomWidth: 1,
      borderBottomColor: theme.stroke.neutralLighter,
    },
    chip: {
      width: 38,
      height: 38,
      alignItems: 'center',
      justifyContent: 'center',
      borderRadius: 14,
      backgroundColor: theme.bg.primaryLighter,
    },
  });
