import { createPauses, since } from '@zelto/core-library';
import { answerTime } from '@/api/timeLimit';
import { currentUserEpoch } from '@/api/userEpoch';
import { outdateQueries } from '@/app/shared/queryClient';
import { forget } from '@/store/slice';
import { store } from '@/store/store';
import type { Reading } from './readings';

interface Follower {
  readings: readonly Reading[];
  isInFront(): boolean;
  /** The customer is about to agree to something on this screen, so a timer refreshes its data. */
  isLive?: boolean;
}

const followers = new Set<Follower>();

/** The progress of one reading, for the current customer. */
interface Course {
  /** When the request for the current data was sent. */
  readAt?: number;
  /** The running request. */
  running?: { askedAt: number; ended: Promise<boolean> };
  /** The customer has changed the data since it was read. */
  isChanged?: boolean;
  pauses: ReturnType<typeof createPauses>;
}
const courses = new Map<Reading, Course>();
let customer = currentUserEpoch();

function courseOf(reading: Reading): Course {
  if (customer !== currentUserEpoch()) courses.clear();
  customer = currentUserEpoch();
  const course = courses.get(reading) ?? { pauses: createPauses() };
  courses.set(reading, course);
  return course;
}

const stateOf = (reading: Reading) => reading.stateOf(store.getState());

function forgetKnown({ failures = [] }: Reading): void {
  for (const failure of failures) store.dispatch(forget(failure));
}

/**
 * Returns the milliseconds after which a running request no longer counts when the customer comes to a
 * screen: after a change of networks it may never get a response.
 */
const hangsAfter = () => Math.max(10_000, 3 * answerTime());

interface Wish {
  /** How old data may be to be used without a new request, in milliseconds. */
  patience?: number;
  /** How old a running request may be to be used instead of a new one, in milliseconds. */
  joinedFor?: number;
  /** Something has happened since the last request, so a new one is always sent. */
  isOutdated?: boolean;
}

/**
 * Loads a reading, and first the one that it needs. If that one fails, this one fails as well, so that both
 * pause. Otherwise the needed one would be requested for ever.
 */
async function read(reading: Reading): Promise<boolean> {
  const { needs } = reading;
  if (needs && stateOf(needs) !== 'known') await readAgain(needs);
  const isPossible = !needs || stateOf(needs) === 'known';
  return isPossible && store.dispatch(reading.read());
}

/** Loads the readings that have failed only because this one was missing. */
function readWaiting(needed: Reading): void {
  for (const reading of courses.keys())
    if (reading.needs === needed && stateOf(reading) !== 'known') readAgain(reading);
}

/**
 * Loads a reading if its data is too old, and resolves whether it is current now. Calls at the same time
 * share one request.
 */
export function readAgain(reading: Reading, wish: Wish = {}): Promise<boolean> {
  const { patience = reading.freshFor, joinedFor = Number.POSITIVE_INFINITY, isOutdated = false } = wish;
  const course = courseOf(reading);
  if (!isOutdated) {
    // This comes first, so that data that is recent enough doesn't wait for a running request.
    if (stateOf(reading) === 'known' && since(course.readAt ?? 0) < patience) return Promise.resolve(true);
    if (course.running && since(course.running.askedAt) < joinedFor) return course.running.ended;
  }
  const askedAt = Date.now();
  const wasMissing = stateOf(reading) !== 'known';
  const ended = read(reading).then((isRead) => {
    if (course.running?.ended !== ended || courses.get(reading) !== course) return isRead;
    course.running = undefined;
    if (isRead) {
      course.pauses.end();
      course.readAt = askedAt;
      course.isChanged = false;
      if (wasMissing && stateOf(reading) === 'known') readWaiting(reading);
    } else {
      course.pauses.begin();
      if (course.isChanged) forgetKnown(reading);
    }
    return isRead;
  });
  course.running = { askedAt, ended };
  return ended;
}

/** Returns the milliseconds until a failed reading may be repeated automatically. */
export const restLeft = (reading: Reading): number => courseOf(reading).pauses.left();

const followersInFront = () => [...followers].filter((one) => one.isInFront());
const inFront = () => new Set(followersInFront().flatMap(({ readings }) => readings));

/** Keeps the readings current while their screen is in front. Returns the function that ends this. */
export function follow(follower: Follower): () => void {
  const followed = inFront();
  followers.add(follower);
  for (const reading of follower.readings) {
    // Data on a covered screen is read when the customer comes back to that screen.
    const isPart = followed.has(reading) || !follower.isInFront();
    // A component mounted because a reading has failed doesn't repeat the reading, or this would never end.
    if (stateOf(reading) === 'failed' ? isPart : courseOf(reading).pauses.isResting()) continue;
    readAgain(reading, { joinedFor: isPart ? undefined : hangsAfter() });
  }
  return () => followers.delete(follower);
}

/**
 * Called when the customer comes to a screen: reads old data again, and what has failed even during a pause.
 */
export function refresh(): void {
  for (const reading of inFront()) {
    if (stateOf(reading) !== 'failed' && courseOf(reading).pauses.isResting()) continue;
    readAgain(reading, { joinedFor: hangsAfter() });
  }
}

/**
 * Called by a timer: reads old data again if the customer is about to agree to something. Failed readings
 * aren't repeated, so that their error doesn't flicker, and slow requests go on.
 */
export function refreshLive(): void {
  if (!followersInFront().some(({ isLive }) => isLive)) return;
  for (const reading of inFront())
    if (stateOf(reading) !== 'failed' && !courseOf(reading).pauses.isResting()) readAgain(reading);
}

/** Called when the customer or the network is back: earlier failures say nothing about now. */
export function endPauses(): void {
  for (const { pauses } of courses.values()) pauses.end();
}

/** Called by a press on a retry button: also reads everything else on the screen that has failed. */
export function retry(readings: readonly Reading[]): Promise<boolean[]> {
  const missing = [...inFront()].filter((reading) => stateOf(reading) === 'failed');
  const wanted = new Set([...readings, ...missing]);
  return Promise.all([...wanted].map((reading) => readAgain(reading, { isOutdated: true })));
}

/** Makes the next read send a new request, even if the data is recent or a request is running. */
function expire(course: Course): void {
  course.readAt = undefined;
  course.running = undefined;
  course.pauses.end();
}

/**
 * Called after news from outside, or after a refusal that shows that data was wrong. Reads all data on the
 * screen again.
 */
export function outdate(): void {
  for (const course of courses.values()) expire(course);
  refresh();
  outdateQueries();
}

/**
 * Reads data again that the customer has changed. The old data stays until there is a response, and is
 * removed if the request fails.
 */
export async function renew(...changed: Reading[]): Promise<boolean> {
  markChanged(changed);
  const read = await Promise.all(changed.map((reading) => readAgain(reading)));
  return !read.includes(false);
}

/**
 * Removes data at once and reads it again. For when it is unknown whether the data has changed, such as after
 * a payment without a response.
 */
export function doubt(...doubtful: Reading[]): Promise<boolean> {
  for (const reading of doubtful) forgetKnown(reading);
  return renew(...doubtful);
}

function markChanged(readings: readonly Reading[]): void {
  for (const reading of readings) {
    const course = courseOf(reading);
    expire(course);
    course.isChanged = true;
  }
}

/**
 * Called when the customer has moved money: the data that this changes is read again when it is next needed.
 */
export function markMovedMoney(): void {
  markChanged([...courses.keys()].filter(({ followsMoney }) => followsMoney));
}
