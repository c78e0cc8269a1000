import { redactSecrets } from './secrets';

test.each([
  ['https://auth.zelto.example/authentication/complete-login/5f0e-11', 'authentication/complete-login'],
  ['https://auth.zelto.example/api/users/reset-password/5f0e-11?utm=mail', 'api/users/reset-password'],
  ['https://app.zelto.example/#/freeze/c0ffee', '#/freeze'],
  ['https://auth.zelto.example/api/v2/2fa/reset/5f0e-11', 'api/v2/2fa/reset'],
  ['https://auth.zelto.example/api/users/confirm-mail?key=c0ffee', 'api/users/confirm-mail'],
])('removes the one-time key from %s', (link, end) => {
  expect(redactSecrets({ url: link }).url).toMatch(new RegExp(`${end.replace('/', '\\/')}$`));
});

test('removes secret fields and secrets within texts, and keeps everything else', () => {
  const message = {
    data: { token: '123456', cvv: '123', link: 'zelto://cryptodetail/BTC?source=mail' },
    notification: { title: 'Approve your login' },
    pairing: 'zelto://wc?uri=wc%3Aab%402%3Frelay%3Dirn%26symKey%3Dc0ffee',
    thrown: 'refused Bearer eyJhbGciOi.eyJzdWIi.c2ln at once',
    scanned: [
      'otpauth://totp/Zelto:ana?secret=JBSWY3DPEHPK3PXP&issuer=Zelto',
      '5HueCGU8rMjxEXxiPuD5BDku4MkFqeZyd4dZ1jvhTVqvbTLvyTJ',
      'bitcoin:1BvBMSEYstWetqTFn5Au4m4GFg7xJaNVN2',
    ],
    amounts: [1, null, true],
  };
  expect(redactSecrets(message)).toEqual({
    data: { link: 'zelto://cryptodetail/BTC?source=mail' },
    notification: { title: 'Approve your login' },
    pairing: 'zelto://wc?uri=wc%3Aab%402%3Frelay%3Dirn%26symKey%3D…',
    thrown: 'refused Bearer … at once',
    scanned: [
      'otpauth://totp/Zelto:ana?secret=…&issuer=Zelto',
      '…',
      'bitcoin:1BvBMSEYstWetqTFn5Au4m4GFg7xJaNVN2',
    ],
    amounts: [1, null, true],
  });
});

test('cuts off a circular reference', () => {
  const event: { name: string; parent?: unknown } = { name: 'tap' };
  event.parent = { event };
  expect(redactSecrets(event)).toEqual({ name: 'tap', parent: { event: undefined } });
});
