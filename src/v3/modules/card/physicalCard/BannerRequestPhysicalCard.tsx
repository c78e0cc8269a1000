import { NorvelaBanner } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { navigationService } from '@/app/shared/navigation';
import { ZeltoSvgIcon } from '@/components/ZeltoSvgIcon';
import { DashboardBlock } from '../components/DashboardBlock';
import { logCardEvent, ZeltoCardEvents } from '../services/cardEvents';
import { useRequestPhysicalCard } from './useRequestPhysicalCard';

/** Banner that offers a plastic card. */
export function BannerRequestPhysicalCard() {
  const { t } = useTranslation();
  const { canRequestPhysicalCard } = useRequestPhysicalCard();
  if (!canRequestPhysicalCard) return null;
  return (
    <DashboardBlock>
      <NorvelaBanner
        type="WalletOne"
        size="Small"
        icon={() => <ZeltoSvgIcon name="OnboardingModal1" width={45} height={45} />}
        title={t('products_zelto_card_dashboard_request_card_banner_title')}
        handleOnPress={() => {
          logCardEvent(ZeltoCardEvents.SELECT_ZELTO_CARD_REQUEST_PHYSICAL);
          navigationService.navigate('FormAddressPhysicalCard');
        }}
      />
    </DashboardBlock>
  );
}
