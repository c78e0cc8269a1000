import { withMainActivity } from 'expo/config-plugins';
import { withLine } from './addAbove.ts';

/**
 * Android takes its picture for the list of recent applications before a script hears that the customer leaves. Up to
 * Android 12 it could only be forbidden together with the customer's own screenshots.
 */
export const withoutPreview = withLine(
  withMainActivity,
  'super.onCreate(null)',
  'if (android.os.Build.VERSION.SDK_INT >= 33) setRecentsScreenshotEnabled(false)',
);
