import { HeaderBar, useTheme } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { Pressable, StyleSheet } from 'react-native';
import { icon } from '@/assets/drawings/drawing';

const Menu = icon(
  'M150-240q-12.75 0-21.37-8.68-8.63-8.67-8.63-21.5 0-12.82 8.63-21.32 8.62-8.5 21.37-8.5h660q12.75 0 21.38 8.68 8.62 8.67 8.62 21.5 0 12.82-8.62 21.32-8.63 8.5-21.38 8.5H150Zm0-210q-12.75 0-21.37-8.68-8.63-8.67-8.63-21.5 0-12.82 8.63-21.32 8.62-8.5 21.37-8.5h660q12.75 0 21.38 8.68 8.62 8.67 8.62 21.5 0 12.82-8.62 21.32-8.63 8.5-21.38 8.5H150Zm0-210q-12.75 0-21.37-8.68-8.63-8.67-8.63-21.5 0-12.82 8.63-21.32 8.62-8.5 21.37-8.5h660q12.75 0 21.38 8.68 8.62 8.67 8.62 21.5 0 12.82-8.62 21.32-8.63 8.5-21.38 8.5H150Z',
);

/**
 * Title bar of the oldest screens, with a button that opens the menu. New screens use `HeaderBar` of the
 * design system.
 */
export function Header({ title, toggleDrawer }: { title: string; toggleDrawer: () => void }) {
  const { t } = useTranslation();
  const { theme } = useTheme();
  return (
    <HeaderBar
      title={title}
      style={{ backgroundColor: theme.bg.primaryLighter }}
      left={
        <Pressable
          role="button"
          aria-label={t('menu_title_top_bar')}
          onPress={() => toggleDrawer()}
          style={styles.menu}
        >
          <Menu width={24} height={24} fill={theme.textColor.primary} />
        </Pressable>
      }
    />
  );
}

const styles = StyleSheet.create({
  menu: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
});
