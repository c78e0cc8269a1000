import { totpService } from './totpService';

const secret = 'GEZDGNBVGY3TQOJQGEZDGNBVGY3TQOJQ';

// The published test vectors for SHA-1 with eight digits.
test.each([
  [59, '94287082', 1],
  [1_111_111_109, '07081804', 1],
  [1_111_111_110, '14050471', 30],
  [20_000_000_000, '65353130', 10],
])('at %i s the code is %s and stays valid for %i s', (seconds, code, remaining) => {
  jest.useFakeTimers({ now: seconds * 1000 });
  expect(totpService.generateToken({ secret, algorithm: 'SHA1', digits: 8 })).toEqual({
    owner: true,
    token: code,
    remaining,
  });
  expect(totpService.generateToken({ secret, algorithm: 'sha1' }).token).toBe(code.slice(2));
  jest.useRealTimers();
});

test("makes no code when the secret can't be read", () => {
  for (const unreadable of ['', 'not base 32!']) {
    expect(totpService.generateToken({ secret: unreadable }).owner).toBe(false);
  }
});
