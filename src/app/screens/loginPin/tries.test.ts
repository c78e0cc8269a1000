import { saveData, setCredentials } from '@/app/shared/unlock';
import { persistedRecords } from '@/store/persistedRecords';
import { persistStore } from '@/store/persistence';
import type { RootState } from '@/store/rootReducer';
import { createAppStore, persistor, store } from '@/store/store';
import { countAttempt, isOutOfAttempts } from './tries';

/** Opens a second store on the same storage, as a restart or another tab does. */
async function openElsewhere() {
  const other = createAppStore();
  const run = persistStore<RootState>(other, persistedRecords);
  await run.restored;
  return { other, run };
}

test('counts a PIN try before the PIN is checked, and across restarts and tabs', async () => {
  await persistor.restored;
  store.dispatch(setCredentials({ username: 'ana@zelto.test', password: 'Zelto1234' }, '123456'));
  expect([await countAttempt(), isOutOfAttempts()]).toEqual([true, false]);

  const { other, run } = await openElsewhere();
  expect(other.getState().biometry.pin_tries).toBe(1);
  other.dispatch(saveData({ pin_tries: 2 }));
  await run.flush();

  expect([await countAttempt(), isOutOfAttempts()]).toEqual([true, true]);
  expect(await countAttempt()).toBe(false);
  expect((await openElsewhere()).other.getState().biometry.pin_forgot).toBe(true);
});

test('counts simultaneous tries one by one', async () => {
  store.dispatch(setCredentials({ username: 'ana@zelto.test', password: 'Zelto1234' }, '123456'));
  await persistor.flush();
  const guesses = await Promise.all(Array.from({ length: 6 }, countAttempt));
  expect(guesses).toEqual([true, true, true, false, false, false]);
});
