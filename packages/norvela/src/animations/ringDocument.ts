import type { AnimationObject } from 'lottie-react-native';
import { EASING, FRAME_RATE, ORBIT, type RingLoader, rings, turnOf } from './rings';

const fixed = (value: number | number[]) => ({ a: 0, k: value });

const channels = (color: string) => [1, 3, 5].map((at) => Number.parseInt(color.slice(at, at + 2), 16) / 255);

/** A loader in the player's format. */
export function ringDocument(name: string, loader: RingLoader): AnimationObject {
  const { frames } = loader;
  const layers = rings.map((ring, index) => {
    const { start, end } = turnOf(index, loader);
    const rotation = {
      a: 1,
      k: [
        { t: start, s: [0], o: { x: [EASING.x1], y: [EASING.y1] }, i: { x: [EASING.x2], y: [EASING.y2] } },
        { t: end, s: [360] },
      ],
    };
    const placed = { p: fixed([50, 50, 0]), a: fixed([0, 0, 0]), s: fixed([100, 100, 100]) };
    const arc = [
      { ty: 'el', d: 1, p: fixed([0, 0]), s: fixed([ORBIT.radius * 2, ORBIT.radius * 2]) },
      { ty: 'tm', s: fixed(0), e: fixed(ORBIT.share * 100), o: fixed(0), m: 1 },
      {
        ty: 'st',
        c: fixed([...channels(ring.color), 1]),
        o: fixed(100),
        w: fixed(ORBIT.stroke),
        lc: 2,
        lj: 2,
      },
      {
        ty: 'tr',
        p: fixed([0, 0]),
        a: fixed([0, 0]),
        s: fixed([100, 100]),
        r: fixed(0),
        o: fixed(100),
        sk: fixed(0),
        sa: fixed(0),
      },
    ];
    return {
      ty: 4,
      ind: index + 1,
      nm: ring.name,
      ddd: 0,
      ks: { ...placed, r: rotation, o: fixed(ring.opacity * 100) },
      shapes: [{ ty: 'gr', nm: 'ring', it: arc }],
      ip: 0,
      op: frames,
      st: 0,
      sr: 1,
      ao: 0,
      bm: 0,
    };
  });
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
    layers,
  };
}
