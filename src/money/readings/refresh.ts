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
const running = new Map<Reading, { askedAt: number; ended: Promise<boolean> }>();
let customer = currentUserEpoch();

function forgetOthers(): void {
  if (customer === currentUserEpoch()) return;
  customer = currentUserEpoch();
  readAt.clear();
  running.clear();
}

/** Milliseconds since then. A device whose clock was set back has lived through some time, too. */
const since = (time: number) => Math.abs(Date.now() - time);

const isFresh = (reading: Reading, patience: number): boolean =>
  reading.stateOf(store.getState()) === 'known' && since(readAt.get(reading) ?? 0) < patience;

/** Milliseconds after which a visitor asks anew: after a change of networks an old question is never answered. */
const HANGS_AFTER = 10_000;

interface Wish {
  /** How old an answer may be that is as good as a new one, in milliseconds. */
  patience?: number;
  /** Milliseconds for which others may have waited for the answer already that this one takes. */
  joinedFor?: number;
  /** Something has happened that the last question couldn't know of. */
  isOutdated?: boolean;
}

/** Reads what has aged, and tells whether it is current now. Many who ask at one moment ask once. */
export function readAgain(reading: Reading, wish: Wish = {}): Promise<boolean> {
  const { patience = reading.freshFor, joinedFor = Number.POSITIVE_INFINITY, isOutdated = false } = wish;
  forgetOthers();
  if (!isOutdated) {
    // First of all: an answer that is good enough waits for no newer one.
    if (isFresh(reading, patience)) return Promise.resolve(true);
    const underWay = running.get(reading);
    if (underWay && since(underWay.askedAt) < joinedFor) return underWay.ended;
  }
  const askedAt = Date.now();
  const ended = store.dispatch(reading.read()).then((isRead) => {
    if (running.get(reading)?.ended !== ended) return isRead;
    running.delete(reading);
    if (isRead) readAt.set(reading, askedAt);
    return isRead;
  });
  running.set(reading, { askedAt, ended });
  return ended;
}

const inFront = () =>
  new Set([...followers].filter((one) => one.isInFront()).flatMap(({ readings }) => readings));

/** Keeps the readings current while the screen that shows them is in front. Returns the function that ends it. */
export function follow(follower: Follower): () => void {
  const followed = inFront();
  followers.add(follower);
  for (const reading of follower.readings) {
    const isPart = followed.has(reading);
    // What a screen draws once a reading has failed doesn't begin it anew: that would never end.
    if (isPart && reading.stateOf(store.getState()) === 'failed') continue;
    readAgain(reading, { joinedFor: isPart ? undefined : HANGS_AFTER });
  }
  return () => followers.delete(follower);
}

/**
 * What the screen in front shows and has aged is read again. With `isUnnoticed` nobody has come to look: a failure doesn't
 * come and go, and what takes long goes on.
 */
export function refresh({ isUnnoticed = false } = {}): void {
  for (const reading of inFront()) {
    if (!isUnnoticed) readAgain(reading, { joinedFor: HANGS_AFTER });
    else if (reading.stateOf(store.getState()) !== 'failed') readAgain(reading);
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
