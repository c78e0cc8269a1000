import type { AnimationObject } from 'lottie-react-native';
import { fixed, group, placedAt, shapeLayer } from './shapes';

const FRAME_RATE = 60;
const ORBIT_DIAMETER = 76;
const STROKE_WIDTH = 10;
/** How much of the orbit a ring covers, in percent. */
const RING_LENGTH = 22;
/** Makes each turn slow at its start and its end. */
const EASING = { o: { x: [0.55], y: [0] }, i: { x: [0.35], y: [1] } };

/** From front to back. Controls use these names to recolour the layers. */
const rings = [
  { name: 'green ring 1', color: [0.41, 0.05, 0.85, 1], opacity: 100 },
  { name: 'flamingo ring 3', color: [0.66, 0.45, 1, 1], opacity: 70 },
  { name: 'flamingo ring 2', color: [0.66, 0.45, 1, 1], opacity: 45 },
  { name: 'flaming ring 1', color: [0.66, 0.45, 1, 1], opacity: 25 },
];

/**
 * Creates the animation of a loader: rings on one orbit that start one after the other, stretch like a comet
 * and close up again. `delay` is the number of frames between the start of one ring and that of the next.
 */
function createRingAnimation(name: string, frames: number, delay: number): AnimationObject {
  const turnFrames = frames - delay * (rings.length - 1);
  return {
    v: '5.9.6',
    nm: name,
    fr: FRAME_RATE,
    ip: 0,
    op: frames,
    w: 100,
    h: 100,
    ddd: 0,
    assets: [],
    layers: rings.map((ring, index) => {
      const firstFrame = index * delay;
      const turnKeyframes = [
        { t: firstFrame, s: [0], ...EASING },
        { t: firstFrame + turnFrames, s: [360] },
      ];
      return {
        ...shapeLayer(index + 1, ring.name, frames),
        ks: { ...placedAt(50, 50), r: { a: 1, k: turnKeyframes }, o: fixed(ring.opacity) },
        shapes: [
          group([
            { ty: 'el', d: 1, p: fixed([0, 0]), s: fixed([ORBIT_DIAMETER, ORBIT_DIAMETER]) },
            { ty: 'tm', s: fixed(0), e: fixed(RING_LENGTH), o: fixed(0), m: 1 },
            { ty: 'st', c: fixed(ring.color), o: fixed(100), w: fixed(STROKE_WIDTH), lc: 2, lj: 2 },
          ]),
        ],
      };
    }),
  };
}

/**
 * Separate from the other animations, because the buttons of the first screen need only these and would
 * otherwise load all of them.
 */
export const ringAnimations = {
  Loader: createRingAnimation('Loader', 80, 5),
  Loader3s: createRingAnimation('Loader3s', 90, 6),
  Loader5s: createRingAnimation('Loader5s', 150, 10),
};
