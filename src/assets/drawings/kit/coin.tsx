import { Circle, Ellipse, G, Path } from 'react-native-svg';
import { gray, green, sky, sun, violet, white } from '../palette';
import { Mark } from './mark';
import { At, type Place } from './place';

const tones = {
  sun: { edge: sun[600], face: sun[500], field: sun[400], mark: white },
  violet: { edge: violet[700], face: violet[600], field: violet[500], mark: white },
  lilac: { edge: violet[500], face: violet[400], field: violet[350], mark: violet[700] },
  green: { edge: green[600], face: green[500], field: green[400], mark: white },
  sky: { edge: sky[500], face: sky[400], field: sky[300], mark: '#23708F' },
  gray: { edge: gray[500], face: gray[400], field: gray[300], mark: gray[600] },
} as const;

type CoinTone = keyof typeof tones;

const marks = {
  bitcoin: (fill: string) => (
    <Path
      fill={fill}
      transform="translate(-16 -16)"
      d="M23.189 14.02c.314-2.096-1.283-3.223-3.465-3.975l.708-2.84-1.728-.43-.69 2.765c-.454-.114-.92-.22-1.385-.326l.695-2.783L15.596 6l-.708 2.839c-.376-.086-.746-.17-1.104-.26l.002-.009-2.384-.595-.46 1.846s1.283.294 1.256.312c.7.175.826.638.805 1.006l-.806 3.235c.048.012.11.03.18.057l-.183-.045-1.13 4.532c-.086.212-.303.531-.793.41.018.025-1.256-.313-1.256-.313l-.858 1.978 2.25.561c.418.105.828.215 1.231.318l-.715 2.872 1.727.43.708-2.84c.472.127.93.245 1.378.357l-.706 2.828 1.728.43.715-2.866c2.948.558 5.164.333 6.097-2.333.752-2.146-.037-3.385-1.588-4.192 1.13-.26 1.98-1.003 2.207-2.538zm-3.95 5.538c-.533 2.147-4.148.986-5.32.695l.95-3.805c1.172.293 4.929.872 4.37 3.11zm.535-5.569c-.487 1.953-3.495.96-4.47.717l.86-3.45c.975.243 4.118.696 3.61 2.733z"
    />
  ),
  ether: (fill: string) => (
    <G fill={fill}>
      <Path d="M0-11 7 .4 0 4.6-7 .4Z" />
      <Path d="M-7 3 0 7.2 7 3 0 12.4Z" opacity={0.75} />
    </G>
  ),
  money: (fill: string) => (
    <Path
      d="M5.4-4.6C4.7-6.8 2.6-7.9 0-7.9c-3 0-5.4 1.4-5.4 3.9C-5.4 1.6 5.6-1.4 5.6 4 5.6 6.5 3.2 7.9 0 7.9c-2.9 0-5.1-1.2-5.7-3.5M0-11V11"
      fill="none"
      stroke={fill}
      strokeWidth={2.6}
      strokeLinecap="round"
    />
  ),
  zelto: (fill: string) => (
    <G transform="scale(.25) translate(-50 -50)">
      <Mark upper={fill} lower={fill} />
    </G>
  ),
  none: () => null,
};

type CoinMark = keyof typeof marks;

/** A coin of radius 16; `turn` below 1 shows it from the side, with its rim. */
export function Coin({
  tone = 'sun',
  mark = 'zelto',
  turn = 1,
  ...place
}: Place & { tone?: CoinTone; mark?: CoinMark; turn?: number }) {
  const color = tones[tone];
  const rim = turn < 1 ? 3.4 : 1.6;
  return (
    <At {...place}>
      <Ellipse cx={rim} cy={turn < 1 ? 0 : rim} rx={16 * turn} ry={16} fill={color.edge} />
      <G transform={`scale(${turn} 1)`}>
        <Circle r={16} fill={color.face} />
        <Circle r={13} fill={color.field} />
        {marks[mark](color.mark)}
        <Path
          d="M-14.4-2A14.5 14.5 0 0 1-4-13.9"
          fill="none"
          stroke={white}
          strokeWidth={1.5}
          strokeLinecap="round"
          opacity={0.7}
        />
      </G>
    </At>
  );
}

/** A stack of coins, seen from the side. Its bottom is at y = 0. */
export function CoinStack({ count, tone = 'sun', ...place }: Place & { count: number; tone?: CoinTone }) {
  const color = tones[tone];
  return (
    <At {...place}>
      {Array.from({ length: count }, (_, index) => {
        const shift = (index % 3) - 1;
        const y = -index * 7;
        return (
          // biome-ignore lint/suspicious/noArrayIndexKey: the coins of a stack never move
          <G key={index} transform={`translate(${shift} ${y})`}>
            <Path d="M-18-9v4.5c0 3.3 8 6 18 6s18-2.7 18-6V-9Z" fill={color.edge} />
            <Path d="M-18-9v4.5c0 1.7 2.1 3.2 5.4 4.3V-9Z" fill={color.face} />
            <Ellipse cy={-9} rx={18} ry={6} fill={color.face} />
            <Ellipse cy={-9.4} rx={13.5} ry={4.1} fill={color.field} />
          </G>
        );
      })}
    </At>
  );
}
