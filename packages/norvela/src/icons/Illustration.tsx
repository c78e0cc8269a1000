import type { ReactElement } from 'react';
import Svg, { Circle, G, Path, Rect, type SvgProps } from 'react-native-svg';
import type { IllustrationName } from './illustrationNames';
import { Badge, Coin, ink, Phone, Scene, Wallet } from './illustrationParts';

const roundLine = { fill: 'none', strokeLinecap: 'round', strokeLinejoin: 'round' } as const;

/** The wavy edge of the badge for a success. */
const scallops = Array.from({ length: 12 }, (_, index) => {
  const angle = (index * Math.PI) / 6;
  return (
    <Circle
      key={index}
      cx={80 + 38 * Math.cos(angle)}
      cy={78 + 38 * Math.sin(angle)}
      r={11}
      fill={ink.green}
    />
  );
});

const renderPinDots = (y: number, filledCount: number) =>
  [65, 75, 85, 95].map((x, index) => (
    <Circle key={x} cx={x} cy={y} r={3.4} fill={index < filledCount ? ink.violet : ink.pale} />
  ));

const drawings: Record<IllustrationName, ReactElement> = {
  IllustrationSuccess: (
    <>
      {scallops}
      <Circle cx={80} cy={78} r={40} fill={ink.green} />
      <Circle cx={80} cy={78} r={30} fill={ink.white} opacity={0.18} />
      <Path d="M64 79L75 90L97 67" {...roundLine} stroke={ink.white} strokeWidth={8} />
    </>
  ),
  IllustrationError: (
    <>
      <Circle cx={80} cy={78} r={47} fill={ink.coral} />
      <Circle cx={80} cy={78} r={37} fill={ink.white} />
      <Path d="M67 65L93 91M93 65L67 91" {...roundLine} stroke={ink.red} strokeWidth={9} />
    </>
  ),
  IllustrationWarning: (
    <>
      <Path
        d="M80 38L126 118H34Z"
        fill={ink.amber}
        stroke={ink.amber}
        strokeWidth={18}
        strokeLinejoin="round"
      />
      <Path d="M80 48L117 113H43Z" fill={ink.sun} stroke={ink.sun} strokeWidth={8} strokeLinejoin="round" />
      <Path d="M80 66V88" {...roundLine} stroke={ink.night} strokeWidth={8} />
      <Circle cx={80} cy={103} r={5} fill={ink.night} />
    </>
  ),
  IllustrationAccessMail: (
    <>
      <Path d="M28 74L80 34L132 74V122A10 10 0 0 1 122 132H38A10 10 0 0 1 28 122Z" fill={ink.violet} />
      <Rect x={42} y={44} width={76} height={70} rx={7} fill={ink.white} />
      <Path d="M54 60H92M54 72H106" {...roundLine} stroke={ink.pale} strokeWidth={5} />
      <Path
        d="M28 78L72 108Q80 113 88 108L132 78V122A10 10 0 0 1 122 132H38A10 10 0 0 1 28 122Z"
        fill={ink.lilac}
      />
      <Badge x={122} y={74} glyph="check" fill={ink.green} />
    </>
  ),
  IllustrationAccessPin: (
    <Phone>
      {renderPinDots(52, 3)}
      {[72, 87, 102].map((y) =>
        [66, 80, 94].map((x) => <Circle key={`${x} ${y}`} cx={x} cy={y} r={5} fill={ink.pale} />),
      )}
      <Circle cx={80} cy={117} r={5} fill={ink.pale} />
      <Circle cx={94} cy={87} r={9} fill={ink.lilac} opacity={0.35} />
      <Circle cx={94} cy={87} r={5} fill={ink.violet} />
    </Phone>
  ),
  IllustrationAccessPush: (
    <Phone>
      <Rect x={32} y={46} width={96} height={32} rx={10} fill={ink.violet} />
      <Rect x={40} y={54} width={16} height={16} rx={5} fill={ink.sun} />
      <Path d="M64 58H100M64 67H86" {...roundLine} stroke={ink.white} strokeWidth={4} />
      <Path d="M64 92H96M64 103H88M64 114H92" {...roundLine} stroke={ink.pale} strokeWidth={4} />
      <Circle cx={126} cy={47} r={8} fill={ink.coral} />
    </Phone>
  ),
  IllustrationAccessSms: (
    <Phone>
      <Path
        d="M62 48H124A10 10 0 0 1 134 58V78A10 10 0 0 1 124 88H82L68 100V88H62A10 10 0 0 1 52 78V58A10 10 0 0 1 62 48Z"
        fill={ink.violet}
      />
      {[78, 93, 108].map((x) => (
        <Circle key={x} cx={x} cy={68} r={4.5} fill={ink.white} />
      ))}
      <Path d="M64 114H96" {...roundLine} stroke={ink.pale} strokeWidth={4} />
    </Phone>
  ),
  IllustrationAccessSecurity: (
    <>
      <Path d="M80 24L122 38V78Q122 116 80 136Q38 116 38 78V38Z" fill={ink.violet} />
      <Path d="M80 24L122 38V78Q122 116 80 136Z" fill={ink.night} opacity={0.2} />
      <Path d="M68 76V66A12 12 0 0 1 92 66V76" {...roundLine} stroke={ink.white} strokeWidth={6} />
      <Rect x={60} y={74} width={40} height={32} rx={7} fill={ink.white} />
      <Circle cx={80} cy={87} r={4.5} fill={ink.violet} />
      <Path d="M80 88V96" {...roundLine} stroke={ink.violet} strokeWidth={4} />
    </>
  ),
  IllustrationAccessZeltoCode: (
    <Phone>
      <Circle cx={80} cy={62} r={17} {...roundLine} stroke={ink.pale} strokeWidth={5} />
      <Path d="M80 45A17 17 0 1 1 63 62" {...roundLine} stroke={ink.violet} strokeWidth={5} />
      <Path d="M75 56H85L75 68H85" {...roundLine} stroke={ink.night} strokeWidth={3.5} />
      <Rect x={32} y={92} width={96} height={28} rx={9} fill={ink.violet} />
      {[45, 59, 73, 87, 101, 115].map((x) => (
        <Circle key={x} cx={x} cy={106} r={4} fill={ink.white} />
      ))}
    </Phone>
  ),
  IllustrationAccessFingerPrint: (
    <Phone>
      <G {...roundLine} stroke={ink.violet} strokeWidth={4}>
        <Path d="M62 72A18 20 0 0 1 98 72V82" />
        <Path d="M62 82V90M70 98V74A10 12 0 0 1 90 74V94" />
        <Path d="M80 74V102M98 92Q97 98 95 102" stroke={ink.lilac} />
      </G>
      <Badge x={112} y={112} glyph="check" fill={ink.green} />
    </Phone>
  ),
  IllustrationEmptyStateBankAccounts: (
    <>
      <Path
        d="M80 30L130 58V66H30V58Z"
        fill={ink.violet}
        stroke={ink.violet}
        strokeWidth={6}
        strokeLinejoin="round"
      />
      <Circle cx={80} cy={52} r={6} fill={ink.sun} />
      {[42, 72, 102].map((x) => (
        <Rect key={x} x={x} y={74} width={16} height={42} rx={4} fill={ink.lilac} />
      ))}
      <Rect x={28} y={120} width={104} height={14} rx={5} fill={ink.violet} />
      <Badge x={126} y={104} glyph="plus" fill={ink.orange} />
    </>
  ),
  IllustrationEmptyStateFunds: (
    <>
      <Circle
        cx={66}
        cy={32}
        r={13}
        {...roundLine}
        stroke={ink.lilac}
        strokeWidth={3}
        strokeDasharray="5 6"
      />
      <Circle cx={96} cy={24} r={9} {...roundLine} stroke={ink.lilac} strokeWidth={3} strokeDasharray="4 5" />
      <Wallet />
      <Badge x={38} y={118} glyph="plus" fill={ink.orange} />
    </>
  ),
  IllustrationEmptyStateMovements: (
    <>
      <Path d="M42 26H118V128L108 120L98 128L89 120L80 128L71 120L62 128L52 120L42 128Z" fill={ink.white} />
      <Path d="M42 26H118V44H42Z" fill={ink.violet} />
      {[60, 78, 96].map((y) => (
        <G key={y}>
          <Circle cx={58} cy={y} r={6} fill={ink.pale} />
          <Path d={`M71 ${y}H${y === 78 ? 92 : 104}`} {...roundLine} stroke={ink.pale} strokeWidth={5} />
        </G>
      ))}
      <Path d="M120 116L134 130" {...roundLine} stroke={ink.night} strokeWidth={9} />
      <Circle cx={108} cy={103} r={19} fill={ink.mint} stroke={ink.violet} strokeWidth={6} />
    </>
  ),
  IllustrationEmptyStateQuotes: (
    <>
      <Rect x={28} y={34} width={104} height={88} rx={14} fill={ink.white} />
      <Path d="M42 104H118" {...roundLine} stroke={ink.pale} strokeWidth={4} />
      {[
        { x: 50, top: 72, height: 20, fill: ink.pale },
        { x: 70, top: 60, height: 26, fill: ink.lilac },
        { x: 90, top: 66, height: 18, fill: ink.pale },
        { x: 110, top: 50, height: 30, fill: ink.violet },
      ].map(({ x, top, height, fill }) => (
        <G key={x}>
          <Path d={`M${x} ${top - 7}V${top + height + 7}`} {...roundLine} stroke={fill} strokeWidth={3} />
          <Rect x={x - 5} y={top} width={10} height={height} rx={3} fill={fill} />
        </G>
      ))}
      <Badge x={128} y={116} glyph="plus" fill={ink.orange} />
    </>
  ),
  IllustrationStateWallet: (
    <>
      <Coin x={64} y={38} r={16} />
      <Coin x={94} y={30} r={12} />
      <Wallet />
    </>
  ),
  OnboardingDefi: (
    <>
      {[
        { x: 46, coins: 2 },
        { x: 80, coins: 4 },
        { x: 114, coins: 6 },
      ].map(({ x, coins }) =>
        Array.from({ length: coins }, (_, index) => (
          <G key={`${x} ${index}`}>
            <Rect x={x - 15} y={126 - index * 11} width={30} height={10} rx={5} fill={ink.orange} />
            <Rect x={x - 15} y={125 - index * 11} width={30} height={7} rx={3.5} fill={ink.amber} />
          </G>
        )),
      )}
      <Path d="M36 88L66 64L86 70L120 34" {...roundLine} stroke={ink.lilac} strokeWidth={7} />
      <Path d="M102 32H122V52" {...roundLine} stroke={ink.lilac} strokeWidth={7} />
    </>
  ),
  illustrationActivateCard: (
    <>
      <G rotation={-10} originX={80} originY={82}>
        <Rect x={24} y={46} width={112} height={72} rx={12} fill={ink.violet} />
        <Path
          d="M24 100Q70 60 136 84V106A12 12 0 0 1 124 118H36A12 12 0 0 1 24 106Z"
          fill={ink.lilac}
          opacity={0.55}
        />
        <Rect x={36} y={60} width={18} height={14} rx={3.5} fill={ink.sun} />
        <Path d="M36 104H64M74 104H88" {...roundLine} stroke={ink.white} strokeWidth={4} />
        <Path d="M112 58H122L112 70H122" {...roundLine} stroke={ink.white} strokeWidth={3.5} />
      </G>
      <Badge x={120} y={116} glyph="check" fill={ink.green} r={18} />
    </>
  ),
};

export default function Illustration({ name, ...rest }: SvgProps & { name: IllustrationName }) {
  return (
    <Svg viewBox="0 0 160 160" width={160} height={160} {...rest}>
      <Scene>{drawings[name]}</Scene>
    </Svg>
  );
}
