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
  /** Somebody is about to agree to what stands there. */
  isLive?: boolean;
}

const followers = new Set<Follower>();

/** How the reading of something goes; of one customer. */
interface Course {
  /** When it was asked for what is there. */
  readAt?: number;
  /** What is on its way. */
  running?: { askedAt: number; ended: Promise<boolean> };
  /** The customer has changed what it tells of since. */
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

/** Milliseconds after which a visitor asks anew: after a change of networks an old question is never answered. */
const hangsAfter = () => Math.max(10_000, 3 * answerTime());

interface Wish {
  /** How old an answer may be that is as good as a new one, in milliseconds. */
  patience?: number;
  /** Milliseconds for which others may have waited for the answer already that this one takes. */
  joinedFor?: number;
  /** Something has happened that the last question couldn't know of. */
  isOutdated?: boolean;
}

/** Without what it needs it has failed as well: else it wouldn't rest, and would ask for that without end. */
async function read(reading: Reading): Promise<boolean> {
  const { needs } = reading;
  if (needs && stateOf(needs) !== 'known') await readAgain(needs);
  const isPossible = !needs || stateOf(needs) === 'known';
  return isPossible && store.dispatch(reading.read());
}

/** They have rested for want of it alone. */
function readWaiting(needed: Reading): void {
  for (const reading of courses.keys())
    if (reading.needs === needed && stateOf(reading) !== 'known') readAgain(reading);
}

/** Reads what has aged, and tells whether it is current now. Many who ask at one moment ask once. */
export function readAgain(reading: Reading, wish: Wish = {}): Promise<boolean> {
  const { patience = reading.freshFor, joinedFor = Number.POSITIVE_INFINITY, isOutdated = false } = wish;
  const course = courseOf(reading);
  if (!isOutdated) {
    // First of all: an answer that is good enough waits for no newer one.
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

/** Milliseconds for which a reading that has failed still rests. */
export const restLeft = (reading: Reading): number => courseOf(reading).pauses.left();

const followersInFront = () => [...followers].filter((one) => one.isInFront());
const inFront = () => new Set(followersInFront().flatMap(({ readings }) => readings));

/** Keeps the readings current while the screen that shows them is in front. Returns the function that ends it. */
export function follow(follower: Follower): () => void {
  const followed = inFront();
  followers.add(follower);
  for (const reading of follower.readings) {
    // What lies under another screen is read once somebody comes back to it.
    const isPart = followed.has(reading) || !follower.isInFront();
    // What a screen draws once a reading has failed doesn't begin it anew: that would never end.
    if (stateOf(reading) === 'failed' ? isPart : courseOf(reading).pauses.isResting()) continue;
    readAgain(reading, { joinedFor: isPart ? undefined : hangsAfter() });
  }
  return () => followers.delete(follower);
}

/** Somebody has come to look: what has aged is read again, and what is missing in any case. */
export function refresh(): void {
  for (const reading of inFront()) {
    if (stateOf(reading) !== 'failed' && courseOf(reading).pauses.isResting()) continue;
    readAgain(reading, { joinedFor: hangsAfter() });
  }
}

/**
 * Time has passed, which matters where somebody is about to agree to something. Nobody has come to look: a failure doesn't come and
 * go, and what takes long goes on.
 */
export function refreshLive(): void {
  if (!followersInFront().some(({ isLive }) => isLive)) return;
  for (const reading of inFront())
    if (stateOf(reading) !== 'failed' && !courseOf(reading).pauses.isResting()) readAgain(reading);
}

/** The customer is back, or the network: what has failed before says nothing of now. */
export function endPauses(): void {
  for (const { pauses } of courses.values()) pauses.end();
}

/** For a press on one of a screen's retries: whatever else is missing there comes with it. */
export function retry(readings: readonly Reading[]): Promise<boolean[]> {
  const missing = [...inFront()].filter((reading) => stateOf(reading) === 'failed');
  const wanted = new Set([...readings, ...missing]);
  return Promise.all([...wanted].map((reading) => readAgain(reading, { isOutdated: true })));
}

/** No answer from before this moment is as good as a new one. */
function expire(course: Course): void {
  course.readAt = undefined;
  course.running = undefined;
  course.pauses.end();
}

/** News have come from outside, or a refusal shows that we were wrong: whatever is shown is asked for again. */
export function outdate(): void {
  for (const course of courses.values()) expire(course);
  refresh();
  outdateQueries();
}

/**
 * The customer has changed what these tell of. What is known of them counts until there is a new answer, and is missing when
 * there can be none.
 */
export async function renew(...changed: Reading[]): Promise<boolean> {
  markChanged(changed);
  const read = await Promise.all(changed.map((reading) => readAgain(reading)));
  return !read.includes(false);
}

/** Nobody knows whether this has changed: it is missing at once, until there is a new answer. */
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

/** The customer has moved money. What shows it is read again when somebody asks for it. */
export function markMovedMoney(): void {
  markChanged([...courses.keys()].filter(({ followsMoney }) => followsMoney));
}
