import { NorvelaModal, useTheme } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { useWindowDimensions } from 'react-native';
import { ZeltoSvgIcon } from '@/components/ZeltoSvgIcon';

const PICTURE_HEIGHT = 230;

/** Dialog that announces cashback in the Web3 wallet to customers who come from its campaign. */
export function CardHomeCashbackZurModal() {
  const { t } = useTranslation();
  const { theme } = useTheme();
  const { width } = useWindowDimensions();
  return (
    <NorvelaModal
      show
      priority="notice"
      type="News"
      iconClose
      iconProps={{ iconBackgroundColor: theme.bg.neutralDark, iconWithoutPaddings: true }}
      iconCustom={() => <ZeltoSvgIcon name="IllustrationZoRazi" width={width} height={PICTURE_HEIGHT} />}
      title={t('zelto_card_dashboard_modal_cashback_zur_title')}
      subtitle={t('zelto_card_dashboard_modal_cashback_zur_subtitle')}
      buttonProps={{ text: t('understood') }}
    />
  );
}
