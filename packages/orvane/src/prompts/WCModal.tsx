import { NorvelaModal, useTheme } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { SCREENS } from '../navigation/screens';
import { isScreenAvailable, walletNavigation } from '../navigation/walletNavigation';
import { WalletConnectIso } from '../ui/icons';
import { useDismissal } from './useDismissal';

/** Dialog that introduces the scanner for connecting the wallet with sites. Opens by itself, once. */
export function WCModal() {
  const { t } = useTranslation();
  const { theme } = useTheme();
  const { isSet, set } = useDismissal('isWCModalOpened');
  return (
    <NorvelaModal
      type="News"
      priority="notice"
      show={isSet === false && isScreenAvailable(SCREENS.CAMERA)}
      onClose={set}
      title={t('orvane_mobile_wc_modal_title')}
      subtitle={t('orvane_mobile_wc_modal_subtitle')}
      iconProps={{ iconBackgroundColor: theme.bg.neutralDarkest }}
      iconCustom={() => <WalletConnectIso size={104} />}
      iconClose
      buttonProps={{
        text: t('orvane_mobile_wc_modal_button'),
        buttonOnPress: () => walletNavigation.open(SCREENS.CAMERA),
      }}
    />
  );
}
