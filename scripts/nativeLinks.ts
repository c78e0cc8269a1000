import type { ExpoConfig } from 'expo/config';
import { withMainActivity } from 'expo/config-plugins';
import { insertLineAbove } from './insertLineAbove.ts';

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
 * When Android reopens the application from the list of recent applications, or after closing it for lack of
 * memory, it delivers the link or push that first started the application again. This old one is dropped. If
 * a new link or push reopens the application, it arrives before any script listens, so it is stored as the
 * current intent.
 */
const followNewestLink = (config: ExpoConfig) =>
  withMainActivity(config, (android) => {
    const fromHistory = 'intent.flags and android.content.Intent.FLAG_ACTIVITY_LAUNCHED_FROM_HISTORY';
    const withoutOld = insertLineAbove(
      android.modResults.contents,
      'super.onCreate(null)',
      `if (savedInstanceState != null || (${fromHistory}) != 0) intent = android.content.Intent()`,
    );
    android.modResults.contents = insertLineAbove(
      withoutOld,
      'override fun onCreate',
      'override fun onNewIntent(intent: android.content.Intent) { setIntent(intent); super.onNewIntent(intent) }',
    );
    return android;
  });

/**
 * Leaves out the sandbox's hosts, which don't exist. An iOS project with associated domains can't be built
 * without an Apple certificate, not even for a simulator (`simulatorCodeSigning.js` of @expo/cli), so a build
 * for the sandbox has none.
 */
const domains = [website, webApplication, authentication, join].filter((host) => !host.endsWith('.example'));

/**
 * iPhones offer to save a login only if the application belongs to a host. That host must confirm it by
 * `webcredentials` in `apple-app-site-association`.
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
      // Each host has its own filter, because Android combines every path in a filter with every host in it.
      intentFilters: Object.entries(ANDROID_PATHS).map(([host, paths]) => ({
        action: 'VIEW',
        autoVerify: true,
        category: ['BROWSABLE', 'DEFAULT'],
        data: paths.map((pathPrefix) => ({ scheme: 'https', host, pathPrefix })),
      })),
    },
  });
