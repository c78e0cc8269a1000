import { act, render, screen } from '@testing-library/react-native';
import { AppProviders } from '@/testing/renderScreen';
import { InvoiceTime } from './InvoiceTime';

test('the countdown begins after one second, with the whole time', async () => {
  jest.useFakeTimers({ now: Date.parse('2026-12-30T12:00:00.700Z') });
  await render(<InvoiceTime expiresAt="2026-12-30T13:02:05Z" />, { wrapper: AppProviders });
  await act(() => jest.advanceTimersByTimeAsync(1000));
  expect(screen.getByText('1:2:5')).toBeOnTheScreen();
  await act(() => jest.advanceTimersByTimeAsync(1000));
  expect(screen.getByText('1:2:4')).toBeOnTheScreen();
});
