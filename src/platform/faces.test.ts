import { detectFaces } from './faces';

jest.mock('expo', () => ({
  requireNativeModule: () => ({ read: async () => [{ yaw: Math.PI / 4, smile: 1 }] }),
}));

test("on iOS, returns a negative angle in degrees for a face turned to the person's own left", async () => {
  expect(await detectFaces('file:///photo.jpg')).toEqual([{ yawAngle: -45, smilingProbability: 1 }]);
});
