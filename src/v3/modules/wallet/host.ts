import { applyRetryAfter } from '@zelto/core-library';
import type { ExchangeMovement, WalletHost } from '@zelto/orvane';
import { Linking } from 'react-native';
import { useSelector } from 'react-redux';
import { explainUnsentPayment } from '@/api/change';
import { fetchPublicData } from '@/api/fetchPublicData';
import { isPaying, isTooLateToSend, storePendingPayment } from '@/api/pendingPayments';
import { createApi } from '@/api/request/createApi';
import { beginRequest } from '@/api/request/customerRequest';
import { findOutcome, getUnresolvedPayments } from '@/api/unknownOutcome';
import { buildUserAgent } from '@/api/userAgent';
import { onLogout } from '@/api/userEpoch';
import { segmentSetup } from '@/app/shared/analytics';
import { subscribeToEvent } from '@/app/shared/events';
import { openRoute } from '@/app/shared/navigation';
import { consumePairing } from '@/app/shared/pairing';
import { shareOrCopy } from '@/app/shared/shareOrCopy';
import { hideToastNorvela, showPaymentToast, showToast } from '@/app/shared/toast';
import { walletAccessToken } from '@/app/shared/walletAccessToken';
import { walletSecrets } from '@/app/shared/walletSecrets';
import { LensSwiper } from '@/assets/drawings/social';
import { CodeScanner } from '@/components/codes/CodeScanner';
import { QrCode } from '@/components/codes/QrCode';
import { AnimationCopyClipboard } from '@/components/copy/AnimationCopyClipboard';
import { LoadError } from '@/components/LoadError';
import { PullToRefresh } from '@/components/refresh/PullToRefresh';
import { i18n } from '@/i18n/i18n';
import { formatAmount, updateAmountField } from '@/lib/core/amountField';
import { formatMoney, getNumberStyle, withCurrencyCode, withPercentSign } from '@/lib/core/numberFormats';
import { useAmountChange } from '@/lib/core/useAmountChange';
import { useCreateTransaction } from '@/money/creation/useCreateTransaction';
import { useConfirmationValues } from '@/money/resources/useConfirmationValues';
import { postTransactionOrThrow } from '@/money/transactions/transactionsRequests';
import { useFeeFormat } from '@/money/useFeeFormat';
import { useMoneyFormat } from '@/money/useMoneyFormat';
import { clipboard } from '@/platform/clipboard';
import { device } from '@/platform/device';
import { errorMonitoring } from '@/platform/errorMonitoring';
import { decryptText } from '@/platform/passphraseCipher';
import { plainStorage } from '@/platform/plainStorage';
import { isWebAddress } from '@/platform/webAddress';
import { settings } from '@/settings';
import type { RootState } from '@/store/rootReducer';
import { accountDataSelector } from '@/store/selectors';
import { store } from '@/store/store';

const showWalletToast: WalletHost['showToast'] = (textToast, action) => {
  const button = action && {
    showOnPressText: true,
    onPressText: action.text,
    onPress() {
      // The toast would cover the buttons of the screen that opens.
      store.dispatch(hideToastNorvela());
      action.onPress();
    },
  };
  showPaymentToast(textToast, button);
};

/** All data and functions of the application that the Web3 wallet has access to. */
export const walletHost: WalletHost = {
  settings: {
    ...settings.wallet,
    exchange: settings.hosts.main,
    authentication: settings.hosts.authentication,
    ipfsGateway: settings.social.ipfsGateway,
    social: { lens: settings.social.lensV2, site: settings.social.site },
  },
  async send(address, request) {
    const requestedAt = Date.now();
    const { send } = await beginRequest();
    // If the phone was asleep while the session was being renewed, a payment isn't sent any more.
    if (isPaying() && isTooLateToSend(requestedAt)) return { status: 400, headers: new Headers(), text: '' };
    const headers = Object.fromEntries(new Headers(request.headers));
    const { username } = store.getState().account.data;
    if (device.canSetUserAgent) {
      headers['User-Agent'] = await buildUserAgent(username ? `user:${username}` : undefined);
    }
    return send(address, { ...request, headers }, async (response) => {
      applyRetryAfter(response.headers.get('retry-after'), response.status);
      return { status: response.status, headers: response.headers, text: await response.text() };
    });
  },
  fetchPublicData,
  useCustomer() {
    const account = useSelector(accountDataSelector);
    const joinedAt = useSelector((state: RootState) => state.user.data?.date_joined);
    return { country: account?.country ?? undefined, currency: account?.currency, joinedAt };
  },
  getLoginPassword() {
    const { stored, encrypted } = store.getState().login;
    return stored?.password && encrypted ? decryptText(stored.password, settings.secretKey) : null;
  },

  walletAccessToken,
  storage: plainStorage,
  secrets: walletSecrets,
  onLogout,
  async storePendingPayment(pressedAt) {
    // If the device can't store payments, an earlier one is known only in memory.
    const earlier = getUnresolvedPayments().find(({ isOfWallet }) => isOfWallet);
    const ownPayment = earlier ? { earlier } : await storePendingPayment({ isOfWallet: true }, pressedAt);
    if ('earlier' in ownPayment) {
      explainUnsentPayment(ownPayment.earlier);
      return undefined;
    }
    return (outcome) => {
      if (outcome !== 'unknown') {
        ownPayment.end(outcome);
        return;
      }
      const lostPayment = ownPayment.markResponseLost();
      if (lostPayment) findOutcome(lostPayment, { isAwaited: true });
    };
  },
  onPushNotification(listener) {
    const subscription = subscribeToEvent('Pushs', listener);
    return () => void subscription.unsubscribe();
  },
  consumePairing,

  track: segmentSetup.track,
  screen: segmentSetup.screen,
  report: (message, tag) => errorMonitoring.report(message, tag),

  showToast: showWalletToast,
  showPassingToast: (text) => showToast(text),
  openLink(address) {
    if (isWebAddress(address)) Linking.openURL(address).catch(() => undefined);
  },
  copy(text) {
    clipboard.copy(text).then(
      () => showToast(i18n.t('copied_to_clipboard')),
      () => showToast(i18n.t('not_copied')),
    );
  },
  share: (text) => void shareOrCopy(text),
  formatAmountWithCode: (plain, code) => withCurrencyCode(formatAmount(plain, getNumberStyle()), code),
  usePriceFormatter: () => useMoneyFormat().price,
  formatPercent: (percent) => withPercentSign(formatMoney(percent)),
  useTransferFee() {
    const { getFeeRow } = useFeeFormat('SEND');
    return (fee) => {
      const { text, value, value2: worth } = getFeeRow(fee);
      return { text, value, worth };
    };
  },
  updateAmountField: (text, previous, precision) =>
    updateAmountField(text, previous, { ...getNumberStyle(), precision }),
  useAmountChange,
  useExchangeMovement(fees) {
    const { isCreating, create } = useCreateTransaction();
    const { isStillValid } = useConfirmationValues({
      // `loadState` isn't used, because the wallet's screens have their own retry buttons.
      fees: { ...fees, loadState: { state: 'loading', retry: () => undefined } },
    });
    const move = ({ body, secondFactor, onDone, onOutcomeUnknown }: ExchangeMovement) => {
      const { txn_type: txnType, gateway, amount, currency = '' } = body;
      let hasCode = false;
      return create({
        isStillValid,
        secondFactor: secondFactor === 'always' ? 'always' : { txnType, gateway, amount, currency },
        async send(otp_code) {
          hasCode = otp_code !== undefined;
          const api = await createApi('CREATE_TRANSACTION_REQUEST', true);
          return postTransactionOrThrow(api, { ...body, otp_code });
        },
        endsInPlace: true,
        onDone: () => onDone({ hasCode }),
        onOutcomeUnknown,
      });
    };
    return { isPending: isCreating, move };
  },
  openRoute: (name, params) => openRoute({ name, params }),

  QrCode,
  CopyButton: AnimationCopyClipboard,
  CodeScanner,
  PullToRefresh,
  SocialPicture: LensSwiper,
  LoadError,
};
