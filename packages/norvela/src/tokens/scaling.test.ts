import { scaleFontSize } from './scaling';

interface Screen {
  width: number;
  height: number;
  statusBar?: number;
}

/** Returns the sizes that a device with this screen calculates when it loads the application. */
function tokensOn({ width, height, statusBar }: Screen) {
  let tokens = {} as typeof import('./scaling') & typeof import('./spacing');
  jest.isolateModules(() => {
    const { Dimensions, StatusBar } = require('react-native');
    StatusBar.currentHeight = statusBar;
    const window = { width, height, scale: 3, fontScale: 1 };
    Dimensions.set({ window, screen: window });
    tokens = { ...require('./scaling'), ...require('./spacing') };
  });
  return tokens;
}

it('keeps sizes unchanged on a screen of the reference size', () => {
  const { Spacing } = tokensOn({ width: 375, height: 812 });
  expect(Object.keys(Spacing)).toHaveLength(30);
  for (const [name, value] of Object.entries(Spacing))
    expect(name).toMatch(new RegExp(`^space${value}[VH]$`));
});

it('scales to a larger screen in whole points', () => {
  const { Spacing, normalizeFont } = tokensOn({ width: 414, height: 896 });
  expect([Spacing.space16H, Spacing.space48V, normalizeFont(16)]).toEqual([18, 53, 18]);
});

it('subtracts the status bar from the height in portrait only', () => {
  expect(tokensOn({ width: 360, height: 640, statusBar: 24 }).deviceHeight).toBe(616);
  expect(tokensOn({ width: 640, height: 360, statusBar: 24 }).deviceHeight).toBe(640);
});

it('shrinks fonts on short Android screens', () => {
  expect(scaleFontSize('android', 616, 16)).toBe(15);
  expect(scaleFontSize('android', 667, 16)).toBe(16);
  expect(scaleFontSize('ios', 616, 16)).toBe(16);
});
