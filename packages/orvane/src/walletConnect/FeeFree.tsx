import { NorvelaSvg, useTheme } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { Chip } from '../ui/Chip';

/** Label that says that connecting a site or signing a message costs no fee. */
export function FeeFree() {
  const { t } = useTranslation();
  const { theme } = useTheme();
  return (
    <Chip
      icon={<NorvelaSvg name="Info" width={20} height={20} color={{ fill: theme.textColor.neutralDark }} />}
      text={t('orvane_mobile_wc_commission')}
      textColor="neutralDark"
      bgColor="neutral"
    />
  );
}
