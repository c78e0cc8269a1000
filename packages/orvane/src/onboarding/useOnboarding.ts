import { useFocusEffect } from '@react-navigation/native';
import { useQueryClient } from '@tanstack/react-query';
import { useCallback, useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { reloadAccounts, setAccounts, type WalletAccount } from '../core/account';
import { postCreateAccount } from '../core/addresses';
import { apiOrvane } from '../core/clients';
import { TERMS_PRIVACY_BY_COUNTRY } from '../core/constants';
import { reportFailure } from '../core/failure';
import { useUser } from '../core/user';
import { getWalletAccessToken } from '../core/walletAccessToken';
import { host } from '../host';
import { SEGMENT_EVENTS } from '../ui/events';

interface CreationResponse {
  newAccount: boolean;
  account?: WalletAccount[];
  /** Why no account was created. */
  data?: { detail?: string };
}

/** State of the onboarding screen. One press creates the wallet, and the navigator then shows it. */
export function useOnboarding() {
  const { t } = useTranslation();
  const cache = useQueryClient();
  const { selectedChain } = useUser();
  const { country = '' } = host.useCustomer();
  const [acceptedTYC, setAcceptedTYC] = useState(false);
  const [isCreating, setIsCreating] = useState(false);

  useFocusEffect(useCallback(() => host.screen(SEGMENT_EVENTS.VIEW_ORVANE_WELCOME, { country }), [country]));
  useEffect(() => {
    // Sent only once, when the screen is mounted. The event above, with the country, is sent each time the
    // screen is shown.
    host.screen(SEGMENT_EVENTS.VIEW_ORVANE_WELCOME);
    // Loads the wallet token while the customer reads, so that the press doesn't have to wait for it.
    getWalletAccessToken({ isPrefetch: true });
  }, []);

  /**
   * Creates the wallet, and resolves to whether the customer has one now. Once its address is known, the
   * navigator shows the dashboard.
   */
  async function createWallet(): Promise<boolean> {
    // The wallet's keys are tied to the token, so without a token no wallet can be created. The customer has
    // been told why.
    const orvaneSecret = await getWalletAccessToken();
    if (!orvaneSecret) return false;
    try {
      const url = postCreateAccount(selectedChain.baseUrlAccounts);
      const { data } = await apiOrvane.post<CreationResponse>(url, { orvaneSecret, country });
      if (data.newAccount) {
        host.track(SEGMENT_EVENTS.SELECT_ORVANE_WELCOME, { country });
        host.track(SEGMENT_EVENTS.RESPONSE_ORVANE_ACCOUNT_CREATION_SUCCESS, { country });
        if (data.account?.[0]?.address) {
          setAccounts(cache, data.account);
          return true;
        }
      }
      // The customer may already have a wallet, from a request whose response was lost.
      const accounts = await reloadAccounts(cache);
      if (accounts.length === 0) host.showToast(data.data?.detail ?? t('bad_connection_description'));
      return accounts.length > 0;
    } catch (failure) {
      const accounts = await reloadAccounts(cache).catch(() => []);
      if (accounts.length === 0) reportFailure(failure, "The wallet wasn't created");
      return accounts.length > 0;
    }
  }

  return {
    acceptedTYC,
    isCreating,
    handleTrackTYC: () => {
      host.track(SEGMENT_EVENTS.SELECT_ORVANE_AGREE_TERMS, { country });
      setAcceptedTYC(!acceptedTYC);
    },
    handleOpenTyC: () => host.openLink(TERMS_PRIVACY_BY_COUNTRY(country)),
    handleOnContinue: async () => {
      setIsCreating(true);
      const hasWallet = await createWallet();
      // After a success the button keeps loading until the navigator has replaced this screen.
      if (!hasWallet) setIsCreating(false);
    },
  };
}
