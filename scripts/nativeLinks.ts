import type { ExpoConfig } from 'expo/config';
import { withMainActivity } from 'expo/config-plugins';
import { addAbove } from './addAbove.ts';

const {
  EXPO_PUBLIC_WEB_DOMAIN: website = 'www.zelto.example',
  EXPO_PUBLIC_APP_DOMAIN: webApplication = 'app.zelto.example',
  EXPO_PUBLIC_AUTHENTICATION_DOMAIN: authentication = 'auth.zelto.example',
  EXPO_PUBLIC_JOIN_DOMAIN: join = 'join.zelto.example',
} = process.env;

/**
 * Links that open the application instead of the browser. Each host must name the application too: in
 * `assetlinks.json` for Android and, with its paths, in `apple-app-site-association` for iOS. The public
 * website is left out, because Android would also take its pages back to the application when the application
 * opens them in the browser.
 */
const ANDROID_PATHS = {
  [authentication]: [
    '/authentication/complete-login/',
    '/api/users/reset-password/',
    '/api/users/confirm-mail',
    '/api/v2/2fa/reset/',
  ],
  [join]: ['/ref/'],
  [webApplication]: ['/'],
};

/**
 * When Android restores the application, from the list of recent ones or after it was closed for lack of
 * memory, it delivers the link or push that once started the application. That one is dropped here. The link
 * or push that restores the application follows before any script listens, so it is stored as the current
 * intent.
 */
const followNewestLink = (config: ExpoConfig) =>
  withMainActivity(config, (android) => {
    const fromHistory = 'intent.flags and android.content.Intent.FLAG_ACTIVITY_LAUNCHED_FROM_HISTORY';
    const withoutOld = addAbove(
      android.modResults.contents,
      'super.onCreate(null)',
      `if (savedInstanceState != null || (${fromHistory}) != 0) intent = android.content.Intent()`,
    );
    android.modResults.contents = addAbove(
      withoutOld,
      'override fun onCreate',
      'override fun onNewIntent(intent: android.content.Intent) { setIntent(intent); super.onNewIntent(intent) }',
    );
    return android;
  });

/**
 * The sandbox's hosts are left out, because they don't exist. A project with domains can't be built without
 * an Apple certificate, not even for a simulator (`simulatorCodeSigning.js` of @expo/cli).
 */
const domains = [website, webApplication, authentication, join].filter((host) => !host.endsWith('.example'));

/**
 * Logins that a browser has saved for the web application are offered in this application, and new ones are
 * saved for both. The web application's host must allow that too: by `webcredentials` in
 * `apple-app-site-association` for iOS, and by `get_login_creds` in `assetlinks.json` for Android, where the
 * store's console links the host and the application.
 */
const associatedDomains = domains.flatMap((host) =>
  host === webApplication ? [`applinks:${host}`, `webcredentials:${host}`] : `applinks:${host}`,
);

/** Makes links to the exchange's pages open the application. */
export const withLinks = (config: ExpoConfig): ExpoConfig =>
  followNewestLink({
    ...config,
    ios: {
      ...config.ios,
      ...(domains.length > 0 && { associatedDomains }),
    },
    android: {
      ...config.android,
      // One filter for each host: within a filter every path would count for every host.
      intentFilters: Object.entries(ANDROID_PATHS).map(([host, paths]) => ({
        action: 'VIEW',
        autoVerify: true,
        category: ['BROWSABLE', 'DEFAULT'],
        data: paths.map((pathPrefix) => ({ scheme: 'https', host, pathPrefix })),
      })),
    },
  });
