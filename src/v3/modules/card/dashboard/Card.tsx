import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent } from 'react';
import { useRouteParams } from '@/app/shared/navigation';
import { useCardActive } from '@/money/card/cardQueries';
import { ZeltoCardOnboarding } from '../onboarding/ZeltoCardOnboarding';
import { DashboardCard } from './DashboardCard';
import { ZeltoCardServiceNotAvailable } from './ZeltoCardServiceNotAvailable';

/** The card's tab. Offers the card to customers who haven't joined the card service, shows it to others. */
export default function Card() {
  const bannerZur = useRouteParams('Card')?.bannerZur;
  const { data, state, retry } = useCardActive();

  // The customer may have joined on another device. The tab stays mounted, so the request is repeated at each
  // visit.
  const isFocused = useIsFocused();
  const refreshMembership = useEffectEvent(() => {
    if (state !== 'loading' && !data?.has_zelto_card_user) retry();
  });
  useEffect(() => {
    if (isFocused) refreshMembership();
  }, [isFocused]);

  if (state === 'error') return <ZeltoCardServiceNotAvailable />;
  // While it isn't known yet whether the customer has joined, the dashboard shows its skeleton.
  if (state === 'loading' || data?.has_zelto_card_user)
    return <DashboardCard bannerZur={Boolean(bannerZur)} />;
  return <ZeltoCardOnboarding />;
}
