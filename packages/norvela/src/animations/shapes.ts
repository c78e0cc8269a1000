// Building blocks for the layers of Lottie animations. The short names are those of the Lottie format.

/** A property that isn't animated. */
export const fixed = (value: number | number[]) => ({ a: 0, k: value });

/** A layer of shapes that shows from the first frame to the last. */
export const shapeLayer = (index: number, name: string, frames: number) => ({
  ty: 4,
  ind: index,
  nm: name,
  ddd: 0,
  ip: 0,
  op: frames,
  st: 0,
  sr: 1,
  ao: 0,
  bm: 0,
});

/** The transform of a layer: position, anchor point, scale, rotation and opacity. */
export const placedAt = (x: number, y: number) => ({
  p: fixed([x, y, 0]),
  a: fixed([0, 0, 0]),
  s: fixed([100, 100, 100]),
  r: fixed(0),
  o: fixed(100),
});

/** A group of shapes, followed by the transform of the group. */
export const group = (items: object[]) => ({
  ty: 'gr',
  it: [
    ...items,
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
  ],
});
