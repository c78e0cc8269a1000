import { isDeepStrictEqual } from 'node:util';
import { expect, type Page, type Request } from '@playwright/test';
import type { Control, LoggedRequest } from '../../sandbox/control.ts';
import { everyWidget, getHomeLayout } from '../../sandbox/services/vorrel/home.ts';
import { openScreen, signIn } from '../signIn.ts';
import { collectTexts, readScreen, type ScreenContent } from './readScreen.ts';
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
const isReadRequest = ({ method, path }: LoggedRequest) =>
  method === 'GET' ? !NO_DATA.test(path) : method === 'POST' && READS.test(path);

/** Texts that tell the customer that something is missing. A dash stands for an unknown value. */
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
const normalizeFigures = (text: string) => withoutCents(inFiveDigits(text));

/**
 * Whether the longer text only adds something: "Network fee: 0,1 ETH" is as correct as "Network fee: 0,1 ETH
 * (250,00 ARS)".
 */
const isCutFrom = (short: string, long: string) => long.startsWith(`${short} `);

/** Texts that may be missing or replaced while a request for data fails, because they are only an extra. */
const OPTIONAL_TEXTS: readonly [path: RegExp, text: RegExp][] = [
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
    /^(?:Set up a 2FA method to trade|Set up|You can add money from your bank.*|View account details|Close)$/,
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

type Texts = Pick<ScreenContent, 'texts'>;

/** Returns the texts of the first screen that the second one lacks. Countdowns are ignored. */
const textsOnlyInFirst = ({ texts }: Texts, other: Texts) =>
  texts.filter(
    (text) =>
      !COUNTS_DOWN.test(text) &&
      !other.texts.some(
        (otherText) =>
          normalizeFigures(otherText) === normalizeFigures(text) ||
          isCutFrom(otherText, text) ||
          isCutFrom(text, otherText),
      ),
  );
const isOptionalText = (readRequest: string, text: string) =>
  OPTIONAL_TEXTS.some(([path, pattern]) => path.test(readRequest) && pattern.test(text));

/**
 * Returns the texts that a screen shows only while a request for data fails, except those that report missing
 * data.
 */
const findFalseClaims = (seen: Texts, whole: Texts) =>
  textsOnlyInFirst(seen, whole).filter((text) => !ADMITS.test(text));

const reportsMissingData = ({ texts, explanationTexts }: ScreenContent, whole: ScreenContent) =>
  textsOnlyInFirst({ texts: [...texts, ...explanationTexts] }, whole).some((text) => ADMITS.test(text));

/** Returns the texts in which two states of a screen differ. */
export const differences = (one: Texts = { texts: [] }, other: Texts) => [
  ...textsOnlyInFirst(one, other),
  ...textsOnlyInFirst(other, one),
];

/**
 * If a screen sends the same request more often than this, it repeats the request endlessly: no screen needs
 * so many, even with retries in all its parts.
 */
const OFTEN = 12;

/** A home screen whose only widget loads no data. The usual widgets request a lot that other screens don't need. */
const quietHome = everyWidget.filter(({ modules: [widget] }) => widget?.code === 'referrals');

export const titleOf = ({ name, route, params = {}, customer }: Screen) => {
  const values = Object.values(params).filter((value) => typeof value !== 'object');
  return `${name ?? [route, ...values].join(' ')} (${customer})`;
};

/**
 * What a screen shows when no request fails. `readRequests` are the requests for data since the login, up to
 * this screen.
 */
export interface CompleteScreen {
  screen: Screen;
  whole: ScreenContent;
  /**
   * Texts of the screens that lead to this one. If a request fails, the customer may get no further than
   * these.
   */
  way: string[];
  readRequests: string[];
}

/**
 * Opens screens with and without the response to a request for data. The sandbox's clock stands still, so
 * that nothing else makes them differ.
 */
export function createOutageTester(page: Page, sandbox: Control) {
  /** Signs the customer in, up to the home screen. */
  async function enter({ customer, widgets = quietHome }: Screen) {
    const email = `${customer}@zelto.test`;
    if (widgets !== 'usual') getHomeLayout(sandbox.customer(email), sandbox.world).rows = widgets;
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
    return collectTexts(page, steps(page)).finally(() => page.setDefaultTimeout(0));
  }

  /** Opens a screen, or gives up after five seconds if the fault blocks the way to it. */
  const tryToOpen = (screen: Screen) => open(screen, 5_000).catch(() => undefined);

  function takeReadRequests(): string[] {
    const requests = sandbox.requests().filter(isReadRequest);
    sandbox.clearRequests();
    return requests.map(({ method, path }) => `${method} ${path}`);
  }

  const pendingRequests = new Set<Request>();
  page.on('request', (request) => pendingRequests.add(request));
  page.on('requestfinished', (request) => pendingRequests.delete(request));
  page.on('requestfailed', (request) => pendingRequests.delete(request));
  /**
   * Waits for all other responses. On a busy machine they are late, and must not time out together with the
   * request that is made to fail.
   */
  async function waitForOthers(readRequest: string) {
    const others = () =>
      [...pendingRequests]
        .map((request) => new URL(request.url()).pathname)
        .filter((path) => !NO_DATA.test(path) && !readRequest.endsWith(` ${path}`));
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
  async function readAll(screens: readonly Screen[]): Promise<CompleteScreen[]> {
    const [first] = screens;
    if (!first) return [];
    sandbox.world.clock.stop();
    await page.clock.install();
    await enter(first);
    await readScreen(page);
    // The next screens still have the data that earlier ones have loaded, so their lists contain the earlier
    // requests too.
    const readRequests = new Set(takeReadRequests());
    const all: CompleteScreen[] = [];
    for (const screen of screens) {
      const way = await open(screen);
      let whole = await readScreen(page);
      const isThere = async () => {
        whole = await readScreen(page);
        return whole.texts.some((text) => text.match(screen.proof));
      };
      await expect.poll(isThere, { message: `${titleOf(screen)} is there`, timeout: 60_000 }).toBe(true);
      for (const readRequest of takeReadRequests()) readRequests.add(readRequest);
      if (screen.steps) {
        await open({ ...screen, steps: undefined });
        way.push(...(await readScreen(page)).texts);
      }
      takeReadRequests();
      all.push({ screen, whole, way, readRequests: [...readRequests] });
    }
    return all;
  }

  /**
   * Returns what is wrong with a screen while a request for data fails. `stands` is true if nothing is wrong
   * and nothing is missing.
   */
  async function checkDuringOutage(
    { screen, whole, way }: CompleteScreen,
    readRequest: string,
    outage: Outage,
  ) {
    const found: string[] = [];
    const expected = { texts: [...whole.texts, ...way] };
    sandbox.clearRequests();
    const matters = (text: string) => !isOptionalText(readRequest, text);
    await tryToOpen(screen);
    if (outage === 'silence') {
      const early = findFalseClaims(await readScreen(page, 3_000), expected).filter(matters);
      if (early.length > 0) found.push(`says "${early.join(' | ')}" while it waits`);
      await waitForOthers(readRequest);
      await runOutOfTime();
    }
    // A request that is retried before an error is shown takes longer.
    const patience = whole.isWaiting ? undefined : 15_000;
    let seen = await readScreen(page, patience);
    if (outage === 'silence' && seen.isWaiting && !whole.isWaiting) {
      await runOutOfTime();
      seen = await readScreen(page, patience);
    }
    const lacks = textsOnlyInFirst(whole, seen).filter((text) => matters(text) && !WORTH.test(text));
    const says = findFalseClaims(seen, expected).filter(matters);
    if (says.length > 0) found.push(`says "${says.join(' | ')}"`);
    const times = takeReadRequests().filter((one) => one === readRequest).length;
    if (times > OFTEN) found.push(`asks ${times} times`);
    if (seen.isWaiting && !whole.isWaiting) found.push('waits for ever');
    else if (lacks.length > 0 && !reportsMissingData(seen, whole))
      found.push(`lacks "${lacks.join(' | ')}" without a word`);
    return { found, stands: found.length === 0 && lacks.length === 0 };
  }

  /** Returns what is still wrong with a screen once the request is answered again. */
  async function checkAfterOutage({ screen, whole }: CompleteScreen, outage: Outage): Promise<string[]> {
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
      const seen = await readScreen(page);
      const offers = seen.texts.filter((text) => RETRY.test(text));
      // After a retry, the steps to the screen may have to be repeated, so this only checks that no retry
      // button is left.
      const isElsewhere = retries > 0 && screen.steps !== undefined;
      const differs = isElsewhere
        ? offers
        : [...textsOnlyInFirst(whole, seen), ...findFalseClaims(seen, whole), ...offers];
      if (differs.length === 0) return [];
      if (Date.now() > end)
        return [
          `after ${retries > 0 ? 'the retry' : 'opening it again'} differs in "${differs.join(' | ')}"`,
        ];
    }
  }

  const failRequest = (readRequest: string, outage: Outage) => {
    const [method = '', path = ''] = readRequest.split(' ');
    sandbox.fault(path, { method, times: 'always', ...outages[outage].answer });
  };

  /**
   * Returns what is wrong with the screens that need a request for data while it fails. The fault begins
   * before the customer is signed in, so that no data is left from an earlier response.
   */
  async function findProblems(
    readRequest: string,
    outage: Outage,
    screens: readonly CompleteScreen[],
  ): Promise<string[]> {
    const found: string[] = [];
    let isFaultActive = false;
    for (const completeScreen of screens) {
      if (!isFaultActive) {
        failRequest(readRequest, outage);
        await enter(completeScreen.screen);
      }
      const result = await checkDuringOutage(completeScreen, readRequest, outage);
      isFaultActive = result.stands;
      if (!isFaultActive) sandbox.clearFaults();
      const later = isFaultActive ? [] : await checkAfterOutage(completeScreen, outage);
      found.push(
        ...[...result.found, ...later].map((complaint) => `${titleOf(completeScreen.screen)} ${complaint}`),
      );
    }
    sandbox.clearFaults();
    return found;
  }

  /** Returns the screens that lack texts or show wrong ones while all of these requests fail. */
  async function findAffectedScreens(
    requests: readonly string[],
    screens: readonly CompleteScreen[],
  ): Promise<CompleteScreen[]> {
    const [first] = screens;
    if (!first) return [];
    for (const readRequest of requests) failRequest(readRequest, 'a 503');
    const touched: CompleteScreen[] = [];
    await enter(first.screen);
    for (const completeScreen of screens) {
      await tryToOpen(completeScreen.screen);
      const seen = await readScreen(page);
      if (
        textsOnlyInFirst(completeScreen.whole, seen).length +
          findFalseClaims(seen, completeScreen.whole).length >
        0
      )
        touched.push(completeScreen);
    }
    sandbox.clearFaults();
    return touched;
  }

  /**
   * Returns each request for data with the screens that need it. Few screens need the same request, so many
   * requests fail at once, and only the screens that change are tried again with each half of the requests.
   * If a single screen is left, all of its requests are returned without trying them.
   */
  async function findScreensByRequest(
    screens: readonly CompleteScreen[],
    requests = [...new Set(screens.flatMap(({ readRequests }) => readRequests))],
  ): Promise<[reading: string, needs: CompleteScreen[]][]> {
    const asking = screens.filter(({ readRequests }) =>
      readRequests.some((readRequest) => requests.includes(readRequest)),
    );
    const [only, ...others] = requests;
    if (!only || asking.length === 0) return [];
    if (others.length === 0 || asking.length === 1) {
      const theirs = requests.filter((readRequest) =>
        asking.some(({ readRequests }) => readRequests.includes(readRequest)),
      );
      return theirs.map((readRequest) => [readRequest, asking]);
    }
    const touched = await findAffectedScreens(requests, asking);
    const half = Math.ceil(requests.length / 2);
    return [
      ...(await findScreensByRequest(touched, requests.slice(0, half))),
      ...(await findScreensByRequest(touched, requests.slice(half))),
    ];
  }

  return { readAll, findScreensByRequest, findProblems };
}
