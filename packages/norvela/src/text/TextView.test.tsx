import { render, screen } from '@testing-library/react-native';
import { AccessibilityInfo } from 'react-native';
import { DialogsAllowedContext } from '../components/ModalHost/DialogsAllowedContext';
import { ColorPalleteLight } from '../theme/palettes';
import { TextView } from './TextView';

const { textColor } = ColorPalleteLight;

it.each([
  { props: {}, color: textColor.neutralDarker },
  { props: { textColor: 'primary', color: 'Gray100' }, color: textColor.primary },
  { props: { textColor: 'neutralDarker', color: 'Gray100' }, color: textColor.neutralLight },
  { props: { textColor: '', color: 'Gray100' }, color: textColor.neutralDarker },
  { props: { color: 'Yellow' }, color: textColor.neutralDarker },
] as const)('with the properties $props, has the colour $color', async ({ props, color }) => {
  await render(<TextView {...props}>Saldo</TextView>);
  expect(screen.getByText('Saldo')).toHaveStyle({ color });
});

it("ignores the colour and size of the caller's style, and applies the rest", async () => {
  // @ts-expect-error: the types forbid colour and size in `style`.
  await render(<TextView style={{ color: 'red', fontSize: 30, marginTop: 4 }}>Saldo</TextView>);
  expect(screen.getByText('Saldo')).toHaveStyle({
    color: textColor.neutralDarker,
    fontFamily: 'Lato-Regular',
    fontSize: 18,
    textAlign: 'center',
    marginTop: 4,
  });
});

it('announces an alert when it appears or changes, but not while another screen is in front', async () => {
  const speak = jest.mocked(AccessibilityInfo.announceForAccessibility).mockClear();
  const texts = (problem: string, isFocused = true) => (
    <DialogsAllowedContext value={isFocused}>
      <TextView>Saldo</TextView>
      <TextView nativeProps={{ role: 'alert' }}>{problem}</TextView>
    </DialogsAllowedContext>
  );
  const view = await render(texts(' '));
  for (const problem of ['No alcanza', 'No alcanza', 'Es demasiado']) await view.rerender(texts(problem));
  await view.rerender(texts('Faltan 20,00 ARS', false));
  expect(speak.mock.calls).toEqual([['No alcanza'], ['Es demasiado']]);
});

it.each([
  ['Tienes 1.234,50 ARS', 'Tienes 1.234,50~ARS'],
  ['BRL 0,50 = 12 sats', 'BRL~0,50 = 12~sats'],
  ['Hoy: + COP 185,97', 'Hoy: +~COP~185,97'],
  ['≈ $ -3,20 (1,65 %)', '≈~$~-3,20 (1,65~%)'],
  ['Del 24 al 31 de enero, en 2 pasos', 'Del 24 al 31 de enero, en 2 pasos'],
  [['Comisión ', 5, ' USDT'], 'Comisión 5~USDT'],
])('keeps a number and its unit on one line: %s', async (children, text) => {
  await render(<TextView nativeProps={{ testID: 'text' }}>{children}</TextView>);
  expect(screen.getByTestId('text').props.children.replaceAll('\u00A0', '~')).toBe(text);
});
