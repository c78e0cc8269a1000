import { testSandbox } from '@/api/testing/testSandbox';
import { testScreens } from '@/testing/failures';

const sandbox = testSandbox();

const AGE = /^\d+[mh]$/;

testScreens(sandbox, [
  { open: { name: 'Feed' }, extras: AGE },
  { open: { name: 'LensProfile', params: { handle: 'ana.suarez' } }, extras: AGE },
]);
