import { useFocusEffect } from '@react-navigation/native';
import { NorvelaButton, Spacing, TextView } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { StyleSheet } from 'react-native';
import { logEvent } from '@/app/shared/analytics';
import { viewEvent } from '@/app/shared/analyticsEvents';
import { Menu } from '@/app/shared/menu/Menu';
import { useMenuHook } from '@/app/shared/menu/useMenuHook';
import { navigationService, useRouteParams } from '@/app/shared/navigation';
import { useCountryTranslation } from '@/app/shared/useCountryTranslation';
import { MenuCloseBack } from '@/assets/drawings/menuIcons';
import { Layout } from '@/components/Layout';

const VIEW_MENU = viewEvent('view_menu');

/** Everything that the application offers, as the server orders it: a tab of the bar, or a screen over the home. */
export default function MenuScreen() {
  const { t } = useCountryTranslation();
  const isTab = useRouteParams('Menu')?.isFromBottomBar ?? false;
  const { getMenu } = useMenuHook();
  useFocusEffect(() => {
    logEvent(VIEW_MENU);
  });
  return (
    <Layout
      showBack={false}
      useScrollView={false}
      headerComponent={
        <TextView fontSize="SubheadlineL" fontType="Bold" nativeProps={{ accessibilityRole: 'header' }}>
          {t('menu_title_top_bar')}
        </TextView>
      }
      rightAction={isTab ? undefined : <MenuClose />}
    >
      <Menu data={getMenu()} containerStyle={styles.menu} />
    </Layout>
  );
}

function MenuClose() {
  const { t } = useTranslation();
  return (
    <NorvelaButton
      buttonType="SECONDARY"
      buttonSize="SMALL"
      iconOnly
      accessibilityLabel={t('close')}
      testID="test-id-menu-close"
      icon={(_size, fill) => <MenuCloseBack width={14} height={14} fill={fill} />}
      onPress={navigationService.goBack}
    />
  );
}

const styles = StyleSheet.create({ menu: { width: '100%', marginTop: Spacing.space24V } });
