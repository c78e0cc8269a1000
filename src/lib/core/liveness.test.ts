import { Platform } from 'react-native';
import { validateMovement } from './liveness';

test.each([
  ['ios', 26, 0.9, ['right']],
  ['ios', -26, 0.9, ['left']],
  ['android', 26, 0.9, ['left']],
  ['ios', 25, 0.91, ['smile']],
] as const)(
  'on %s a face turned by %d° with a smile of %d makes the movements %j',
  (os, yawAngle, smilingProbability, made) => {
    const system = jest.replaceProperty(Platform, 'OS', os);
    const moves = ['right', 'left', 'smile', 'up'];
    expect(moves.filter((move) => validateMovement(move, { yawAngle, smilingProbability }))).toEqual(made);
    system.restore();
  },
);
