/** The pig of the login screen: four pictures that bob up and down, each a little after its own fashion. */

const SKIN = '#FFB8CB';
const SHADE = '#F591AF';
const DARK = '#1F1D4C';

const svg = (width: number, height: number, content: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}">${content}</svg>`;

const leg = `<path d="M12 0H112V150Q112 200 62 200Q12 200 12 150Z" fill="${SHADE}"/>
  <path d="M14 160H110Q104 200 62 200Q20 200 14 160Z" fill="${DARK}"/>`;

const arm = `<path d="M40 190Q16 130 60 84" fill="none" stroke="${SHADE}" stroke-width="44" stroke-linecap="round"/>
  <circle cx="92" cy="62" r="58" fill="#FF8D17"/><circle cx="92" cy="62" r="46" fill="#FFB300"/>
  <path d="M74 42H110L74 82H110" fill="none" stroke="#FFFFFF" stroke-width="11" stroke-linecap="round" stroke-linejoin="round"/>`;

const body = `<path d="M78 112Q40 20 74 14Q116 10 160 66Z" fill="${SHADE}"/><path d="M341 112Q379 20 345 14Q303 10 259 66Z" fill="${SHADE}"/>
  <path d="M209 44C330 44 408 150 408 290C408 420 330 496 209 496C88 496 11 420 11 290C11 150 88 44 209 44Z" fill="${SKIN}"/>
  <path d="M24 350Q209 410 395 350Q366 496 209 496Q52 496 24 350Z" fill="#690ED8"/>
  <path d="M180 414H238L180 466H238" fill="none" stroke="#FFFFFF" stroke-width="14" stroke-linecap="round" stroke-linejoin="round"/>
  <rect x="164" y="74" width="90" height="14" rx="7" fill="${DARK}"/>
  <circle cx="124" cy="196" r="17" fill="${DARK}"/><circle cx="294" cy="196" r="17" fill="${DARK}"/>
  <circle cx="130" cy="190" r="6" fill="#FFFFFF"/><circle cx="300" cy="190" r="6" fill="#FFFFFF"/>
  <ellipse cx="86" cy="248" rx="28" ry="17" fill="${SHADE}" opacity="0.6"/><ellipse cx="332" cy="248" rx="28" ry="17" fill="${SHADE}" opacity="0.6"/>
  <ellipse cx="209" cy="246" rx="62" ry="44" fill="${SHADE}"/>
  <ellipse cx="188" cy="244" rx="9" ry="15" fill="${DARK}"/><ellipse cx="230" cy="244" rx="9" ry="15" fill="${DARK}"/>
  <path d="M176 312Q209 336 242 312" fill="none" stroke="${DARK}" stroke-width="9" stroke-linecap="round"/>`;

interface Part {
  svg: string;
  width: number;
  height: number;
  /** Where its middle rests on the canvas, and how far it sinks from there. */
  x: number;
  y: number;
  sinks: number;
}

/** From the front to the back. */
export const pigParts: Part[] = [
  { svg: svg(156, 204, arm), width: 156, height: 204, x: 372, y: 300, sinks: 34 },
  { svg: svg(419, 502, body), width: 419, height: 502, x: 214, y: 262, sinks: 22 },
  { svg: svg(124, 204, leg), width: 124, height: 204, x: 138, y: 470, sinks: 4 },
  { svg: svg(124, 204, leg), width: 124, height: 204, x: 290, y: 470, sinks: 4 },
];

const BOB = [0, 32, 61, 93, 122];
const fixed = (value: number | number[]) => ({ a: 0, k: value });
const ease = { i: { x: 0.6, y: 1 }, o: { x: 0.4, y: 0 } };

export const pigDocument = (pictures: string[]) => ({
  v: '4.8.0',
  fr: 29.97,
  ip: 0,
  op: 122,
  w: 454,
  h: 576,
  nm: 'Pig',
  ddd: 0,
  assets: pigParts.map(({ width, height }, index) => ({
    id: `part_${index}`,
    w: width,
    h: height,
    u: '',
    p: pictures[index],
    e: 1,
  })),
  layers: pigParts.map(({ width, height, x, y, sinks }, index) => ({
    ddd: 0,
    ind: index + 1,
    ty: 2,
    nm: `part ${index}`,
    refId: `part_${index}`,
    sr: 1,
    ks: {
      o: fixed(100),
      r: fixed(0),
      p: { a: 1, k: BOB.map((t, step) => ({ t, s: [x, y + (step % 2) * sinks, 0], ...ease })) },
      a: fixed([width / 2, height / 2, 0]),
      s: fixed([100, 100, 100]),
    },
    ao: 0,
    ip: 0,
    op: 122,
    st: 0,
    bm: 0,
  })),
  markers: [{ tm: 60, cm: 'again', dr: 0 }],
});
