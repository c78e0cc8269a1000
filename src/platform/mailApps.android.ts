import { startActivityAsync } from 'expo-intent-launcher';

/** Android's `Intent.FLAG_ACTIVITY_NEW_TASK`. */
const FLAG_ACTIVITY_NEW_TASK = 0x10000000;

/** Opens the inbox, not a new mail. With several mail applications, the device asks which one to open. */
export async function openMailApps(): Promise<void> {
  await startActivityAsync('android.intent.action.MAIN', {
    category: 'android.intent.category.APP_EMAIL',
    flags: FLAG_ACTIVITY_NEW_TASK,
  });
}
