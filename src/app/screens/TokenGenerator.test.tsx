import { act, screen, userEvent } from '@testing-library/react-native';
import { clipboard } from '@/platform/clipboard';
import { store } from '@/store/store';
import { renderScreen } from '@/testing/renderScreen';
import { totpService } from '@/v3/modules/auth/services/totpService';
import { generateCode } from '../../../sandbox/world/secondFactor';
import TokenGenerator from './TokenGenerator';

const secret = 'GEZDGNBVGY3TQOJQGEZDGNBVGY3TQOJQ';
const codeAt = (seconds: number) => generateCode(secret, seconds).replace(/^(...)/, '$1 ');

beforeEach(() => {
  jest.useFakeTimers({ now: 59_000 });
  jest.spyOn(clipboard, 'copySecret').mockResolvedValue(undefined);
  totpService.restoreGenerator({ secret, confirmed: true, username: 'anybody@zelto.test' });
});
afterEach(() => jest.useRealTimers());

const open = (params?: { token: string }) => renderScreen(TokenGenerator, { params });
const passSeconds = (seconds: number) => act(async () => jest.advanceTimersByTime(seconds * 1_000));

test('shows the current code, also after a pause in the background', async () => {
  await open();
  await passSeconds(0);
  expect([screen.getByText(codeAt(59)), screen.getByText('1')]).toHaveLength(2);
  await passSeconds(1);
  expect([screen.getByText(codeAt(60)), screen.getByText('30')]).toHaveLength(2);
  jest.setSystemTime(600_000);
  await passSeconds(1);
  expect(screen.getByText(codeAt(601))).toBeOnTheScreen();
});

test('shows the text of a link only if it is a code', async () => {
  await open({ token: 'Your account is blocked. Call 555' });
  expect(screen.queryByText(/blocked|call/i)).toBeNull();
  expect(screen.getByText(codeAt(59))).toBeOnTheScreen();
});

test('keeps the code of a link on the screen and copies it unchanged', async () => {
  await open({ token: '000111' });
  await passSeconds(61);
  await userEvent.press(screen.getByText('copy_code'));
  await userEvent.press(screen.getByText('copy_code'));
  expect(jest.mocked(clipboard.copySecret).mock.calls).toEqual([['000111']]);
  expect(screen.queryByText('code_valid_for')).toBeNull();
});

test.each([
  { owner: 'the same customer', username: 'Anybody@zelto.test', staysAfterRemoval: false },
  { owner: 'another customer', username: 'somebody@zelto.test', staysAfterRemoval: true },
])(
  'shows and removes the current generator if an earlier version has stored one of $owner',
  async ({ username, staysAfterRemoval }) => {
    const defaultGenerator = { secret: 'JBSWY3DPEHPK3PXP', confirmed: true, username };
    store.dispatch({
      type: 'STATE_RESTORED',
      payload: { totp: { generators: { defaultGenerator } } },
    } as never);
    await open();
    expect(screen.getByText(codeAt(59))).toBeOnTheScreen();
    await userEvent.press(screen.getByText('totp_remove_local'));
    await userEvent.press(screen.getByText('totp_confirm_remove_modal_no_answer'));
    const { totp, keychain } = store.getState();
    expect(keychain.generator).toBeUndefined();
    expect(totp.generators.defaultGenerator.confirmed).toBe(staysAfterRemoval);
  },
);
