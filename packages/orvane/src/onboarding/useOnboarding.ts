import { useFocusEffect } from '@react-navigation/native';
import { useQueryClient } from '@tanstack/react-query';
import { useCallback, useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { readAccountsAgain, setAccounts, type WalletAccount } from '../core/account';
import { postCreateAccount } from '../core/addresses';
import { apiOrvane } from '../core/clients';
import { TERMS_PRIVACY_BY_COUNTRY } from '../core/constants';
import { tellFailure } from '../core/failure';
import { useUser } from '../core/user';
import { getWalletToken } from '../core/walletToken';
import { host } from '../host';
import { SEGMENT_EVENTS } from '../ui/events';

interface CreationAnswer {
  newAccount: boolean;
  account?: WalletAccount[];
  /** Why no account was made. */
  data?: { detail?: string };
}

/** The customer's first visit: one press creates the wallet, and the navigator shows it. */
export function useOnboarding() {
  const { t } = useTranslation();
  const cache = useQueryClient();
  const { selectedChain } = useUser();
  const { country = '' } = host.useCustomer();
  const [acceptedTYC, setAcceptedTYC] = useState(false);
  const [isCreating, setIsCreating] = useState(false);

  useFocusEffect(useCallback(() => host.screen(SEGMENT_EVENTS.VIEW_ORVANE_WELCOME, { country }), [country]));
  useEffect(() => {
    // The first sight of the offer counts by itself.
    host.screen(SEGMENT_EVENTS.VIEW_ORVANE_WELCOME);
    // Asked for while the customer reads, so that the press needn't wait for it.
    getWalletToken({ isAhead: true });
  }, []);

  /** Whether there is a wallet by now. Its address leads on to the panel. */
  async function create(): Promise<boolean> {
    // The keys are tied to the token: without one there is no wallet to be made, and the refusal has been told.
    const orvaneSecret = await getWalletToken();
    if (!orvaneSecret) return false;
    try {
      const address = postCreateAccount(selectedChain.baseUrlAccounts);
      const { data } = await apiOrvane.post<CreationAnswer>(address, { orvaneSecret, country });
      if (data.newAccount && data.account?.[0]?.address) {
        host.track(SEGMENT_EVENTS.SELECT_ORVANE_WELCOME, { country });
        host.track(SEGMENT_EVENTS.RESPONSE_ORVANE_ACCOUNT_CREATION_SUCCESS, { country });
        setAccounts(cache, data.account);
        return true;
      }
      // There may be one already, from a request whose answer was lost.
      const accounts = await readAccountsAgain(cache);
      if (accounts.length === 0) host.showToast(data.data?.detail ?? t('bad_connection_description'));
      return accounts.length > 0;
    } catch (failure) {
      const accounts = await readAccountsAgain(cache).catch(() => []);
      if (accounts.length === 0) tellFailure(failure, "The wallet wasn't created");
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
      // After a success the buttons stay disabled until the navigator has replaced this screen.
      if (await create()) return;
      setIsCreating(false);
    },
  };
}
