import { currentUserEpoch } from '@/api/userEpoch';
import { store } from '@/store/store';
import type { Reading } from './readings';

interface Follower {
  readings: readonly Reading[];
  isInFront(): boolean;
}

const followers = new Set<Follower>();

/** When each was asked for that is there, and what is on its way; of one customer. */
const readAt = new Map<Reading, number>();
const running = new Map<Reading, Promise<boolean>>();
let customer = currentUserEpoch();

function forgetOthers(): void {
  if (customer === currentUserEpoch()) return;
  customer = currentUserEpoch();
  readAt.clear();
  running.clear();
}

const isFresh = (reading: Reading, patience: number): boolean =>
  reading.stateOf(store.getState()) === 'known' && Date.now() - (readAt.get(reading) ?? 0) < patience;

interface Wish {
  /** How old an answer may be that is as good as a new one, in milliseconds. */
  patience?: number;
  /** Something has happened that the last question couldn't know of. */
  isOutdated?: boolean;
}

/** Reads what has aged, and tells whether it is current now. Many who ask at one moment ask once. */
export function readAgain(reading: Reading, wish: Wish = {}): Promise<boolean> {
  const { patience = reading.freshFor, isOutdated = false } = wish;
  forgetOthers();
  if (!isOutdated) {
    // First of all: an answer that is good enough waits for no newer one.
    if (isFresh(reading, patience)) return Promise.resolve(true);
    const underWay = running.get(reading);
    if (underWay) return underWay;
  }
  const askedAt = Date.now();
  const ended = store.dispatch(reading.read()).then((isRead) => {
    if (running.get(reading) !== ended) return isRead;
    running.delete(reading);
    if (isRead) readAt.set(reading, askedAt);
    return isRead;
  });
  running.set(reading, ended);
  return ended;
}

const inFront = () =>
  new Set([...followers].filter((one) => one.isInFront()).flatMap(({ readings }) => readings));

/** Keeps the readings current while the screen that shows them is in front. Returns the function that ends it. */
export function follow(follower: Follower): () => void {
  const followed = inFront();
  followers.add(follower);
  for (const reading of follower.readings) {
    // What a screen draws once a reading has failed doesn't begin it anew: that would never end.
    const isPart = followed.has(reading) && reading.stateOf(store.getState()) === 'failed';
    if (!isPart) readAgain(reading);
  }
  return () => followers.delete(follower);
}

/** What the screen in front shows and has aged is read again. With `sparesFailed` nobody sees a failure come and go. */
export function refresh({ sparesFailed = false } = {}): void {
  for (const reading of inFront()) {
    if (!sparesFailed || reading.stateOf(store.getState()) !== 'failed') readAgain(reading);
  }
}

/** For a press on one of a screen's retries: whatever else is missing there comes with it. */
export function retry(readings: readonly Reading[]): Promise<boolean[]> {
  const missing = [...inFront()].filter(({ stateOf }) => stateOf(store.getState()) === 'failed');
  const wanted = new Set([...readings, ...missing]);
  return Promise.all([...wanted].map((reading) => readAgain(reading, { isOutdated: true })));
}

/** Something has happened that no answer knows of yet: money has moved, or a refusal shows that we were wrong. */
export function outdate(): void {
  readAt.clear();
  running.clear();
  refresh();
}

/** The customer has moved money: what isn't read again by that is old. */
export function outdateAfterPayment(): void {
  for (const reading of [...readAt.keys()]) {
    if (reading.isReadByPayments) readAt.set(reading, Date.now());
    else readAt.delete(reading);
  }
  refresh();
}
