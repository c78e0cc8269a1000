import { Circle, G, Path, Rect } from 'react-native-svg';
import { Words } from '../../../src/assets/drawings/kit/charts';
import { Phone } from '../../../src/assets/drawings/kit/devices';
import { Confetti, Shadow } from '../../../src/assets/drawings/kit/ground';
import { Badge, Key, Padlock, Shield, SignMark } from '../../../src/assets/drawings/kit/objects';
import { Envelope, Paper } from '../../../src/assets/drawings/kit/papers';
import { Bust } from '../../../src/assets/drawings/kit/people';
import { green, sky, sun, violet, white } from '../../../src/assets/drawings/palette';
import type { Pictures } from '../picture';
import { scene } from '../scene';
import { Glyph } from '../symbol';

/** The six places of a one-time code. */
function Code({ y, filled = 6 }: { y: number; filled?: number }) {
  return (
    <G>
      {[0, 1, 2, 3, 4, 5].map((place) => (
        <G key={place}>
          <Rect x={11 + place * 13.4} y={y} width={11} height={17} rx={4} fill={violet[300]} />
          {place < filled && <Circle cx={16.5 + place * 13.4} cy={y + 8.5} r={3} fill={violet[700]} />}
        </G>
      ))}
    </G>
  );
}

function Keypad() {
  return (
    <G fill={violet[300]}>
      {[0, 1, 2, 3].map((row) =>
        [0, 1, 2].map((column) => <Circle key={column} cx={28 + column * 22} cy={108 + row * 21} r={7.5} />),
      )}
    </G>
  );
}

/** A ring that shows how long a code is still valid. */
function TimeRing({ y }: { y: number }) {
  return (
    <G fill="none" strokeWidth={7} strokeLinecap="round">
      <Circle cx={50} cy={y} r={25} stroke={violet[300]} />
      <Path d={`M50 ${y - 25}A25 25 0 1 1 ${50 - 23.5} ${y + 8.5}`} stroke={violet[500]} />
    </G>
  );
}

function Snowflake({ x, y, s }: { x: number; y: number; s: number }) {
  return (
    <G
      transform={`translate(${x} ${y}) scale(${s})`}
      stroke={white}
      strokeWidth={4.4}
      strokeLinecap="round"
      strokeLinejoin="round"
      fill="none"
    >
      {[0, 60, 120, 180, 240, 300].map((turn) => (
        <Path key={turn} d="M0 0V-24M-6-21 0-15 6-21" transform={`rotate(${turn})`} />
      ))}
    </G>
  );
}

export const security: Pictures = {
  'freeze_account.png': scene(
    220,
    200,
    <>
      <Phone s={0.82} y={4}>
        <Rect x={0} y={-2} width={100} height={204} rx={14} fill={sky[300]} />
        <Path
          d="M0 150C20 136 34 158 52 146S84 148 100 138V188A14 14 0 0 1 86 202H14A14 14 0 0 1 0 188Z"
          fill={sky[200]}
        />
        <Rect x={37} y={3} width={26} height={6.5} rx={3.25} fill={violet[800]} />
        <Circle cx={50} cy={88} r={35} fill={sky[400]} />
        <Snowflake x={50} y={88} s={1.05} />
      </Phone>
      <Padlock x={50} y={50} s={0.9} />
    </>,
  ),
  'change_user.png': scene(
    242,
    131,
    <>
      <Bust x={-58} s={0.92} hair="long" hairColor={violet[800]} shirt={sun[500]} ground={violet[300]} />
      <Bust x={58} s={0.92} skin="dark" shirt={violet[500]} ground={sun[200]} />
      <Circle r={19} fill={violet[700]} cy={2} />
      <Circle r={19} fill={violet[500]} />
      <Path
        d="M-9-4H8M3-9 8.5-4 3 1M9 5H-8M-3 0-8.5 5-3 10"
        fill="none"
        stroke={white}
        strokeWidth={3}
        strokeLinecap="round"
        strokeLinejoin="round"
      />
    </>,
  ),
  'pass_ok.png': scene(
    220,
    200,
    <>
      <Shadow x={0} y={74} width={130} />
      <Padlock y={14} s={1.6} />
      <Badge x={52} y={52} s={1.3} />
      <Confetti s={0.86} />
    </>,
  ),
  'confirm_email_login.png': scene(
    220,
    200,
    <>
      <Shadow x={0} y={78} width={150} />
      <Envelope y={14} s={1.1}>
        <Paper y={-20} s={0.94}>
          <Words x={14} y={18} width={30} size={7} fill={violet[700]} />
          <Words x={14} y={34} width={54} fill={violet[400]} />
        </Paper>
      </Envelope>
      <Badge x={60} y={52} s={1.3} />
    </>,
  ),
  'mail_ilustration.png': scene(
    220,
    200,
    <>
      <Shadow x={0} y={78} width={150} />
      <Envelope y={14} s={1.1}>
        <Paper y={-20} s={0.94}>
          <G transform="translate(-8 12)">
            <Code y={16} />
          </G>
        </Paper>
      </Envelope>
    </>,
    true,
  ),
  '2fa_asset.png': scene(
    220,
    200,
    <>
      <Phone s={0.82} y={4}>
        <TimeRing y={66} />
        <SignMark x={50} y={66} sign="check" stroke={violet[500]} />
        <Code y={112} />
        <Words x={24} y={144} width={52} />
      </Phone>
      <Shield x={52} y={46} s={0.62}>
        <SignMark sign="check" s={2.2} />
      </Shield>
    </>,
  ),
  'asset.png': scene(
    220,
    200,
    <>
      <Phone s={0.82} y={4}>
        <TimeRing y={66} />
        <SignMark x={50} y={66} sign="clock" stroke={violet[500]} />
        <Code y={112} />
        <Words x={24} y={144} width={52} />
      </Phone>
      <Key x={50} y={50} r={-32} s={0.9} />
    </>,
    true,
  ),
  'code_gen_asset.png': scene(
    220,
    200,
    <>
      <Phone s={0.82} y={4}>
        <Circle cx={50} cy={66} r={29} fill={green[200]} />
        <SignMark x={50} y={66} s={1.7} sign="check" stroke={green[600]} />
        <Code y={112} />
        <Words x={24} y={144} width={52} />
      </Phone>
      <Confetti s={0.88} />
    </>,
  ),
  'pin_asset.png': scene(
    220,
    200,
    <>
      <Phone s={0.82} y={4}>
        <Words x={28} y={34} width={44} size={7} fill={violet[700]} />
        <G fill={violet[500]}>
          {[26, 42, 58, 74].map((x) => (
            <Circle key={x} cx={x} cy={66} r={5} />
          ))}
        </G>
        <Keypad />
      </Phone>
      <Padlock x={52} y={42} s={0.8} />
    </>,
  ),
  'huella_asset.png': scene(
    220,
    200,
    <>
      <Phone s={0.82} y={4}>
        <Circle cx={50} cy={92} r={37} fill={violet[300]} />
        <Glyph name="fingerprint" x={50} y={92} size={58} fill={violet[600]} />
        <Words x={24} y={146} width={52} size={7} fill={violet[700]} />
      </Phone>
      <Badge x={50} y={48} s={1.2} />
    </>,
    true,
  ),
  'update_app.png': scene(
    181,
    195,
    <Phone s={0.8} y={4}>
      <Rect x={20} y={50} width={60} height={60} rx={17} fill={violet[500]} />
      <SignMark x={50} y={80} s={2} sign="down" width={3.6} />
      <Rect x={18} y={130} width={64} height={9} rx={4.5} fill={violet[300]} />
      <Rect x={18} y={130} width={44} height={9} rx={4.5} fill={green[500]} />
      <Words x={30} y={148} width={40} />
    </Phone>,
  ),
};
