import type { ExpoConfig } from 'expo/config';
import { withMainActivity } from 'expo/config-plugins';
import { addAbove } from './addAbove.ts';

/**
 * Android takes its picture for the list of recent applications before a script hears that the customer leaves. Up to
 * Android 12 it could only be forbidden together with the customer's own screenshots.
 */
export const withoutPreview = (config: ExpoConfig): ExpoConfig =>
  withMainActivity(config, (android) => {
    android.modResults.contents = addAbove(
      android.modResults.contents,
      'super.onCreate(null)',
      'if (android.os.Build.VERSION.SDK_INT >= 33) setRecentsScreenshotEnabled(false)',
    );
    return android;
  });
