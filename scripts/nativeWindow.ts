import type { ExpoConfig } from 'expo/config';
import { AndroidConfig, withAndroidManifest, withMainActivity } from 'expo/config-plugins';
import { withLine } from './addAbove.ts';

/**
 * Android makes the window anew when something changes that isn't named here, and with it the script: whatever was typed is gone,
 * and the PIN is asked for. A keyboard or a mouse that connects is such a change.
 */
export const withSameWindow = (config: ExpoConfig): ExpoConfig =>
  withAndroidManifest(config, (android) => {
    const { $: activity } = AndroidConfig.Manifest.getMainActivityOrThrow(android.modResults);
    const changes = new Set(activity['android:configChanges']?.split('|')).add('navigation');
    activity['android:configChanges'] = [...changes].join('|');
    return android;
  });

/**
 * Other applications may draw over this one: a thief's lays another text over "Confirm", or a keypad of its own over ours. Up to
 * Android 11 it could only refuse every touch beneath them, and would seem dead under one that merely dims the screen at night.
 */
export const withoutOverlays = (config: ExpoConfig): ExpoConfig =>
  // Hiding the windows of others without this permission ends the application.
  AndroidConfig.Permissions.withPermissions(
    withLine(
      withMainActivity,
      'super.onCreate(null)',
      'if (android.os.Build.VERSION.SDK_INT >= 31) window.setHideOverlayWindows(true)',
    )(config),
    ['android.permission.HIDE_OVERLAY_WINDOWS'],
  );
