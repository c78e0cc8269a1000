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
 * What opens here instead of in the browser. Each host must name the application too: in `assetlinks.json` for Android
 * and, with its paths, in `apple-app-site-association` for iOS. Android would also bring back to the application the
 * pages that it opens in the browser itself, so the public site's aren't among them.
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
 * Android hands an application that it brings back, from the list of recent ones or after it was closed for want of
 * memory, the link or the push that once started it. What brings it back comes after that, before any script listens.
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
 * The sandbox's names belong to nobody. A project with domains isn't built without an Apple certificate, not even for a
 * simulator (`simulatorCodeSigning.js` of @expo/cli).
 */
const domains = [website, webApplication, authentication, join].filter((host) => !host.endsWith('.example'));

/**
 * Logins that a browser has saved for the web application are offered here, and new ones are saved for both. Its two
 * files must allow that too: by `webcredentials` for iOS, by `get_login_creds` for Android, where the store's console
 * joins the two.
 */
const associatedDomains = domains.flatMap((host) =>
  host === webApplication ? [`applinks:${host}`, `webcredentials:${host}`] : `applinks:${host}`,
);

/** Links to the exchange's pages open the application. */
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
