import { Platform } from 'react-native';
import { setRedirectUserTo } from '@/api/actions/userActions';
import { isUnlockPending } from '@/app/lock/appLock';
import { resolvePath } from '@/app/shared/links';
import { WALLET_PATH } from '@/app/shared/linkTable';
import { type Destination, homeStands, openRoute } from '@/app/shared/navigation';
import { offeredRoute } from '@/app/shared/offeredRoutes';
import { keepPairing } from '@/app/shared/pairing';
import { checkBiometry } from '@/app/shared/unlock';
import { initialLink, onLink } from '@/platform/incomingLinks';
import { dispatchDeepLink } from '@/store/slices/deeplinking';
import { store } from '@/store/store';
import { opensWallet, pairingOf, parseUrlDeepLinking, pathOfLink, redirectTarget } from './linkText';
import { tellOfReceiver } from './waitingLink';

/** Where the links in e-mails about the account lead. They open at once, without login or unlock. */
const ACCOUNT_ROUTES = [
  'CheckDevice',
  'ResetPasswordSteps',
  'FreezeAccount',
  'Reset2faIntro',
  'ConfirmEmail',
];

const isPrivate = ({ name }: Destination) => offeredRoute(name)?.access === 'signedIn';

/** Stores a link that connects a site with the wallet. False when the link is no such one. */
async function saveOrvaneParams(link: string): Promise<boolean> {
  const pairing = pairingOf(link);
  if (!pairing) return false;
  await keepPairing(Platform.OS === 'android' ? link : pairing);
  return true;
}

/** The path that a link asks for. */
async function wantedPath(link: string): Promise<string | undefined> {
  return opensWallet(link) || (await saveOrvaneParams(link)) ? WALLET_PATH : pathOfLink(link);
}

/**
 * Reads the link that started the application. What the account's e-mails ask for opens at once and is answered; every
 * other link waits for the unlock or, when there is none, for the home.
 */
export async function takeInitialLink(): Promise<Destination | undefined> {
  const link = await initialLink().catch(() => undefined);
  const path = link && (await wantedPath(link));
  const destination = path ? resolvePath(path) : undefined;
  // A link that an earlier run has left is out of date.
  store.dispatch(setRedirectUserTo(null));
  if (!link || !destination) return undefined;

  const isSignUp = destination.name === 'Register' && !store.dispatch(checkBiometry());
  if (isSignUp || ACCOUNT_ROUTES.includes(destination.name)) return destination;

  if (path === WALLET_PATH) {
    store.dispatch(setRedirectUserTo(WALLET_PATH));
  } else {
    store.dispatch(dispatchDeepLink(parseUrlDeepLinking(link)));
    store.dispatch(setRedirectUserTo(redirectTarget(link)));
  }
  return undefined;
}

/** A link that arrives while the application runs is opened now or kept for later, never both. */
async function followLink(link: string): Promise<void> {
  const path = await wantedPath(link);
  const destination = path ? resolvePath(path) : undefined;
  if (!path || !destination) return;
  tellOfReceiver(destination);
  const canOpen = !isPrivate(destination) || (homeStands() && !isUnlockPending());
  if (canOpen) openRoute(destination);
  else store.dispatch(setRedirectUserTo(path));
}

/** Returns the function that ends it. */
export const watchLinks = (): (() => void) => onLink(followLink);
