import { withMainActivity } from 'expo/config-plugins';
import { withLine } from './addAbove.ts';

/**
 * Keeps the application's content out of Android's list of recent applications. Android takes that screenshot
 * before a script learns that the customer leaves. Up to Android 12, forbidding it would also forbid the
 * customer's own screenshots.
 */
export const withoutPreview = withLine(
  withMainActivity,
  'super.onCreate(null)',
  'if (android.os.Build.VERSION.SDK_INT >= 33) setRecentsScreenshotEnabled(false)',
);
