import { Spacing } from '@zelto/norvela';
import { ScrollView, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useMenuHook } from '@/app/shared/menu/useMenuHook';
import { useCountryTranslation } from '@/app/shared/useCountryTranslation';
import { SectionTitle } from '@/components/SectionTitle';
import type { MenuItem } from '@/store/slices/menu';
import { NorvelaCircularButton } from './NorvelaCircularButton';

const ICON_MENU_SIZE = 20;

interface MenuProps {
  /** Groups: a title and the entries below it. */
  data: readonly MenuItem[];
  /** Called for a pressed entry instead of the menu's own handler. */
  onPress?: (item: MenuItem) => void;
  containerStyle?: StyleProp<ViewStyle>;
}

/** The customer's menu, in groups. Entries that are disabled or whose screen isn't available are left out. */
export function Menu({ data, onPress, containerStyle }: MenuProps) {
  const { t } = useCountryTranslation();
  const { handlerOnPress, isItemOffered } = useMenuHook();

  return (
    <ScrollView bounces={false} showsVerticalScrollIndicator={false} contentContainerStyle={containerStyle}>
      {data.map((group) => (
        <View key={group.name} style={styles.group}>
          <SectionTitle>{t(group.title ?? '')}</SectionTitle>
          <View style={styles.items}>
            {group.children?.filter(isItemOffered).map((item) => (
              <NorvelaCircularButton
                key={item.name}
                text={t(item.title ?? '')}
                iconName={item.icon}
                iconUrl={item.iconUrl}
                iconSize={ICON_MENU_SIZE}
                testId={`${item.name}_button_id`}
                onHandlePress={() => (onPress ? onPress(item) : handlerOnPress({ item }))}
              />
            ))}
          </View>
        </View>
      ))}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  group: { marginBottom: Spacing.space24V, gap: Spacing.space16V },
  items: { flexDirection: 'row', flexWrap: 'wrap', rowGap: Spacing.space20V },
});
