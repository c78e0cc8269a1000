import { render, screen } from '@testing-library/react-native';
import { NorvelaSvg, type NorvelaSvgName } from './NorvelaSvg';

it('draws an icon at its own size unless it is given another', async () => {
  await render(
    <>
      <NorvelaSvg testID="own" name="Lock" width={0} />
      <NorvelaSvg testID="given" name="Lock" width={40} height={40} />
    </>,
  );
  expect(screen.getByTestId('own', { includeHiddenElements: true })).toHaveStyle({ width: 24, height: 24 });
  expect(screen.getByTestId('given', { includeHiddenElements: true })).toHaveStyle({ width: 40, height: 40 });
});

it('fetches an illustration at its first use', async () => {
  await render(
    <NorvelaSvg name="IllustrationWarning" width={140} height={140} accessibilityLabel="Warning" />,
  );
  expect(await screen.findByLabelText('Warning')).toHaveStyle({ width: 140, height: 140 });
});

it.each([undefined, 'NoSuchIcon', 'toString', 'IllustrationOfNothing'])(
  'draws nothing for %s',
  async (name) => {
    await render(<NorvelaSvg name={name as NorvelaSvgName} />);
    expect(screen.toJSON()).toBeNull();
  },
);
