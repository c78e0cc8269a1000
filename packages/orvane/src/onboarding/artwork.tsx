import type { ReactNode } from 'react';
import { Circle, G, Path, Rect } from 'react-native-svg';

/** A small picture with its own background colour. It is 68 units high, and 68 wide, or 144 if `isWide`. */
export interface Artwork {
  isWide?: true;
  background: string;
  drawing: ReactNode;
}

const candleHeights = [24, 34, 28, 42, 38, 50, 46];

/** Pictures of what DeFi offers: trading, lending, saving. */
export const finance: Artwork[] = [
  {
    isWide: true,
    background: '#2C1F6B',
    drawing: (
      <G>
        <Path d="M0 56 20 46 38 50 58 32 78 38 98 20 120 26 144 8V68H0Z" fill="#5B3FD6" opacity={0.6} />
        <Path
          d="M0 56 20 46 38 50 58 32 78 38 98 20 120 26 144 8"
          fill="none"
          stroke="#B79BFF"
          strokeWidth={3}
          strokeLinejoin="round"
        />
        <Circle cx={98} cy={20} r={5} fill="#FFE64C" />
      </G>
    ),
  },
  {
    background: '#FFB300',
    drawing: (
      <G fill="none" stroke="#3A1D0A" strokeWidth={5} strokeLinecap="round" strokeLinejoin="round">
        <Path d="M18 26H50M42 17 51 26 42 35" />
        <Path d="M50 44H18M26 35 17 44 26 53" />
      </G>
    ),
  },
  {
    background: '#C6F1DD',
    drawing: (
      <G>
        {[50, 41, 32, 23].map((top) => (
          <Rect key={top} x={17} y={top - 6} width={34} height={8} rx={4} fill="#02995F" />
        ))}
        <Circle cx={48} cy={18} r={8} fill="#FFB300" />
      </G>
    ),
  },
  {
    background: '#E4CEFF',
    drawing: (
      <G fill="none" strokeWidth={9}>
        <Circle cx={34} cy={34} r={18} stroke="#FDFCFF" />
        <Path d="M34 16A18 18 0 1 1 17 40" stroke="#690ED8" strokeLinecap="round" />
      </G>
    ),
  },
  {
    background: '#1C5BD8',
    drawing: (
      <G>
        <Path d="M34 12C46 27 51 34 51 42A17 17 0 0 1 17 42C17 34 22 27 34 12Z" fill="#9CC4FF" />
        <Path d="M26 42A8 8 0 0 0 34 50" fill="none" stroke="#FFFFFF" strokeWidth={4} strokeLinecap="round" />
      </G>
    ),
  },
  {
    isWide: true,
    background: '#0E4A43',
    drawing: (
      <G>
        {candleHeights.map((height, index) => (
          <G key={height} fill={index % 3 === 1 ? '#FF8D17' : '#6FDAA6'}>
            <Rect x={14 + index * 17.5} y={64 - height} width={2} height={height - 8} />
            <Rect x={10 + index * 17.5} y={70 - height} width={10} height={height - 22} rx={2} />
          </G>
        ))}
      </G>
    ),
  },
];

/** Pictures in the style of NFTs. */
export const collectibles: Artwork[] = [
  {
    background: '#FF8D17',
    drawing: (
      <G>
        <Rect x={16} y={18} width={36} height={36} rx={6} fill="#FFF6E0" />
        <Rect x={22} y={28} width={8} height={8} fill="#1F1D4C" />
        <Rect x={38} y={28} width={8} height={8} fill="#1F1D4C" />
        <Path d="M24 44H44V48H24Z" fill="#D21A30" />
        <Path d="M16 18 24 8 30 18M38 18 44 8 52 18" fill="#FFF6E0" />
      </G>
    ),
  },
  {
    background: '#A9D6CB',
    drawing: (
      <G>
        <Circle cx={47} cy={20} r={9} fill="#FFF6E0" />
        <Path d="M0 50 18 30 34 46 48 34 68 54V68H0Z" fill="#386E64" />
        <Path d="M0 60 24 46 50 60 68 52V68H0Z" fill="#182128" />
      </G>
    ),
  },
  {
    isWide: true,
    background: '#4F06A7',
    drawing: (
      <G fill="none" strokeWidth={7} strokeLinecap="round">
        <Path d="M-6 20C24 2 44 40 74 22S124 6 150 24" stroke="#FF6654" />
        <Path d="M-6 36C24 18 44 56 74 38S124 22 150 40" stroke="#FFE64C" />
        <Path d="M-6 52C24 34 44 72 74 54S124 38 150 56" stroke="#6FDAA6" />
      </G>
    ),
  },
  {
    isWide: true,
    background: '#1F1D4C',
    drawing: (
      <G>
        <Circle cx={112} cy={18} r={9} fill="#FFE64C" />
        {[30, 44, 22, 52, 34, 26, 40, 18].map((height, index) => (
          <Rect
            key={`${height} ${index * 18}`}
            x={index * 18}
            y={68 - height}
            width={17}
            height={height}
            fill={index % 2 ? '#A973FF' : '#690ED8'}
          />
        ))}
        <Path d="M58 24H62M58 32H62M22 32H26M22 40H26M112 36H116" stroke="#FFE64C" strokeWidth={3} />
      </G>
    ),
  },
  {
    background: '#FFB9B0',
    drawing: (
      <G>
        <Path d="M14 60V34A20 20 0 0 1 54 34V60L47 54 41 60 34 54 27 60 21 54Z" fill="#690ED8" />
        <Circle cx={27} cy={34} r={5} fill="#FFFFFF" />
        <Circle cx={42} cy={34} r={5} fill="#FFFFFF" />
        <Circle cx={28} cy={35} r={2.5} fill="#1F1D4C" />
        <Circle cx={43} cy={35} r={2.5} fill="#1F1D4C" />
      </G>
    ),
  },
  {
    background: '#E6F6F2',
    drawing: (
      <G>
        <Path d="M20 18H48L58 30 34 56 10 30Z" fill="#02B771" />
        <Path d="M10 30H58L34 56Z" fill="#02995F" />
        <Path d="M24 30 34 18 44 30 34 56Z" fill="#A6E9C8" />
      </G>
    ),
  },
];
