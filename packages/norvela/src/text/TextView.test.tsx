import { render, screen } from '@testing-library/react-native';
import { ColorPalleteLight } from '../theme/palettes';
import { TextView } from './TextView';

const { textColor } = ColorPalleteLight;

it.each([
  { props: {}, color: textColor.neutralDarker },
  { props: { textColor: 'primary', color: 'Gray100' }, color: textColor.primary },
  { props: { textColor: 'neutralDarker', color: 'Gray100' }, color: textColor.neutralLight },
  { props: { textColor: '', color: 'Gray100' }, color: textColor.neutralDarker },
  { props: { color: 'Yellow' }, color: textColor.neutralDarker },
] as const)('writes $props in $color', async ({ props, color }) => {
  await render(<TextView {...props}>Saldo</TextView>);
  expect(screen.getByText('Saldo')).toHaveStyle({ color });
});

it("keeps its colour and size over the caller's, and takes the rest", async () => {
  await render(<TextView style={{ color: 'red', fontSize: 30, marginTop: 4 }}>Saldo</TextView>);
  expect(screen.getByText('Saldo')).toHaveStyle({
    color: textColor.neutralDarker,
    fontFamily: 'Lato-Regular',
    fontSize: 18,
    textAlign: 'center',
    marginTop: 4,
  });
});
