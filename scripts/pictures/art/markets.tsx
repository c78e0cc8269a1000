import { Path } from 'react-native-svg';
import { BtcCoin, DaiCoin, EthCoin, LtcCoin } from '../../../src/assets/drawings/coinLogos';
import type { Drawing } from '../../../src/assets/drawings/drawing';
import { UniversalCoin } from '../../../src/assets/drawings/genericCoins';
import { tint } from '../../../src/assets/drawings/palette';
import { type Picture, type Pictures, picture } from '../picture';

function logo(Coin: Drawing): Picture {
  return picture(48, 48, <Coin width={48} height={48} />);
}

/**
 * The land of a world map from north to south, one row every 6 degrees from 75° N. Each row lists the
 * stretches of longitude that are land.
 */
const land: [number, number][][] = [
  [
    [-95, -80],
    [-60, -20],
    [95, 110],
  ],
  [
    [-165, -140],
    [-135, -75],
    [-55, -25],
    [15, 180],
  ],
  [
    [-165, -65],
    [-50, -42],
    [-22, -15],
    [5, 175],
  ],
  [
    [-160, -155],
    [-135, -95],
    [-80, -60],
    [-6, -2],
    [8, 160],
  ],
  [
    [-128, -57],
    [-5, 0],
    [2, 140],
    [156, 160],
  ],
  [
    [-124, -62],
    [-2, 135],
    [141, 144],
  ],
  [
    [-123, -75],
    [-9, -3],
    [8, 10],
    [14, 18],
    [21, 48],
    [52, 122],
    [126, 129],
    [138, 142],
  ],
  [
    [-117, -80],
    [-8, 12],
    [20, 24],
    [35, 121],
    [130, 134],
  ],
  [
    [-114, -98],
    [-82, -79],
    [-13, 50],
    [53, 57],
    [62, 90],
    [92, 120],
  ],
  [
    [-105, -97],
    [-90, -87],
    [-80, -76],
    [-17, 57],
    [70, 88],
    [92, 112],
  ],
  [
    [-98, -84],
    [-17, 43],
    [44, 52],
    [74, 80],
    [95, 108],
    [119, 123],
  ],
  [
    [-84, -60],
    [-13, 50],
    [76, 82],
    [98, 106],
    [122, 126],
  ],
  [
    [-77, -51],
    [9, 45],
    [96, 103],
    [110, 118],
  ],
  [
    [-80, -38],
    [9, 40],
    [102, 106],
    [110, 116],
    [119, 123],
    [133, 142],
  ],
  [
    [-78, -35],
    [13, 39],
    [107, 115],
    [123, 127],
    [140, 148],
  ],
  [
    [-75, -39],
    [12, 40],
    [46, 51],
    [125, 136],
    [141, 145],
  ],
  [
    [-70, -41],
    [14, 35],
    [43, 48],
    [115, 149],
  ],
  [
    [-70, -48],
    [15, 33],
    [114, 153],
  ],
  [
    [-71, -53],
    [18, 28],
    [116, 122],
    [135, 151],
  ],
  [
    [-73, -62],
    [143, 148],
    [173, 178],
  ],
  [
    [-74, -66],
    [168, 173],
  ],
  [[-74, -68]],
];

function WorldMap() {
  const dots = land.flatMap((row, index) =>
    Array.from({ length: 58 }, (_, column) => column * 6 - 168)
      .filter((longitude) => row.some(([west, east]) => longitude >= west && longitude <= east))
      .map((longitude) => `M${(longitude + 170) * 0.97 + 4} ${index * 6 + 6}h.1`),
  );
  return <Path d={dots.join('')} stroke={tint} strokeWidth={4} strokeLinecap="round" />;
}

export const markets: Pictures = {
  'btc.png': logo(BtcCoin),
  'dai.png': logo(DaiCoin),
  'ethereum.png': logo(EthCoin),
  'litecoin.png': logo(LtcCoin),
  'CoinsLogos/Coin_Error.png': logo(UniversalCoin),
  'worldmap.png': picture(343, 140, <WorldMap />, 2),
};
