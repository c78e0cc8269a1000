import type { ExpoConfig } from 'expo/config';
import { AndroidConfig, withAndroidManifest, withMainActivity } from 'expo/config-plugins';
import { withLine } from './insertLineAbove.ts';

/**
 * Keeps the window when a keyboard or a mouse is connected, or the phone's text size changes. After a change
 * that isn't listed in `configChanges`, Android creates the window again and restarts the script: typed text is
 * lost, and the PIN is asked for.
 */
export const withSameWindow = (config: ExpoConfig): ExpoConfig =>
  withAndroidManifest(config, (android) => {
    const { $: activity } = AndroidConfig.Manifest.getMainActivityOrThrow(android.modResults);
    const changes = activity['android:configChanges']?.split('|') ?? [];
    activity['android:configChanges'] = [...new Set([...changes, 'navigation', 'fontScale'])].join('|');
    return android;
  });

/**
 * Hides what other applications draw over this one. A malicious application could put another text over
 * "Confirm", or its own keypad over ours. Up to Android 11 the only protection is to ignore all touches
 * beneath such a window, which would make the application seem frozen under one that merely dims the screen
 * at night.
 */
export const withoutOverlays = (config: ExpoConfig): ExpoConfig =>
  // Without this permission, hiding the windows of other applications crashes this one.
  AndroidConfig.Permissions.withPermissions(
    withLine(
      withMainActivity,
      'super.onCreate(null)',
      'if (android.os.Build.VERSION.SDK_INT >= 31) window.setHideOverlayWindows(true)',
    )(config),
    ['android.permission.HIDE_OVERLAY_WINDOWS'],
  );

const CONTROLLER = 'androidx.core.view.WindowCompat.getInsetsController(window, window.decorView)';
const FOLLOW_THEME = `override fun onNightModeChanged(mode: Int) {
    super.onNightModeChanged(mode)
    if (mode > 0 && android.os.Build.VERSION.SDK_INT >= 29)
      ${CONTROLLER}.isAppearanceLightNavigationBars = mode == 1
  }`;

/**
 * Gives the bar with Android's own buttons the theme that the customer has chosen: 1 is light, 2 is dark, and
 * -1 that of the phone. React Native colours the bar only once, like the phone. Up to Android 9 it also gives the
 * bar a fixed background, on which other buttons couldn't be seen.
 */
export const withThemedBar = withLine(withMainActivity, 'override fun onCreate', FOLLOW_THEME);
