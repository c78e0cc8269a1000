import { G, Path, Rect } from 'react-native-svg';
import { Words } from '../../src/assets/drawings/kit/charts';
import { Coin } from '../../src/assets/drawings/kit/coin';
import { Phone } from '../../src/assets/drawings/kit/devices';
import { Dot, Sparkle } from '../../src/assets/drawings/kit/ground';
import { SignMark } from '../../src/assets/drawings/kit/objects';
import { Bust } from '../../src/assets/drawings/kit/people';
import { green, sun, violet } from '../../src/assets/drawings/palette';
import { type Picture, picture, renderPicture } from './picture';
import { png, svgText } from './render';

/**
 * Two phones with a person on each. The space between them is left open, because the animation moves coins
 * through it.
 */
const people = picture(
  262,
  187,
  <G>
    <Path
      d="M78 34C110 6 158 12 182 44M186 152C156 178 106 176 82 148"
      fill="none"
      stroke={violet[400]}
      strokeWidth={3.5}
      strokeLinecap="round"
      strokeDasharray="1 9"
    />
    <Phone x={47} y={94} s={0.68} r={-6}>
      <Bust x={50} y={62} s={0.68} hair="long" hairColor={violet[800]} shirt={sun[500]} />
      <Words x={20} y={106} width={60} size={9} fill={violet[700]} />
      <Rect x={14} y={142} width={72} height={30} rx={15} fill={violet[500]} />
      <SignMark x={50} y={157} s={0.9} sign="up" />
    </Phone>
    <Phone x={213} y={94} s={0.68} r={6}>
      <Bust x={50} y={62} s={0.68} skin="dark" shirt={violet[500]} ground={sun[200]} />
      <Words x={20} y={106} width={60} size={9} fill={violet[700]} />
      <Rect x={14} y={142} width={72} height={30} rx={15} fill={green[500]} />
      <SignMark x={50} y={157} s={0.9} sign="down" />
    </Phone>
    <Sparkle x={150} y={48} s={0.8} />
    <Sparkle x={104} y={124} s={0.7} fill={violet[400]} />
    <Dot x={130} y={92} r={2.5} fill={sun[500]} />
  </G>,
  4,
);
const coin = picture(45.5, 45.25, <Coin x={22} y={22} s={1.24} mark="bitcoin" />, 4);

const still = (k: number | number[]) => ({ a: 0, k });

/** Returns an animated property that moves through [frame, value] points, with easing at each. */
function moving(points: [number, number[]][]) {
  const ease = { i: { x: 0.667, y: 1 }, o: { x: 0.333, y: 0 } };
  return {
    a: 1,
    k: points.map(([t, s], index) => {
      const next = points[index + 1];
      return next ? { t, s, e: next[1], ...ease } : { t, s };
    }),
  };
}

interface Layer {
  name: string;
  image: string;
  anchor: [number, number];
  position: ReturnType<typeof still> | ReturnType<typeof moving>;
  turn?: number;
  size?: ReturnType<typeof moving>;
  end: number;
}

const layer = ({ name, image, anchor, position, turn = 0, size, end }: Layer, index: number) => ({
  ddd: 0,
  ind: index + 1,
  ty: 2,
  nm: name,
  cl: 'png',
  refId: image,
  sr: 1,
  ks: {
    o: still(100),
    r: still(turn),
    p: position,
    a: still([...anchor, 0]),
    s: size ?? still([100, 100, 100]),
  },
  ao: 0,
  ip: 0,
  op: end,
  st: 0,
  bm: 0,
});

function embedded(id: string, image: Picture) {
  const [w, h] = [image.width * image.density, image.height * image.density];
  const data = png(svgText(renderPicture(image)), w).toString('base64');
  return { id, w, h, u: '', p: `data:image/png;base64,${data}`, e: 1 };
}

const rise = (x: number, low: number) =>
  moving([
    [0, [x, low, 0]],
    [30, [x, low - 46, 0]],
    [60, [x, low, 0]],
  ]);

const common = { fr: 29.97, ip: 0, nm: 'Comp 1', ddd: 0 };

/** The animation files by their path below `src/assets/images/`. */
export const animations = {
  'animations/tagOnboarding.json': () => ({
    v: '4.8.0',
    ...common,
    op: 60,
    w: 1096,
    h: 808,
    assets: [embedded('image_0', people), embedded('image_1', coin)],
    layers: [
      {
        name: 'Frame.png',
        image: 'image_0',
        anchor: [524, 374],
        position: still([552.8, 400.24, 0]),
        end: 60,
      },
      {
        name: 'Group 15028.png',
        image: 'image_1',
        anchor: [91, 91],
        position: rise(683.84, 532.72),
        turn: 31,
        end: 60,
      },
      {
        name: 'Group 15028.png',
        image: 'image_1',
        anchor: [91, 91],
        position: rise(403.84, 292.72),
        end: 60,
      },
    ].map((each, index) => layer(each as Layer, index)),
    markers: [],
  }),
  'animations/promoCode.json': () => ({
    v: '5.6.9',
    ...common,
    op: 29,
    w: 500,
    h: 500,
    assets: [
      { id: 'image_0', w: 478, h: 485, u: 'images/', p: 'img_0.png', e: 0 },
      { id: 'image_1', w: 272, h: 259, u: 'images/', p: 'img_1.png', e: 0 },
    ],
    layers: [
      {
        name: 'Group 582.png',
        image: 'image_0',
        anchor: [239, 242.5],
        position: still([250, 250, 0]),
        end: 150,
      },
      {
        name: 'Frame.png',
        image: 'image_1',
        anchor: [136, 129.5],
        position: moving([
          [0, [274, 356, 0]],
          [29, [232, 168, 0]],
        ]),
        size: moving([
          [0, [87.645, 87.645, 100]],
          [29, [100, 100, 100]],
        ]),
        end: 150,
      },
    ].map((each, index) => layer(each as Layer, index)),
    markers: [{ tm: 88, cm: '1', dr: 0 }],
  }),
};
