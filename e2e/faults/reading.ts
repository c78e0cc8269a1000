import { isDeepStrictEqual } from 'node:util';
import { expect, type Page, type Request } from '@playwright/test';
import type { Control, LoggedRequest } from '../../sandbox/control.ts';
import { everyWidget, homeOf } from '../../sandbox/services/vorrel/home.ts';
import { openScreen, signIn } from '../signIn.ts';
import { type Look, look, textsAlong } from './look.ts';
import type { Screen } from './screen.ts';

/** How a back end fails to answer, and how the customer tries again once that is over. */
export const outages = {
  'a 503': { answer: { status: 503, body: '' }, again: 'retry' },
  silence: { answer: { loss: 'silent' }, again: 'reopen' },
} as const;
export type Outage = keyof typeof outages;

/** Paths of pictures and of background requests, which bring no data that a screen shows. */
const NO_DATA =
  /^\/(?:images|pages|analytics|survey|remote-config|push|updates)\/|\/pictures\/|\/(?:version-check|i18n)\//;
/** Paths of POST requests that only read. */
const READS = /^\/lens\/|\/explorer\/|\/promises\//;
const isReading = ({ method, path }: LoggedRequest) =>
  method === 'GET' ? !NO_DATA.test(path) : method === 'POST' && READS.test(path);

/** Texts by which a screen admits that something is missing. A dash stands for an unknown value. */
const ADMITS =
  /(?:^|[\s(])[-–—](?:[\s)]|$)|error|try again|retry|couldn.?t|unable to load|failed to load|not available|problem|took too long|reconnecting|^(?:loading|ok|got it|back)$/i;
const RETRY = /^(?:Retry|Try again)$/;
/** The converted value below an amount, which may be missing. */
const WORTH = /^≈ /;
/** Countdowns: the seconds until a price expires, and the time until the halving. */
const COUNTS_DOWN = /^\d\d?(?: seconds)?$|^\d+d : /;

/**
 * Removes zeros at the end of decimals. "20.000 ARS" is as correct as "20.000,00 ARS", because the number of
 * decimals is known only once the currencies are loaded.
 */
const withoutCents = (text: string) =>
  text
    .replace(/[.,]00?(?!\d)/g, '')
    .replace(/([.,][1-9])0(?!\d)/g, '$1')
    .replace(/([.,]\d{3}\d*?)0+(?!\d)/g, '$1');
/** Keeps five digits, because the last digits of an amount that earns interest change every second. */
const inFiveDigits = (text: string) =>
  text.replace(/([1-9](?:[.,]?\d){4})([.,\d]*)/g, (_, first, rest) => first + rest.replace(/\d/g, '0'));
const gist = (text: string) => withoutCents(inFiveDigits(text));

/**
 * Whether the longer text only adds something: "Network fee: 0,1 ETH" is as correct as "Network fee: 0,1 ETH
 * (250,00 ARS)".
 */
const isCutFrom = (short: string, long: string) => long.startsWith(`${short} `);

/** Texts that may be missing or replaced while a reading isn't answered, because they are only an extra. */
const ORNAMENTS: readonly [path: RegExp, text: RegExp][] = [
  // Volumes are shown in the customer's currency, which is known from the account.
  [/accounts\/me\/$/, /^(?:Hello!|Ana|Vol\. .*)$/],
  [/currencies\/$/, /^Remove from favorites$/],
  // News. Without them the home screen shows no gap.
  [
    /\/contents\/$/,
    /^(?:First steps with crypto|Follow today's prices|New terms|Get to know Zelto|Bring your money)$/,
  ],
  // The card's menu is complete without promotions, but must not say that there are none.
  [/active-promotions\/$/, /^(?!.*\bno\b)/i],
  // Features for some customers are hidden until the list of features is loaded. The order form is shorter
  // without them, and leaves the order book beside it less room.
  [/features\/mobile\/$/, /^(?:Card|Deposit currency|Chart|Fill or kill.*|[A-Z]{3}|[\d.,]+)$/],
  // The explanation of the card's cashback, which is shown only once.
  [/cashback-policy\/$/, /cashback in|^Get \d+% in |^Monthly cap|^Close$/],
  // The invitation to trade has another text for customers who have traded before.
  [
    /my_orders\/all\/$/,
    /^(?:Keep trading|Your orders and your favorite pairs.*|Trade like a professional|Choose your price.*)$/,
  ],
  // The home screen shows one reminder at a time. Without the profile the one about the second factor is
  // missing, and the next one takes its place.
  [
    /users\/me\/$/,
    /^(?:Set up a 2FA method to trade|Set up|Puedes agregar dinero.*|Você pode adicionar dinheiro.*|View account details|Close)$/,
  ],
  // The offer to pay the fee with ZLT. Customers come to the confirmation from a screen that has loaded the
  // balances, and without the reward programme there is nothing to offer.
  [/(?:balance|rewards\/summary)\/$/, /pay the fee with ZLT|^You have .* ZLT$/],
  // Filters of the price list, which shows the same prices without them.
  [/\/categories\/$/, /^(?:Layer [12]|DeFi|Stablecoin|Reward|Payments|Meme|Metaverse)$/],
  // The second button of a landing page.
  [/gateways\/$/, /^Deposit pesos$/],
  [/network\/countdown\/$/, /halving|^(?:\d+[dhm]|:)$/],
];

type Texts = Pick<Look, 'texts'>;

/** Returns the texts of the first look that the second one lacks. Countdowns don't count. */
const beyond = ({ texts }: Texts, other: Texts) =>
  texts.filter(
    (text) =>
      !COUNTS_DOWN.test(text) &&
      !other.texts.some(
        (same) => gist(same) === gist(text) || isCutFrom(same, text) || isCutFrom(text, same),
      ),
  );
const isOrnament = (reading: string, text: string) =>
  ORNAMENTS.some(([path, words]) => path.test(reading) && words.test(text));

/** Returns what a screen states as a fact only while a reading isn't answered. */
const claims = (seen: Texts, whole: Texts) => beyond(seen, whole).filter((text) => !ADMITS.test(text));

const admits = ({ texts, told }: Look, whole: Look) =>
  beyond({ texts: [...texts, ...told] }, whole).some((text) => ADMITS.test(text));

/** Returns the texts in which two looks at a screen differ. */
export const differences = (one: Texts = { texts: [] }, other: Texts) => [
  ...beyond(one, other),
  ...beyond(other, one),
];

/** More requests for one reading than a screen ever needs, with all its parts and retries. */
const OFTEN = 12;

/** A home screen that loads no data. The usual widgets request a lot that other screens don't need. */
const quietHome = everyWidget.filter(({ modules: [widget] }) => widget?.code === 'referrals');

export const titleOf = ({ name, route, params = {}, customer }: Screen) => {
  const values = Object.values(params).filter((value) => typeof value !== 'object');
  return `${name ?? [route, ...values].join(' ')} (${customer})`;
};

/** A screen as it looks with all responses, and the readings that were requested until then. */
export interface Whole {
  screen: Screen;
  whole: Look;
  /** Texts of the screens before it, where the fault may stop the customer. */
  way: string[];
  readings: string[];
}

/**
 * Opens screens with and without the response to a reading. The sandbox's clock stands still, so that nothing
 * else makes them differ.
 */
export function createReader(page: Page, sandbox: Control) {
  /** Signs the customer in, up to the home screen. */
  async function enter({ customer, widgets = quietHome }: Screen) {
    const email = `${customer}@zelto.test`;
    if (widgets !== 'usual') homeOf(sandbox.customer(email), sandbox.world).rows = widgets;
    await signIn(page, email);
  }

  /** Opens a screen and returns the texts of the screens on the way to it. */
  async function open({ route, params = {}, steps }: Screen, patience = 40_000): Promise<string[]> {
    await page.clock.setSystemTime(sandbox.world.clock.now());
    const home = { screen: 'Dashboard' };
    const isHome = route === 'BottomTabNavigator' && isDeepStrictEqual(params, home);
    // Each screen is opened from the home screen, and the home screen from one that loads no data.
    if (isHome) await openScreen(page, 'UnlockSettings');
    else await openScreen(page, 'BottomTabNavigator', home);
    await openScreen(page, route, params);
    if (!steps) return [];
    page.setDefaultTimeout(patience);
    return textsAlong(page, steps(page)).finally(() => page.setDefaultTimeout(0));
  }

  /** Opens a screen, or gives up after five seconds if the fault blocks the way to it. */
  const tryToOpen = (screen: Screen) => open(screen, 5_000).catch(() => undefined);

  function asked(): string[] {
    const requests = sandbox.requests().filter(isReading);
    sandbox.clearRequests();
    return requests.map(({ method, path }) => `${method} ${path}`);
  }

  const underWay = new Set<Request>();
  page.on('request', (request) => underWay.add(request));
  page.on('requestfinished', (request) => underWay.delete(request));
  page.on('requestfailed', (request) => underWay.delete(request));
  /**
   * Waits for all other responses. On a busy machine they are late, and must not time out together with the
   * broken reading.
   */
  async function waitForOthers(reading: string) {
    const others = () =>
      [...underWay]
        .map((request) => new URL(request.url()).pathname)
        .filter((path) => !NO_DATA.test(path) && !reading.endsWith(` ${path}`));
    await expect.poll(others).toEqual([]);
  }

  /**
   * Moves the clock past the time limit of requests, and past the extra second in which a phone that wakes up
   * still receives earlier responses.
   */
  async function runOutOfTime() {
    await page.clock.fastForward(61_000);
    await page.clock.fastForward(1_000);
  }

  /** Opens the screens of one customer one after the other, and returns how they look with all responses. */
  async function readAll(screens: readonly Screen[]): Promise<Whole[]> {
    const [first] = screens;
    if (!first) return [];
    sandbox.world.clock.stop();
    await page.clock.install();
    await enter(first);
    await look(page);
    // The next screens still have the data that earlier ones have loaded, so the list of readings grows.
    const readings = new Set(asked());
    const all: Whole[] = [];
    for (const screen of screens) {
      const way = await open(screen);
      let whole = await look(page);
      const isThere = async () => {
        whole = await look(page);
        return whole.texts.some((text) => text.match(screen.proof));
      };
      await expect.poll(isThere, { message: `${titleOf(screen)} is there`, timeout: 60_000 }).toBe(true);
      for (const reading of asked()) readings.add(reading);
      if (screen.steps) {
        await open({ ...screen, steps: undefined });
        way.push(...(await look(page)).texts);
      }
      asked();
      all.push({ screen, whole, way, readings: [...readings] });
    }
    return all;
  }

  /**
   * Returns what is wrong with a screen while a reading isn't answered. `stands` is true if nothing is wrong
   * and nothing is missing.
   */
  async function withoutAnswer({ screen, whole, way }: Whole, reading: string, outage: Outage) {
    const found: string[] = [];
    const onTheWay = { texts: [...whole.texts, ...way] };
    sandbox.clearRequests();
    const matters = (text: string) => !isOrnament(reading, text);
    await tryToOpen(screen);
    if (outage === 'silence') {
      const early = claims(await look(page, 3_000), onTheWay).filter(matters);
      if (early.length > 0) found.push(`says "${early.join(' | ')}" while it waits`);
      await waitForOthers(reading);
      await runOutOfTime();
    }
    // A request that is retried before it counts as failed takes longer.
    const patience = whole.isWaiting ? undefined : 15_000;
    let seen = await look(page, patience);
    if (outage === 'silence' && seen.isWaiting && !whole.isWaiting) {
      await runOutOfTime();
      seen = await look(page, patience);
    }
    const lacks = beyond(whole, seen).filter((text) => matters(text) && !WORTH.test(text));
    const says = claims(seen, onTheWay).filter(matters);
    if (says.length > 0) found.push(`says "${says.join(' | ')}"`);
    const times = asked().filter((one) => one === reading).length;
    if (times > OFTEN) found.push(`asks ${times} times`);
    if (seen.isWaiting && !whole.isWaiting) found.push('waits for ever');
    else if (lacks.length > 0 && !admits(seen, whole))
      found.push(`lacks "${lacks.join(' | ')}" without a word`);
    return { found, stands: found.length === 0 && lacks.length === 0 };
  }

  /** Returns what is still wrong with a screen once the reading is answered again. */
  async function onceAnswered({ screen, whole }: Whole, outage: Outage): Promise<string[]> {
    await page.clock.setSystemTime(sandbox.world.clock.now());
    const retry = page.getByRole('button', { name: RETRY }).filter({ visible: true });
    const retries = outages[outage].again === 'retry' ? await retry.count() : 0;
    // One retry can make other retry buttons disappear. The last button lies on top of the others.
    const press = () => retry.last().click({ timeout: 10_000 });
    for (let left = retries; left > 0 && (await retry.count()) > 0; left--)
      await press().catch(() => undefined);
    if (retries === 0) await tryToOpen(screen);
    const end = Date.now() + 20_000;
    for (;;) {
      const now = await look(page);
      const offers = now.texts.filter((text) => RETRY.test(text));
      // After a retry, the steps to the screen may have to be repeated, so only the retry buttons count.
      const isElsewhere = retries > 0 && screen.steps !== undefined;
      const differs = isElsewhere ? offers : [...beyond(whole, now), ...claims(now, whole), ...offers];
      if (differs.length === 0) return [];
      if (Date.now() > end)
        return [
          `after ${retries > 0 ? 'the retry' : 'opening it again'} differs in "${differs.join(' | ')}"`,
        ];
    }
  }

  const leaveUnread = (reading: string, outage: Outage) => {
    const [method = '', path = ''] = reading.split(' ');
    sandbox.fault(path, { method, times: 'always', ...outages[outage].answer });
  };

  /**
   * Returns what is wrong with the screens that need a reading while it isn't answered. The fault begins
   * before the customer is signed in, so that no data is left from an earlier response.
   */
  async function complaints(reading: string, outage: Outage, needs: readonly Whole[]): Promise<string[]> {
    const found: string[] = [];
    let isOut = false;
    for (const one of needs) {
      if (!isOut) {
        leaveUnread(reading, outage);
        await enter(one.screen);
      }
      const without = await withoutAnswer(one, reading, outage);
      isOut = without.stands;
      if (!isOut) sandbox.clearFaults();
      const later = isOut ? [] : await onceAnswered(one, outage);
      found.push(...[...without.found, ...later].map((complaint) => `${titleOf(one.screen)} ${complaint}`));
    }
    sandbox.clearFaults();
    return found;
  }

  /**
   * Returns the screens that lack something or claim something else while none of these readings is answered.
   */
  async function touchedBy(some: readonly string[], screens: readonly Whole[]): Promise<Whole[]> {
    const [first] = screens;
    if (!first) return [];
    for (const reading of some) leaveUnread(reading, 'a 503');
    const touched: Whole[] = [];
    await enter(first.screen);
    for (const one of screens) {
      await tryToOpen(one.screen);
      const seen = await look(page);
      if (beyond(one.whole, seen).length + claims(seen, one.whole).length > 0) touched.push(one);
    }
    sandbox.clearFaults();
    return touched;
  }

  /**
   * Returns each reading with the screens that need it. Most readings matter to few screens, so many of them
   * fail at once, and only the screens that differ are tried again with each half. A single screen gets all
   * of its readings without a trial.
   */
  async function whoNeeds(
    screens: readonly Whole[],
    some = [...new Set(screens.flatMap(({ readings }) => readings))],
  ): Promise<[reading: string, needs: Whole[]][]> {
    const asking = screens.filter(({ readings }) => readings.some((reading) => some.includes(reading)));
    const [only, ...others] = some;
    if (!only || asking.length === 0) return [];
    if (others.length === 0 || asking.length === 1) {
      const theirs = some.filter((reading) => asking.some(({ readings }) => readings.includes(reading)));
      return theirs.map((reading) => [reading, asking]);
    }
    const touched = await touchedBy(some, asking);
    const half = Math.ceil(some.length / 2);
    return [
      ...(await whoNeeds(touched, some.slice(0, half))),
      ...(await whoNeeds(touched, some.slice(half))),
    ];
  }

  return { readAll, whoNeeds, complaints };
}
