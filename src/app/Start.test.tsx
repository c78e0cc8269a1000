import { render } from '@testing-library/react-native';
import { restart } from '@/platform/restart';
import { Start } from './Start';

jest.mock('@/platform/restart', () => ({ restart: jest.fn(async () => undefined) }));
jest.mock('./AppRoot', () => ({ AppRoot: () => null }));

test('reloads the script for a second window', async () => {
  const first = await render(<Start />);
  await first.unmount();
  expect(restart).not.toHaveBeenCalled();
  await render(<Start />);
  expect(restart).toHaveBeenCalledTimes(1);
});
