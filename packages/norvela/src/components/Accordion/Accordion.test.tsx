import { render, screen, userEvent } from '@testing-library/react-native';
import { TextView } from '../../text/TextView';
import { Accordion } from './Accordion';

it('opens and closes by a press on the title, and also closes by a press on the content', async () => {
  await render(
    <Accordion title="Comisiones">
      <TextView>0,5 %</TextView>
    </Accordion>,
  );
  const title = screen.getByRole('button', { name: 'Comisiones' });
  expect(screen.queryByText('0,5 %')).toBeNull();
  await userEvent.press(title);
  expect(title).toBeExpanded();
  await userEvent.press(screen.getByText('0,5 %'));
  expect(title).toBeCollapsed();
});

it('stays closed while it is disabled', async () => {
  await render(<Accordion title="Comisiones" disabled />);
  const title = screen.getByRole('button', { name: 'Comisiones' });
  await userEvent.press(title);
  expect(title).toBeCollapsed();
});
