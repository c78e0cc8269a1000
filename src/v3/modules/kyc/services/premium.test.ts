import { checkCanQuessaUpgrade } from './premium';

const full = { schema: 'FULL', status: 'OK' };

test.each([
  ['a full validation', true, false, [full], true],
  ['one for the programme that waits', true, false, [full, { schema: 'QUESSA', status: 'UNR' }], true],
  ['one for the programme that has passed', true, false, [full, { schema: 'QUESSA', status: 'OK' }], false],
  ['a full validation in review', true, false, [{ schema: 'FULL', status: 'UNR' }], false],
  ['a short one', true, false, [{ schema: 'SHORT', status: 'OK' }], false],
  ['none', true, false, [], false],
  ['a full one, but no application', false, false, [full], false],
  ['a full one, as a member', true, true, [full], false],
])('whoever has %s', (_what, isApplicant, isMember, schemas, may) => {
  expect(checkCanQuessaUpgrade(isApplicant, isMember, schemas)).toBe(may);
});
