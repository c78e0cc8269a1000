import { Platform } from 'react-native';
import { setRedirectUserTo } from '@/api/actions/userActions';
import { isUnlockPending } from '@/app/lock/appLock';
import { resolvePath } from '@/app/shared/links';
import { WALLET_PATH } from '@/app/shared/linkTable';
import { type Destination, isHomeInStack, openRoute } from '@/app/shared/navigation';
import { findAvailableRoute } from '@/app/shared/offeredRoutes';
import { storePairing } from '@/app/shared/pairing';
import { getInitialLink, onLink } from '@/platform/incomingLinks';
import { dispatchDeepLink } from '@/store/slices/deeplinking';
import { store } from '@/store/store';
import { getLinkPath, getPairingLink, getRedirectPath, isWalletLink, parseUrlDeepLinking } from './linkText';
import { warnOfChangedReceiver } from './pendingLink';

/**
 * The screens that invitations and links in e-mails about the account lead to. They open at once, without
 * login or unlock.
 */
const ACCOUNT_ROUTES = [
  'Register',
  'CheckDevice',
  'ResetPasswordSteps',
  'FreezeAccount',
  'Reset2faIntro',
  'ConfirmEmail',
];

const isPrivate = ({ name }: Destination) => findAvailableRoute(name)?.access === 'signedIn';

/** Stores a link that connects a website with the Web3 wallet. Returns false for any other link. */
async function saveOrvaneParams(link: string): Promise<boolean> {
  const pairing = getPairingLink(link);
  if (!pairing) return false;
  await storePairing(Platform.OS === 'android' ? link : pairing);
  return true;
}

/**
 * Returns the in-app path that a link leads to. A link that connects a website with the wallet is stored for
 * the wallet, too.
 */
async function getInAppPath(link: string): Promise<string | undefined> {
  const isForWallet = (await saveOrvaneParams(link)) || isWalletLink(link);
  return isForWallet ? WALLET_PATH : getLinkPath(link);
}

/**
 * Reads the link that started the application. Returns its destination if it opens at once: links from
 * e-mails about the account and invitations do. Any other link is kept until the unlock or, if there is none,
 * until the home screen is shown.
 */
export async function consumeInitialLink(): Promise<Destination | undefined> {
  const link = await getInitialLink().catch(() => undefined);
  const path = link && (await getInAppPath(link));
  const destination = path ? resolvePath(path) : undefined;
  // Removes a link that was left over when the application was last closed.
  store.dispatch(setRedirectUserTo(null));
  if (!link || !destination) return undefined;

  if (ACCOUNT_ROUTES.includes(destination.name)) return destination;

  if (path === WALLET_PATH) {
    store.dispatch(setRedirectUserTo(WALLET_PATH));
  } else {
    store.dispatch(dispatchDeepLink(parseUrlDeepLinking(link)));
    store.dispatch(setRedirectUserTo(getRedirectPath(link)));
  }
  return undefined;
}

/** Opens a link that arrives while the application is running, or keeps it until the unlock. */
async function followLink(link: string): Promise<void> {
  const path = await getInAppPath(link);
  const destination = path ? resolvePath(path) : undefined;
  if (!path || !destination) return;
  warnOfChangedReceiver(destination);
  const canOpen = !isPrivate(destination) || (isHomeInStack() && !isUnlockPending());
  if (canOpen) openRoute(destination);
  else store.dispatch(setRedirectUserTo(path));
}

/** Starts to follow incoming links. Returns a function that stops it. */
export const watchLinks = (): (() => void) => onLink(followLink);
