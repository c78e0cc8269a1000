/**
 * The loaders: rings on one orbit that set off one after the other, stretch to a comet and close up again.
 * Phones play them as animation documents, the browser draws them itself.
 */
export interface Ring {
  /** Name of the layer, by which a control recolours it. */
  name: string;
  color: string;
  opacity: number;
}

export interface RingLoader {
  frames: number;
  /** Frames between the start of one ring and that of the next. */
  delay: number;
}

export const FRAME_RATE = 60;

/** The drawing is 100 × 100. */
export const ORBIT = { radius: 38, stroke: 10, share: 0.22 };

/** Speed of a turn: slow at both ends. */
export const EASING = { x1: 0.55, y1: 0, x2: 0.35, y2: 1 };

/** From the front to the back. */
export const rings: Ring[] = [
  { name: 'green ring 1', color: '#690ED8', opacity: 1 },
  { name: 'flamingo ring 3', color: '#A973FF', opacity: 0.7 },
  { name: 'flamingo ring 2', color: '#A973FF', opacity: 0.45 },
  { name: 'flaming ring 1', color: '#A973FF', opacity: 0.25 },
];

export const ringLoaders = {
  Loader: { frames: 80, delay: 5 },
  Loader3s: { frames: 90, delay: 6 },
  Loader5s: { frames: 150, delay: 10 },
} satisfies Record<string, RingLoader>;

/** First and last frame of a ring's turn. */
export function turnOf(index: number, { frames, delay }: RingLoader) {
  const start = index * delay;
  return { start, end: start + frames - delay * (rings.length - 1) };
}
