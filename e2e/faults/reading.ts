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

/** Pictures, and what the application asks behind the customer's back. */
const NO_DATA =
  /^\/(?:images|pages|analytics|survey|remote-config|push|updates)\/|\/pictures\/|\/(?:version-check|i18n)\//;
/** What only reads, though it isn't asked for by GET. */
const READS = /^\/lens\/|\/explorer\/|\/promises\//;
const isReading = ({ method, path }: LoggedRequest) =>
  method === 'GET' ? !NO_DATA.test(path) : method === 'POST' && READS.test(path);

/** With these words a screen admits that something is missing; a dash stands for what isn't known. */
const ADMITS =
  /(?:^|[\s(])[-–—](?:[\s)]|$)|error|try again|retry|couldn.?t|unable to load|failed to load|not available|problem|took too long|reconnecting|^(?:loading|ok|got it|back)$/i;
const RETRY = /^(?:Retry|Try again)$/;
/** What an amount is worth may be missing beneath it. */
const WORTH = /^≈ /;
/** Seconds until a price is over, minutes until the halving. */
const COUNTS_DOWN = /^\d\d?(?: seconds)?$|^\d+d : /;

/** "20.000 ARS" is as true as "20.000,00 ARS": how many decimals a currency has is told with it. */
const withoutCents = (text: string) =>
  text
    .replace(/[.,]00?(?!\d)/g, '')
    .replace(/([.,][1-9])0(?!\d)/g, '$1')
    .replace(/([.,]\d{3}\d*?)0+(?!\d)/g, '$1');
/** Whatever earns changes by the second in its last digits. */
const inFiveDigits = (text: string) =>
  text.replace(/([1-9](?:[.,]?\d){4})([.,\d]*)/g, (_, first, rest) => first + rest.replace(/\d/g, '0'));
const gist = (text: string) => withoutCents(inFiveDigits(text));

/** "Network fee: 0,1 ETH" is as true as "Network fee: 0,1 ETH (250,00 ARS)". */
const isCutFrom = (short: string, long: string) => long.startsWith(`${short} `);

/** Where a reading adds an ornament: what may be missing of it, or stand in its place. */
const ORNAMENTS: readonly [path: RegExp, text: RegExp][] = [
  // Volumes are told in the customer's currency, which the account names.
  [/accounts\/me\/$/, /^(?:Hello!|Ana|Vol\. .*)$/],
  [/currencies\/$/, /^Remove from favorites$/],
  // News, which the home has no hole without.
  [
    /\/contents\/$/,
    /^(?:First steps with crypto|Follow today's prices|New terms|Get to know Zelto|Bring your money)$/,
  ],
  // The card's menu is whole without promotions. That there are none would be a claim.
  [/active-promotions\/$/, /^(?!.*\bno\b)/i],
  // What is switched on for some customers stays away until that is known. A shorter order leaves its book less room.
  [/features\/mobile\/$/, /^(?:Card|Deposit currency|Chart|Fill or kill.*|[A-Z]{3}|[\d.,]+)$/],
  // The card explains its cashback once.
  [/cashback-policy\/$/, /cashback in|^Get \d+% in |^Monthly cap|^Close$/],
  // An invitation has other words for whoever has traded.
  [
    /my_orders\/all\/$/,
    /^(?:Keep trading|Your orders and your favorite pairs.*|Trade like a professional|Choose your price.*)$/,
  ],
  // The home's reminders take turns: without the profile the one about the second factor lets the next one come.
  [
    /users\/me\/$/,
    /^(?:Set up a 2FA method to trade|Set up|Puedes agregar dinero.*|Você pode adicionar dinheiro.*|View account details|Close)$/,
  ],
  // Whoever confirms a purchase comes from a screen that has read them. Without the programme there is nothing to offer.
  [/(?:balance|rewards\/summary)\/$/, /pay the fee with ZLT|^You have .* ZLT$/],
  // The prices are the same without their filters.
  [/\/categories\/$/, /^(?:Layer [12]|DeFi|Stablecoin|Reward|Payments|Meme|Metaverse)$/],
  // A landing's second way on.
  [/gateways\/$/, /^Deposit pesos$/],
  [/network\/countdown\/$/, /halving|^(?:\d+[dhm]|:)$/],
];

type Texts = Pick<Look, 'texts'>;

/** What the first says and the second doesn't. */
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

/** What a screen says only while something is unread, and as if it were true. */
const claims = (seen: Texts, whole: Texts) => beyond(seen, whole).filter((text) => !ADMITS.test(text));

const admits = ({ texts, told }: Look, whole: Look) =>
  beyond({ texts: [...texts, ...told] }, whole).some((text) => ADMITS.test(text));

/** In which words two looks at one screen differ. */
export const differences = (one: Texts = { texts: [] }, other: Texts) => [
  ...beyond(one, other),
  ...beyond(other, one),
];

/** So often no screen asks for one thing, with all its parts and some patience. */
const OFTEN = 12;

/** It reads nothing: the usual widgets ask for much that is of no use to other screens. */
const quietHome = everyWidget.filter(({ modules: [widget] }) => widget?.code === 'referrals');

export const titleOf = ({ name, route, params = {}, customer }: Screen) => {
  const values = Object.values(params).filter((value) => typeof value !== 'object');
  return `${name ?? [route, ...values].join(' ')} (${customer})`;
};

/** A screen as it is while everybody answers, and what was asked for until it stood there. */
export interface Whole {
  screen: Screen;
  whole: Look;
  /** What stands on the way to it, where the fault may stop the customer. */
  way: string[];
  readings: string[];
}

/** Opens screens with and without an answer, in a world whose time stands still: only that makes them differ. */
export function createReader(page: Page, sandbox: Control) {
  /** From an empty browser to the home. */
  async function enter({ customer, widgets = quietHome }: Screen) {
    const email = `${customer}@zelto.test`;
    if (widgets !== 'usual') homeOf(sandbox.customer(email), sandbox.world).rows = widgets;
    await signIn(page, email);
  }

  /** Gives what stands on the way. */
  async function open({ route, params = {}, steps }: Screen, patience = 40_000): Promise<string[]> {
    await page.clock.setSystemTime(sandbox.world.clock.now());
    const home = { screen: 'Dashboard' };
    const isHome = route === 'BottomTabNavigator' && isDeepStrictEqual(params, home);
    // Each screen is opened from the home, and that from one that reads nothing.
    if (isHome) await openScreen(page, 'UnlockSettings');
    else await openScreen(page, 'BottomTabNavigator', home);
    await openScreen(page, route, params);
    if (!steps) return [];
    page.setDefaultTimeout(patience);
    return textsAlong(page, steps(page)).finally(() => page.setDefaultTimeout(0));
  }

  /** Where the fault has stopped the way already, there is nothing more to press. */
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
  /** A busy machine answers late: what isn't broken must not run out of time with what is. */
  async function waitForOthers(reading: string) {
    const others = () =>
      [...underWay]
        .map((request) => new URL(request.url()).pathname)
        .filter((path) => !NO_DATA.test(path) && !reading.endsWith(` ${path}`));
    await expect.poll(others).toEqual([]);
  }

  /** Past the time limit, and the second in which a phone that wakes still hears what was answered before. */
  async function runOutOfTime() {
    await page.clock.fastForward(61_000);
    await page.clock.fastForward(1_000);
  }

  /** The screens of one customer, one after the other. */
  async function readAll(screens: readonly Screen[]): Promise<Whole[]> {
    const [first] = screens;
    if (!first) return [];
    sandbox.world.clock.stop();
    await page.clock.install();
    await enter(first);
    await look(page);
    // What one screen has read the next ones still know.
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

  /** What is wrong with a screen while nobody answers. Without a complaint, and with nothing missing, it stands. */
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
    // Who asks once more before giving up takes longer.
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

  /** What is still wrong with it once there are answers again. */
  async function onceAnswered({ screen, whole }: Whole, outage: Outage): Promise<string[]> {
    await page.clock.setSystemTime(sandbox.world.clock.now());
    const retry = page.getByRole('button', { name: RETRY }).filter({ visible: true });
    const retries = outages[outage].again === 'retry' ? await retry.count() : 0;
    // A press can make others of them needless. The last one lies over the others.
    const press = () => retry.last().click({ timeout: 10_000 });
    for (let left = retries; left > 0 && (await retry.count()) > 0; left--)
      await press().catch(() => undefined);
    if (retries === 0) await tryToOpen(screen);
    const end = Date.now() + 20_000;
    for (;;) {
      const now = await look(page);
      const offers = now.texts.filter((text) => RETRY.test(text));
      // What was pressed on the way may have to be pressed again.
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
   * What is wrong with the screens that need a reading when nobody answers it. It breaks before the customer is
   * there, so that nothing is left of an earlier answer.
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

  /** The screens that don't stand while none of the readings is answered. */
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
   * Each reading with the screens that it matters to. Most readings matter to few: many are left out at once, and
   * only what doesn't stand then is looked at with half of them. A single screen is looked at with each.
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
