import type { Page } from '@playwright/test';
import type { Control } from '../../sandbox/control.ts';

/** Messages per second for the open pair on a busy day, half for its order book and half for its price. */
const RATE = 200;
/** How many times slower a cheap phone is than the machine that measures. */
const SLOWER = 4;
/**
 * Number of measurements. The one with the lowest load is used, because other work on the machine can only
 * increase the load.
 */
const STRETCHES = 3;
const SECONDS = 5;

interface MarketFigures {
  /** Load of one processor core of a cheap phone, in percent. */
  load: number;
  /** Milliseconds from a key press to the frame that shows it. 19 of 20 key presses take no longer. */
  typing: number;
  /** By how much the memory grows in ten seconds, in MB. */
  growth: number;
}

/**
 * Measures the load that the order book and the prices of a busy market cause. The page must show the screen
 * of a pair.
 */
export async function measureMarket(
  page: Page,
  { setTradeRate }: Pick<Control, 'setTradeRate'>,
): Promise<MarketFigures> {
  const devTools = await page.context().newCDPSession(page);
  // Measures the processor time of the page's own thread, so that other work on the machine isn't included.
  await devTools.send('Performance.enable', { timeDomain: 'threadTicks' });
  const readMetrics = async () => {
    const { metrics } = await devTools.send('Performance.getMetrics');
    return (name: string) => metrics.find((metric) => metric.name === name)?.value ?? Number.NaN;
  };
  const memory = async () => {
    await devTools.send('HeapProfiler.collectGarbage');
    return (await readMetrics())('JSHeapUsedSize') / 1e6;
  };

  setTradeRate(RATE);
  await devTools.send('Emulation.setCPUThrottlingRate', { rate: SLOWER });
  await page.waitForTimeout(3_000);
  const memoryBefore = await memory();
  const loads: number[] = [];
  for (let stretch = 0; stretch < STRETCHES; stretch += 1) {
    const before = await readMetrics();
    await page.waitForTimeout(SECONDS * 1_000);
    const after = await readMetrics();
    loads.push(((after('TaskDuration') - before('TaskDuration')) / SECONDS) * 100);
  }
  await devTools.send('Emulation.setCPUThrottlingRate', { rate: 1 });
  const growth = (((await memory()) - memoryBefore) * 10) / (STRETCHES * SECONDS);

  const field = page.getByTestId('order-unit_price');
  await field.click();
  const keys: number[] = [];
  for (const key of '12345678901234567890') {
    await field.evaluate((element) => {
      element.addEventListener(
        'keydown',
        () => {
          const start = performance.now();
          requestAnimationFrame(() =>
            setTimeout(() => Object.assign(window, { keyTime: performance.now() - start })),
          );
        },
        { once: true },
      );
    });
    await page.keyboard.press(key);
    await page.waitForFunction(() => 'keyTime' in window);
    keys.push(
      await page.evaluate(() => {
        const { keyTime } = window as unknown as { keyTime: number };
        Reflect.deleteProperty(window, 'keyTime');
        return keyTime;
      }),
    );
  }
  setTradeRate(1);
  return {
    load: Math.min(...loads),
    typing: keys.sort((one, other) => one - other).at(-2) ?? Number.NaN,
    growth,
  };
}
