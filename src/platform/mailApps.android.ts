import { startActivityAsync } from 'expo-intent-launcher';

const NEW_TASK = 0x10000000;

/** The mailbox, not a new mail; a device with several applications asks which one. */
export async function openMailApps(): Promise<void> {
  await startActivityAsync('android.intent.action.MAIN', {
    category: 'android.intent.category.APP_EMAIL',
    flags: NEW_TASK,
  });
}
