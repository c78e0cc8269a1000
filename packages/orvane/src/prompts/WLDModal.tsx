import { NorvelaModal, useTheme } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { host } from '../host';
import { WLD } from '../ui/icons';
import { isWithin30Days } from './isWithin30Days';
import { useDismissal } from './useDismissal';

/** Dialog that invites new customers to deposit WLD, a coin that many of them own. Opens by itself, once. */
export function WLDModal() {
  const { t } = useTranslation();
  const { theme } = useTheme();
  const { joinedAt } = host.useCustomer();
  const { isSet, set } = useDismissal('isWLDModalOpen');
  return (
    <NorvelaModal
      priority="notice"
      show={isSet === false && isWithin30Days(joinedAt)}
      onClose={set}
      title={t('orvane_mobile_wld_modal_title')}
      subtitle={t('orvane_mobile_wld_modal_subtitle')}
      iconProps={{ iconBackgroundColor: theme.bg.primaryLighter }}
      iconCustom={() => <WLD size={90} />}
      iconClose
      buttonProps={{
        text: t('orvane_mobile_wld_modal_button'),
        buttonOnPress: () => host.openRoute('Receive', { currency: 'WLD' }),
      }}
    />
  );
}
