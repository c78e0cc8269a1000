import { currencyColor } from './currencyColor';

/** Loads the styles as on a device with this platform and window. */
function tokensOn(OS: 'android' | 'ios', width: number, height: number) {
  jest.resetModules();
  const native = require('react-native') as typeof import('react-native');
  native.Dimensions.set({ window: { width, height, scale: 2, fontScale: 1 } });
  native.Platform.OS = OS;
  return {
    ...(require('./index') as typeof import('./index')),
    ...(require('./sizes') as typeof import('./sizes')),
  };
}

it.each([
  { os: 'ios', width: 375, height: 812, H1: 32, BODY5: 8, space26V: 26, space26H: 26 },
  { os: 'android', width: 375, height: 812, H1: 34, BODY5: 10, space26V: 26, space26H: 26 },
  { os: 'ios', width: 360, height: 640, H1: 25, BODY5: 7, space26V: 21, space26H: 25 },
] as const)(
  'scales to a window of $width × $height on $os',
  ({ os, width, height, H1, BODY5, ...spaces }) => {
    const { FontSize, Spacing } = tokensOn(os, width, height);
    expect(FontSize).toMatchObject({ H1, BODY5 });
    expect(Spacing).toMatchObject(spaces);
  },
);

it('relativeWidth and relativeHeight are the same in portrait and landscape', () => {
  for (const [width, height] of [
    [375, 812],
    [812, 375],
  ] as const) {
    const { relativeWidth, relativeHeight } = tokensOn('ios', width, height);
    expect([relativeWidth(50), relativeHeight(100)]).toEqual([187.5, 812]);
  }
});

it('returns the tint of a currency, and that of BTC for an unknown one', () => {
  expect(currencyColor('ZLT')).toBe('#FF8B1615');
  expect([currencyColor('DOGE'), currencyColor('')]).toEqual(['#F4B64015', '#F4B64015']);
});
