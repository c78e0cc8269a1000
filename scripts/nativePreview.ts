import { withMainActivity } from 'expo/config-plugins';
import { withLine } from './insertLineAbove.ts';

/**
 * Keeps Android from showing a screenshot of the application in the list of recent applications. A script
 * can't hide the content in time, because Android takes the screenshot before the script learns that the
 * customer leaves. Up to Android 12 this screenshot can't be forbidden without forbidding the customer's own
 * ones too, so it is still shown there.
 */
export const withoutPreview = withLine(
  withMainActivity,
  'super.onCreate(null)',
  'if (android.os.Build.VERSION.SDK_INT >= 33) setRecentsScreenshotEnabled(false)',
);
