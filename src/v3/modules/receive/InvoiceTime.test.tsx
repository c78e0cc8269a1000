import { act, render, screen } from '@testing-library/react-native';
import { AppProviders } from '@/testing/renderScreen';
import { InvoiceTime } from './InvoiceTime';

test.each([
  ['12:00:00.700Z', '13:02:05Z'],
  ['12:00:00.100Z', '13:02:05.500Z'],
])(
  'created at %s, an invoice until %s counts down from its whole time after one second',
  async (now, expiry) => {
    jest.useFakeTimers({ now: Date.parse(`2026-12-30T${now}`) });
    await render(<InvoiceTime expiresAt={`2026-12-30T${expiry}`} />, { wrapper: AppProviders });
    await act(() => jest.advanceTimersByTimeAsync(1000));
    expect(screen.getByText('1:2:5')).toBeOnTheScreen();
    await act(() => jest.advanceTimersByTimeAsync(1000));
    expect(screen.getByText('1:2:4')).toBeOnTheScreen();
  },
);
