import { Spacing, TextView } from '@zelto/norvela';
import { ScrollView, type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import type { MenuItem } from '@/store/slices/menu';
import { useCountryTranslation } from '../useCountryTranslation';
import { NorvelaCircularButton } from './NorvelaCircularButton';
import { useMenuHook } from './useMenuHook';

interface MenuProps {
  /** Sections with their entries. */
  data: readonly MenuItem[];
  /** Takes the place of the menu's own answer to a press. */
  onPress?: (item: MenuItem) => void;
  containerStyle?: StyleProp<ViewStyle>;
  titleStyle?: StyleProp<TextStyle>;
  /** The row of a section's entries. */
  containerButtonStyle?: StyleProp<ViewStyle>;
  itemContainerStyle?: StyleProp<ViewStyle>;
}

/** The server's shortcuts by section, without those that lead nowhere. */
export function Menu({
  data,
  onPress,
  containerStyle,
  titleStyle,
  containerButtonStyle,
  itemContainerStyle,
}: MenuProps) {
  const { t } = useCountryTranslation();
  const { handlerOnPress, offeredSections } = useMenuHook();
  return (
    <ScrollView bounces={false} showsVerticalScrollIndicator={false} style={containerStyle}>
      {offeredSections(data).map(({ name, title = '', children }) => (
        <View key={name ?? title} style={styles.section}>
          <TextView
            fontSize="SubheadlineL"
            fontType="Bold"
            textColor="neutralDark"
            textAlign="Left"
            style={titleStyle}
            nativeProps={{ accessibilityRole: 'header' }}
          >
            {t(title)}
          </TextView>
          <View style={[styles.items, containerButtonStyle]}>
            {children?.map((item) => (
              <NorvelaCircularButton
                key={item.name}
                text={t(item.title ?? '')}
                iconName={item.icon}
                iconUrl={item.iconUrl}
                iconSize={20}
                testId={`menu-item-${item.name}`}
                containerButtonStyle={itemContainerStyle}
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
  section: { marginBottom: Spacing.space24V, gap: Spacing.space16V },
  items: { flexDirection: 'row', flexWrap: 'wrap', rowGap: Spacing.space16V },
});
