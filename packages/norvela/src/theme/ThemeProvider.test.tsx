import { act, render, screen } from '@testing-library/react-native';
import { Appearance, Text } from 'react-native';
import type { DeviceStorage } from './deviceStorage';
import type { Theme } from './palettes';
import { ThemeProvider, useTheme, useThemeAwareObject } from './ThemeProvider';

const makeColors = (theme: Theme) => ({ base: theme.bg.base });
let seen: { type: string; colors: object; set?: (type: 'light' | 'dark') => void }[];

function Probe() {
  const { themeType, setCurrentTheme } = useTheme();
  const colors = useThemeAwareObject(makeColors);
  seen.push({ type: themeType, colors, set: setCurrentTheme });
  return <Text>{`${themeType} ${colors.base}`}</Text>;
}

const LIGHT_BASE = '#FDFCFF';
const DARK_BASE = '#1A1125';

const storageWith = (getItem: DeviceStorage['getItem']) => ({
  getItem,
  setItem: jest.fn(async () => undefined),
});
const draw = (storage?: DeviceStorage) =>
  render(
    <ThemeProvider storage={storage}>
      <Probe />
      <Probe />
    </ThemeProvider>,
  );

beforeEach(() => {
  seen = [];
});

it.each([
  { device: 'light', stored: null, shows: `light ${LIGHT_BASE}`, alerts: [] },
  { device: 'dark', stored: null, shows: `dark ${DARK_BASE}`, alerts: [] },
  { device: 'light', stored: 'dark', shows: `dark ${DARK_BASE}`, alerts: ['dark'] },
  { device: 'dark', stored: 'sepia', shows: `sepia ${LIGHT_BASE}`, alerts: ['light'] },
] as const)(
  'with device $device and stored $stored, shows $shows',
  async ({ device, stored, shows, alerts }) => {
    jest.spyOn(Appearance, 'getColorScheme').mockReturnValue(device);
    const setSystemTheme = jest.fn();
    jest.spyOn(Appearance, 'setColorScheme').mockImplementation(setSystemTheme);
    await draw(storageWith(async () => stored));
    expect(setSystemTheme.mock.calls.flat()).toEqual(alerts);
    expect(seen[0]?.type).toBe(device);
    expect(screen.getAllByText(shows)).toHaveLength(2);
  },
);

it('keeps a theme that was chosen before the stored one had been read, and stores it', async () => {
  jest.spyOn(Appearance, 'getColorScheme').mockReturnValue('light');
  let answer: (stored: string) => void = () => undefined;
  const storage = storageWith(() => new Promise((resolve) => (answer = resolve)));
  await draw(storage);
  await act(async () => seen.at(-1)?.set?.('dark'));
  await act(async () => answer('light'));
  expect(screen.getAllByText(`dark ${DARK_BASE}`)).toHaveLength(2);
  expect(storage.setItem).toHaveBeenCalledWith('@selectedTheme', 'dark');
});

it('creates a themed object only once for all components that use it', async () => {
  await draw();
  await act(async () => seen.at(-1)?.set?.('dark'));
  await act(async () => seen.at(-1)?.set?.('light'));
  const light = seen.filter(({ type }) => type === 'light').map(({ colors }) => colors);
  expect(light.length).toBeGreaterThan(2);
  expect(new Set(light).size).toBe(1);
});
