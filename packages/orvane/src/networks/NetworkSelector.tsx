import { useRoute } from '@react-navigation/native';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useUser } from '../core/user';
import { host } from '../host';
import { SEGMENT_EVENTS } from '../ui/events';
import { HeaderPill } from '../ui/HeaderPill';
import { NetworkBottomsheet } from './NetworkBottomsheet';
import { NetworkIcon } from './NetworkIcon';

/** Header button that shows the selected network and lets the customer change it. */
export function NetworkSelector({ isZurEnabled }: { isZurEnabled?: boolean }) {
  const { t } = useTranslation();
  const { name: section } = useRoute();
  const { selectedChain } = useUser();
  const [isOpen, setIsOpen] = useState(false);

  const handlePress = () => {
    host.track(SEGMENT_EVENTS.SELECT_ORVANE_REQUEST_SWITCH_NETWORK, { section });
    setIsOpen(true);
  };

  return (
    <>
      <HeaderPill
        label={`${selectedChain.name}. ${t('orvane_mobile_select_the_network')}`}
        testID="network-selector"
        onPress={handlePress}
      >
        <NetworkIcon network={selectedChain} size={24} />
      </HeaderPill>
      <NetworkBottomsheet
        isBottomsheetOpen={isOpen}
        onClose={() => setIsOpen(false)}
        isZurEnabled={isZurEnabled}
      />
    </>
  );
}
