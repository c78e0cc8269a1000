import { BottomSheet, Spacing } from '@zelto/norvela';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { convertSnakeToCamelCase } from '@/app/shared/convertSnakeToCamelCase';
import { useMenuHook } from '@/app/shared/menu/useMenuHook';
import { useCountryTranslation } from '@/app/shared/useCountryTranslation';
import type { MenuItem } from '@/store/slices/menu';
import { Menu } from '../components/Menu';
import { NorvelaCircularButton } from '../components/NorvelaCircularButton';
import { ModuleItem } from '../frame/ModuleItem';
import type { WidgetProps } from '../layout/moduleNames';
import { useOperationsCoachMark } from './useOperationsCoachMark';

const ICON_MENU_OPERATION_SIZE = 22;
/** Name of the entry whose children are the groups of operations in the bottom sheet. */
const MORE = 'more';
/** Type of an entry that opens this bottom sheet. */
const SHEET_ACTION = 'bottomSheet';
const BaseTextEvents = 'select_module_operations';

/** Widget with buttons for the money operations that the server has chosen. */
export function OperationsWidgetAdapted({ config, position, size }: WidgetProps) {
  const { t } = useCountryTranslation();
  const { handlerOnPress, isItemOffered, menuRedirectDefault } = useMenuHook();
  const [isSheetOpen, setSheetOpen] = useState(false);
  const coachMark = useOperationsCoachMark();

  const menus = convertSnakeToCamelCase<MenuItem[]>(config?.menus ?? []);
  const more = menus.find(({ name }) => name === MORE)?.children ?? [];
  const opensSheet = (item: MenuItem) => item.callToAction?.type === SHEET_ACTION;
  // The row keeps its buttons, even those that are switched off.
  const visibleItems = menus.filter(
    (item) => isItemOffered({ ...item, enabled: true }) && (!opensSheet(item) || more.length > 0),
  );
  if (visibleItems.length === 0) return null;

  const handlePress = (item: MenuItem) =>
    handlerOnPress({
      item,
      labelEvents: BaseTextEvents,
      paramsEvents: { position, source: 'home', bottoms_options: 4, size },
      menuRedirect: { ...menuRedirectDefault, [SHEET_ACTION]: { onPress: () => setSheetOpen(true) } },
    });

  return (
    <ModuleItem
      type="Adapted"
      coachMarkProps={{
        ...coachMark,
        title: t('module_coachmark_operation_title'),
        description: t('module_coachmark_operation_description'),
        textAction: t('module_coachmark_operation_textAction'),
      }}
    >
      <View style={styles.row}>
        {visibleItems.map((item) => (
          <NorvelaCircularButton
            key={item.name}
            text={t(item.title ?? '')}
            iconName={item.icon}
            iconUrl={item.iconUrl}
            iconSize={ICON_MENU_OPERATION_SIZE}
            testId={`operation-${item.name}`}
            onHandlePress={() => handlePress(item)}
          />
        ))}
      </View>
      <BottomSheet show={isSheetOpen} onClose={() => setSheetOpen(false)} isList>
        <Menu
          data={more}
          onPress={(item) => {
            setSheetOpen(false);
            handlePress(item);
          }}
        />
      </BottomSheet>
    </ModuleItem>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'space-evenly', marginHorizontal: -Spacing.space8H },
});
