import { hasPendingRequests, type testSandbox } from '@/api/testing/testSandbox';
import type { KnownDestination } from '@/app/shared/navigation';
import { isShown, press, readTexts } from './customer';
import { alerts, wait } from './phone';
import { getTexts } from './readTexts';
import { closeApplication, renderRoute } from './renderRoute';

type Sandbox = ReturnType<typeof testSandbox>;

interface Way {
  /** The customer's e-mail address without its domain. By default "argentina". */
  customer?: string;
  /** A route, or a function that opens the application and goes to a screen. */
  open: KnownDestination | (() => Promise<unknown>);
  /** Fills in a form, or goes on to the next screen. */
  fill?: () => Promise<unknown>;
}

export interface RequestRow extends Way {
  name: string;
  /** Sends the request. Is called again after each failure. */
  send: () => Promise<unknown>;
  /** Method and path, such as "PUT /api/v3/bankaccounts/cvu/". */
  request: string;
  /** A test id, label or text that is shown only after a success. */
  result: string | RegExp;
  /** Whether sending the request twice does no harm, so that a lost response may be called a failure. */
  isRepeatable?: true;
}

export interface ScreenRow extends Way {
  /** By default the name of the route and the customer. */
  name?: string;
  /** Texts that may be missing or different without a word, because they are only an extra. */
  extras?: RegExp;
}

const FAILURES = [
  { status: 400, body: { detail: 'Not today' } },
  { status: 400, body: {} },
  { status: 500, body: '<h1>Server Error (500)</h1>' },
];
const TELLS_OF_FAILURE =
  /not today|error|sorry|whoops|try again|try later|retry|reload|could ?n.?t|can.t|unable|wrong|incorrect|problem|expired|fail|didn.t|not valid|not available|no longer|no results/i;
const LEAVES_OPEN = /didn.t get an answer|taking longer|may (?:already )?(?:have|be)/i;
const DASH = /(?:^|[\s(])[-–—](?:[\s)]|$)/;
const LATER_THAN_OTHERS_MS = 30;
/** Between the repetitions of a request. */
const LONGEST_PAUSE_MS = 20_000;
const RETRY = /^(?:Retry|Reload|Try again)$/;
/** Buttons that leave an error page or close a message. */
const LEAVE = /^(?:Back|Got it)$/;
/** After this time, toasts have disappeared. */
const TOAST_MS = 10_000;
/** A screen is opened up to fifty times in one test, which takes minutes on a busy machine. */
const TIMEOUT_MS = 600_000;
/** Whether a text says that something is missing. A dash stands for an unknown value. */
const admits = (text: string) => TELLS_OF_FAILURE.test(text) || DASH.test(text);
/** Paths of pictures and of the login. */
const NO_DATA = /\/images\/|\/pictures\/|\/authentication\//;

async function openWay(sandbox: Sandbox, { customer = 'argentina', open, fill }: Way): Promise<string[]> {
  sandbox.control.world.clock.stop();
  if (typeof open === 'function') await open();
  else {
    await sandbox.signIn(`${customer}@zelto.test`);
    await renderRoute(open);
  }
  await fill?.();
  return readTexts();
}

/**
 * Leaves out countdowns, separators and the last zeros of decimals. Separators depend on the customer's country
 * and decimals on the currency, which may not be loaded: "4,50 %" is as correct as "4.5 %".
 */
const normalize = (text: string) =>
  text
    .replace(/^[1-9]\d?$|\d+ seconds/, '')
    .replace(/([.,]\d*?)0+(?!\d)/g, '$1')
    .replace(/[.,]/g, '');
/** Returns the texts that another screen lacks. */
function subtract(texts: readonly string[], others: readonly string[]): string[] {
  const normalizedOthers = others.map(normalize);
  return texts.filter((text) => !normalizedOthers.includes(normalize(text)));
}

/**
 * Tests that customers are told if one of these requests fails, and that they lose nothing by it and can try
 * again.
 */
export function testRequests(sandbox: Sandbox, rows: readonly RequestRow[]): void {
  /** Returns the texts of the screen and of the alerts after the failure. */
  async function fail({ send, request }: RequestRow, fault: object): Promise<string[]> {
    const [method, path = ''] = request.split(' ');
    alerts.length = 0;
    sandbox.control.clearRequests();
    sandbox.control.fault(path, { method, times: 'always', ...fault });
    await send();
    const texts = await readTexts();
    sandbox.control.clearFaults();
    expect(sandbox.control.requests(path, method)).toHaveLength(1);
    return [...texts, ...alerts];
  }

  test.each(rows)(
    '$name: explains each failure, keeps the form as it was, and then succeeds',
    async (row) => {
      const form = await openWay(sandbox, row);
      for (const failure of FAILURES) {
        const texts = await fail(row, failure);
        expect(isShown(row.result)).toBe(false);
        expect(subtract(form, texts)).toEqual([]);
        expect(subtract(texts, form)).toContainEqual(expect.stringMatching(TELLS_OF_FAILURE));
      }
      await row.send();
      await readTexts();
      expect(isShown(row.result)).toBe(true);
    },
  );

  const changes = rows.filter(({ isRepeatable }) => !isRepeatable);
  if (changes.length === 0) return;
  test.each(changes)('$name: after a lost response, finds the success or leaves it open', async (row) => {
    await openWay(sandbox, row);
    const texts = await fail(row, { processed: true, loss: 'drop' });
    if (!isShown(row.result)) expect(texts).toContainEqual(expect.stringMatching(LEAVES_OPEN));
  });
}

/** Returns a function that stops watching and returns all texts that were visible while requests were pending. */
function watchLoading(): () => string[] {
  const seenTexts = new Set<string>();
  const timer = setInterval(() => {
    if (hasPendingRequests()) for (const text of getTexts()) seenTexts.add(text);
  }, 1);
  return () => {
    clearInterval(timer);
    return [...seenTexts];
  };
}

/**
 * Tests that these screens say so if any of their data can't be loaded, show nothing false in its place, and
 * are complete after a retry.
 */
export function testScreens(sandbox: Sandbox, rows: readonly ScreenRow[]): void {
  const named = rows.map((row) => ({
    ...row,
    name: row.name ?? [(row.open as KnownDestination).name, row.customer].filter(Boolean).join(' for '),
  }));
  /** Whether any screen so far has lacked something without this request. */
  const isNeeded = new Map<string, boolean>();
  /** Requests without which customers got stuck on the way to an earlier screen. They aren't tested again. */
  const blocking = new Set<string>();

  test.each(named)(
    '$name: says if data is missing, and shows it after a retry',
    async (row) => {
      const whole = await openWay(sandbox, row);
      expect(isShown(RETRY)).toBe(false);
      const lines = sandbox.control.requests().map(({ method, path }) => `${method} ${path}`);
      const requests = [...new Set(lines)].filter(
        (line) => !NO_DATA.test(line) && !(row.fill && blocking.has(line)),
      );
      // If a request fails, the customer may get no further than the first screen.
      const firstScreen = row.fill ? await openWay(sandbox, { ...row, fill: undefined }) : [];

      const matters = (text: string) => !row.extras?.test(text);
      const findMissing = (texts: readonly string[]) => subtract(whole, texts).filter(matters);
      const findAdded = (texts: readonly string[]) => subtract(texts, whole).filter(matters);
      const findClaims = (texts: readonly string[]) =>
        subtract(findAdded(texts), firstScreen).filter((text) => !admits(text) && !LEAVE.test(text));
      const isSilent = (texts: readonly string[]) =>
        findMissing(texts).length > 0 && !findAdded(texts).some(admits);
      const problems: string[] = [];
      const report = (problem: string, texts: readonly string[]) => {
        if (texts.length > 0) problems.push(`${problem}: ${texts.join(' | ')}`);
      };

      async function openWithout(failing: readonly string[]) {
        await closeApplication();
        for (const request of failing) {
          const [method, path = ''] = request.split(' ');
          sandbox.control.fault(path, { method, status: 503, delay: LATER_THAN_OTHERS_MS, times: 'always' });
        }
        const stopWatching = watchLoading();
        let isStuck = false;
        let texts = await openWay(sandbox, row).catch(() => {
          isStuck = true;
          return readTexts();
        });
        const loadingTexts = stopWatching();
        // With `fill`, there may be more screens on the way.
        const loadingClaims = row.fill ? [] : findClaims(loadingTexts);
        // Some requests are repeated before an error is shown.
        for (let repetitions = 0; repetitions < 4 && isSilent(texts); repetitions += 1) {
          await wait(LONGEST_PAUSE_MS);
          texts = await readTexts();
        }
        sandbox.control.clearFaults();
        const isWhole = [...findMissing(texts), ...findAdded(texts), ...loadingClaims].length === 0;
        return { texts, isStuck, loadingClaims, isWhole };
      }

      // What no screen has needed yet fails together, which is faster. If this screen needs it, each fails alone.
      const spares = requests.filter((request) => isNeeded.get(request) === false);
      const isIndependent = spares.length > 0 && (await openWithout(spares)).isWhole;
      for (const request of requests) {
        if (isIndependent && spares.includes(request)) continue;
        const { texts, isStuck, loadingClaims, isWhole } = await openWithout([request]);
        isNeeded.set(request, isNeeded.get(request) || !isWhole);
        if (isWhole) continue;
        if (isStuck) blocking.add(request);
        report(`says while it waits for ${request}`, loadingClaims);
        report(`says without ${request}`, findClaims(texts));
        if (isSilent(texts)) report(`lacks without a word and ${request}`, findMissing(texts));

        let later = texts;
        // Some screens have a retry button for each part.
        for (let presses = 0; presses < 9 && isShown(RETRY); presses += 1) later = await press(RETRY);
        if (later === texts || isStuck) later = await openWay(sandbox, row);
        if (findAdded(later).length > 0) {
          await wait(TOAST_MS);
          later = await readTexts();
        }
        report(`still lacks after a retry of ${request}`, findMissing(later));
        report(`still says after a retry of ${request}`, findAdded(later));
      }
      expect(problems).toEqual([]);
    },
    TIMEOUT_MS,
  );

  test.each(named)('$name: looks the same if the back ends send figures as texts', async (row) => {
    const whole = await openWay(sandbox, row);
    await closeApplication();
    sandbox.control.writeFiguresAsTexts();
    expect(await openWay(sandbox, row)).toEqual(whole);
  });
}
