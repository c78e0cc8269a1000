import { useEffect, useState } from 'react';
import { ESection, useFeatures } from '@/app/shared/useFeatures';
import { useGetDistinctDevices } from '@/money/market/useMarket';
import { plainStorage } from '@/platform/plainStorage';
import { EnabledSliderEnum } from '@/store/constants/tradeOrders';
import { SHOW_PRESENTATION_MODULE_TRADE } from '../../account/entrance/presentationSeen';

const HooksStateStatusEnum = { IDLE: 'idle', RESOLVED: 'resolved', REJECTED: 'rejected' } as const;
type Status = (typeof HooksStateStatusEnum)[keyof typeof HooksStateStatusEnum];

/** Whether the customer is new, that is, has never traded from this application. False until known. */
const shouldExecuteRedirect = (devices: readonly string[] | undefined): boolean =>
  devices !== undefined &&
  !devices.includes(EnabledSliderEnum.SUPERAPP_IOS) &&
  !devices.includes(EnabledSliderEnum.SUPERAPP_ANDROID);

/** Whether the introduction to trading should open before the trading home screen. */
export function useRedirectIfPresentationShown() {
  const { distinctDevices } = useGetDistinctDevices();
  const { isSectionEnabled } = useFeatures();
  const isOffered = isSectionEnabled(ESection.CHART_ZELTO_TRADE);
  const isNewcomer = shouldExecuteRedirect(distinctDevices);
  const [state, setState] = useState<{ shouldShowPresentationModule: boolean; status: Status }>({
    shouldShowPresentationModule: false,
    status: HooksStateStatusEnum.IDLE,
  });
  useEffect(() => {
    let isLatest = true;
    const decide = async () => {
      // If storage can't be read, the customer counts as having seen the introduction.
      const stored =
        isOffered && (await plainStorage.getItem(SHOW_PRESENTATION_MODULE_TRADE).catch(() => 'true'));
      if (!isLatest) return;
      setState({
        shouldShowPresentationModule: isOffered && isNewcomer && stored !== 'true',
        status: isOffered ? HooksStateStatusEnum.RESOLVED : HooksStateStatusEnum.REJECTED,
      });
    };
    decide();
    return () => {
      isLatest = false;
    };
  }, [isOffered, isNewcomer]);
  return state;
}
