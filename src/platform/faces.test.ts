import { readFaces } from './faces';

jest.mock('expo', () => ({
  requireNativeModule: () => ({ read: async () => [{ yaw: Math.PI / 4, smile: 1 }] }),
}));

test('a face that an iPhone sees turned to its own left has a negative angle, in degrees', async () => {
  expect(await readFaces('file:///photo.jpg')).toEqual([{ yawAngle: -45, smilingProbability: 1 }]);
});
