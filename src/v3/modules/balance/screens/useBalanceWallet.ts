import { useEffect, useState } from 'react';
import { logEvent } from '@/app/shared/analytics';
import { actionEvent } from '@/app/shared/analyticsEvents';
import { openRoute, useRouteParams } from '@/app/shared/navigation';
import { isScreenAvailable } from '@/app/shared/offeredRoutes';
import { SEGMENT_EVENTS_BALANCE_WIDGET } from '@/components/total/totalEvents';
import {
  type BalanceView,
  EnumBalanceViews,
  KEY_BALANCE_PERSIST,
  KEY_VIEW,
} from '@/money/balances/balanceViews';
import { plainStorage } from '@/platform/plainStorage';

/** Reads which view to open and whether this is the first visit on this device, and records the visit. */
async function loadPreferences(): Promise<{ view: BalanceView; isFirstVisit: boolean }> {
  const [storedView, visitFlag] = await Promise.all([
    plainStorage.getItem(KEY_VIEW),
    plainStorage.getItem(KEY_BALANCE_PERSIST),
  ]);
  const isFirstVisit = visitFlag === null;
  if (isFirstVisit) await plainStorage.setItem(KEY_BALANCE_PERSIST, 'true');
  const isWallet = storedView === EnumBalanceViews.Wallet;
  return { view: isWallet ? EnumBalanceViews.Wallet : EnumBalanceViews.Summary, isFirstVisit };
}

export function useBalanceWallet() {
  const link = useRouteParams('Balance')?.link;
  const [view, setView] = useState<BalanceView>();
  const [isInfoVisible, setInfoVisible] = useState(false);
  const [isExpanded, setExpanded] = useState(false);

  useEffect(() => {
    if (link === 'Prices' && isScreenAvailable('Rates')) openRoute({ name: 'Rates' });
  }, [link]);

  useEffect(() => {
    loadPreferences()
      .catch(() => ({ view: EnumBalanceViews.Summary, isFirstVisit: false }))
      .then((preferences) => {
        setView(preferences.view);
        setInfoVisible(preferences.isFirstVisit);
      });
  }, []);

  /**
   * Switches to the wallet view, which lists the currencies of the wallet and the investments. Later visits
   * begin with that view, until the customer logs out.
   */
  const showWallet = () => {
    plainStorage.setItem(KEY_VIEW, EnumBalanceViews.Wallet).catch(() => undefined);
    logEvent(actionEvent(SEGMENT_EVENTS_BALANCE_WIDGET.SELECT_HOME_BALANCE));
    setView(EnumBalanceViews.Wallet);
  };

  return { view, setView, showWallet, isInfoVisible, setInfoVisible, isExpanded, setExpanded };
}
