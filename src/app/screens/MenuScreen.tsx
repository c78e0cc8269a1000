import { useFocusEffect } from '@react-navigation/native';
import { NorvelaButton, Spacing, TextView } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { logEvent } from '@/app/shared/analytics';
import { viewEvent } from '@/app/shared/analyticsEvents';
import { useMenuHook } from '@/app/shared/menu/useMenuHook';
import { navigationService, useRouteParams } from '@/app/shared/navigation';
import { useCountryTranslation } from '@/app/shared/useCountryTranslation';
import { MenuCloseBack } from '@/assets/drawings/menuIcons';
import { Layout } from '@/components/Layout';
import { Menu } from '@/v3/modules/home/components/Menu';

const VIEW_MENU = viewEvent('view_menu');

/** Menu of all features, in the back end's order. Opens as a tab or as a screen over the home screen. */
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
        <TextView fontSize="SubheadlineL" fontType="Bold" isHeading>
          {t('menu_title_top_bar')}
        </TextView>
      }
      rightAction={isTab ? undefined : <MenuClose />}
    >
      <View style={styles.menu}>
        <Menu data={getMenu()} />
      </View>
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

const styles = StyleSheet.create({ menu: { flex: 1, width: '100%', paddingTop: Spacing.space24V } });
