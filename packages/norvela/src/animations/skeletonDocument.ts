import type { AnimationObject } from 'lottie-react-native';
import { fixed, group, placedAt, shapeLayer } from './shapes';

const FRAMES = 300;
const WIDTH = 360;
const MARGIN = 24;
const GREY = [0.93, 0.93, 0.94, 1];

/** Blocks of a screen that is still loading, from top to bottom: left edge, top edge, width, height, radius. */
const blocks = [
  [MARGIN, 64, 160, 24, 12],
  [MARGIN, 112, WIDTH - 2 * MARGIN, 140, 18],
  [MARGIN, 284, 120, 18, 9],
  ...[322, 402, 482, 562, 642].flatMap((top) => [
    [MARGIN, top, 48, 48, 24],
    [88, top + 6, 148, 14, 7],
    [88, top + 28, 96, 12, 6],
    [276, top + 14, 60, 16, 8],
  ]),
] as [number, number, number, number, number][];

/** Opacity keyframes: a block dims twice in five seconds, slightly later than the block above it. */
const createPulse = (delay: number) => ({
  a: 1,
  k: [0, 60, 120, 180, 240].map((frame, index) => ({
    t: frame + delay,
    s: [index % 2 ? 45 : 100],
    o: { x: [0.4], y: [0] },
    i: { x: [0.6], y: [1] },
  })),
});

export const skeletonDocument: AnimationObject = {
  v: '5.9.6',
  nm: 'Skeleton_DeFi',
  fr: 60,
  ip: 0,
  op: FRAMES,
  w: WIDTH,
  h: 800,
  ddd: 0,
  assets: [],
  layers: blocks.map(([left, top, width, height, radius], index) => ({
    ...shapeLayer(index + 1, `block ${index + 1}`, FRAMES),
    ks: { ...placedAt(left + width / 2, top + height / 2), o: createPulse(index * 2) },
    shapes: [
      group([
        { ty: 'rc', d: 1, p: fixed([0, 0]), s: fixed([width, height]), r: fixed(radius) },
        { ty: 'fl', c: fixed(GREY), o: fixed(100), r: 1 },
      ]),
    ],
  })),
};
