import { act, render, screen } from '@testing-library/react-native';
import * as AppImages from '@/assets/AppImages';
import type { Drawing } from '@/assets/drawings/drawing';
import { iconSet } from '@/assets/drawings/iconSet';
import * as menuIcons from '@/assets/drawings/menuIcons';
import * as orders from '@/assets/drawings/orders';
import * as products from '@/assets/drawings/products';
import * as quessa from '@/assets/drawings/quessa';
import * as settingsIcons from '@/assets/drawings/settingsIcons';

test('a phone can draw every vector drawing', async () => {
  // `react-native-svg` logs what it can't read, and leaves it out of the drawing.
  const complaints = jest.fn();
  jest.spyOn(console, 'error').mockImplementation(complaints);
  jest.spyOn(console, 'warn').mockImplementation(complaints);
  const files = [AppImages, menuIcons, orders, products, quessa, settingsIcons];
  const drawings = files
    .flatMap((file) => Object.values<unknown>(file))
    .filter((one) => typeof one === 'function');
  for (const Drawn of drawings as Drawing[]) await (await render(<Drawn />)).unmount();
  expect(complaints).not.toHaveBeenCalled();
});

test.each([
  ['fill', { fill: '#123456', stroke: 'none' }],
  ['stroke', { fill: 'none', stroke: '#123456' }],
])('a one-colour icon takes its colour from %s', async (_, colors) => {
  await render(<AppImages.Close {...colors} />);
  expect(JSON.stringify(screen.toJSON())).toContain(`"payload":${0xff123456}`);
});

test('an illustration from the icon set is loaded when it is shown, and has the requested size', async () => {
  const { EmptyOrder } = iconSet;
  const drawing = await render(<EmptyOrder testID="picture" width={90} height={75} />);
  await act(async () => {});
  expect(drawing.getByTestId('picture')).toHaveStyle({ width: 90, height: 75 });
});

test('names that share a picture refer to the same image', () => {
  expect(AppImages.imageLogin).toBe(AppImages.onboardingSwiperSlide01);
  expect(AppImages.zeltoLogo).toBe(AppImages.onboardingZeltoLogo);
  expect(AppImages.launchScreen).toBe(AppImages.onboardingZeltoLogoDark);
  expect(AppImages.zeltoLogo).not.toBe(AppImages.launchScreen);
});
