/** Drawings for single features, such as referrals and price alerts. */
import { Circle, G, Path, Rect } from 'react-native-svg';
import { icon, illustration } from './drawing';
import { Panel, Words } from './kit/charts';
import { Coin } from './kit/coin';
import { Phone } from './kit/devices';
import { Badge, Bell, GiftBox } from './kit/objects';
import { green, paper, sun, tint, violet } from './palette';
import { scene } from './scene';

export const FireIcon = icon(
  'M160-400q0-116 71.5-225T428-811q17-11 34.5-.5T480-780v72q0 34 23.5 57t57.5 23q18 0 33.5-7.5T622-658q8-9 18-12.5t19 2.5q66 45 103.5 116T800-400q0 95-49 171.5T622-113q23-26 35.5-58t12.5-67q0-38-14-71.5T615-370L480-502 346-370q-28 27-42 60.5T290-238q0 35 12.5 67t35.5 58q-80-39-129-115.5T160-400Zm320-18 92 90q18 18 28 41t10 49q0 53-38 90.5T480-110q-54 0-92-37.5T350-238q0-26 9.5-49t28.5-41l92-90Z',
  sun[600],
);
export const TrendIcon = icon(
  'M102-252q-9-9-9-21.5t9-21.5l228-227q16.93-17 41.97-17Q397-539 414-522l125 125 241-241h-97q-12.75 0-21.37-8.68-8.63-8.67-8.63-21.5 0-12.82 8.63-21.32 8.62-8.5 21.37-8.5h167q12.75 0 21.38 8.62Q880-680.75 880-668v167q0 12-8.27 21t-20.5 9Q839-471 830-480t-9-21v-93L580-354q-16.93 17-41.97 17Q513-337 496-354L371-478 145-252q-9 9-21.5 9t-21.5-9Z',
  green[500],
);
export const MoneySymbol = icon(
  'M481-120q-13 0-21.5-8.5T451-150v-54q-48-8-82-34t-53-66q-5-11 0-23t17-17q11-5 22.5 0t17.5 16q18 34 47 51t67 17q48 0 79-24t31-66q0-44-27.5-68T466-467q-72-23-107.5-61T323-623q0-55 35.5-92t92.5-42v-53q0-13 8.5-21.5T481-840q13 0 21.5 8.5T511-810v53q36 5 64.5 22t47.5 44q7 10 3 21.5T610-653q-11 5-23 1t-20-15q-14-18-34.5-26.5T483-702q-46 0-73 21t-27 57q0 38 30 61.5T524-514q68 21 100.5 60.5T657-354q0 63-37 101.5T511-203v53q0 13-8.5 21.5T481-120Z',
  green[500],
);
export const SwapArrowDown = icon(
  'M450-274v-496q0-13 8.5-21.5T480-800q13 0 21.5 8.5T510-770v496l227-227q9-9 21-9t21 9q9 9 9 21t-9 21L501-181q-5 5-10 7t-11 2q-6 0-11-2t-10-7L181-459q-9-9-9-21t9-21q9-9 21-9t21 9l227 227Z',
  tint,
);
export const ContentCopy = icon(
  'M300-200q-24 0-42-18t-18-42v-560q0-24 18-42t42-18h440q24 0 42 18t18 42v560q0 24-18 42t-42 18H300Zm0-60h440v-560H300v560ZM180-80q-24 0-42-18t-18-42v-590q0-12.75 8.68-21.38 8.67-8.62 21.5-8.62 12.82 0 21.32 8.62 8.5 8.63 8.5 21.38v590h470q12.75 0 21.38 8.68 8.62 8.67 8.62 21.5 0 12.82-8.62 21.32Q662.75-80 650-80H180Zm120-180v-560 560Z',
  tint,
);
export const IllustrationFinanceChip = icon(
  'M470-320h29v-32q28-4 47.5-23t19.5-49q0-26-20-43.5T500-496v-74q10 3 16.5 10t9.5 17l36-15q-7-21-24-33.5T500-608v-32h-30v31q-28 3-47.5 20.5T403-542q0 27 20.5 45t46.5 29v79q-16-5-27-17t-15-28l-35 15q8 28 28 46t49 22v31Zm30-70v-66q11 5 19.5 12t8.5 21q0 16-8 22.5T500-390Zm-30-119q-11-5-20-12t-9-21q0-14 9-20.5t20-8.5v62ZM320-200q-117 0-198.5-81.5T40-480q0-117 81.5-198.5T320-760h320q117 0 198.5 81.5T920-480q0 117-81.5 198.5T640-200H320Z',
  tint,
);
export const CircleSucces = illustration(48, 48, () => <Badge x={24} y={22} s={1.2} />);
export const FenmoraBanner = illustration(48, 48, () => <Coin x={23} y={23} s={1.38} tone="green" />);

/** Incoming coins are converted to the stable token. */
export const AutomaticConversion = scene(180, 180, () => (
  <G>
    <Coin x={-42} y={-30} s={1.3} mark="bitcoin" />
    <Coin x={-46} y={30} s={1.1} tone="violet" mark="ether" />
    <Path
      d="M-18-26C0-26 4-6 12-3M-22 28C0 28 4 8 12 5M4-13 14-1 3 13"
      fill="none"
      stroke={violet[400]}
      strokeWidth={5}
      strokeLinecap="round"
      strokeLinejoin="round"
    />
    <Coin x={46} y={0} s={1.9} tone="green" />
  </G>
));

export const PriceAlertBoard = scene(
  300,
  300,
  () => (
    <G>
      <Panel x={-6} y={10} width={196} height={144}>
        <Coin x={30} y={30} mark="bitcoin" />
        <Words x={56} y={20} width={62} size={8} fill={violet[700]} />
        <Words x={56} y={34} width={40} />
        <Path d="M18 74H178" stroke={sun[500]} strokeWidth={3} strokeLinecap="round" strokeDasharray="7 8" />
        <Path
          d="M18 122C38 112 48 120 64 102S92 106 108 88 140 92 174 56"
          fill="none"
          stroke={violet[500]}
          strokeWidth={4.5}
          strokeLinecap="round"
        />
        <Circle cx={153} cy={74} r={7} fill={paper} stroke={violet[500]} strokeWidth={4} />
      </Panel>
      <Bell x={88} y={-66} s={1.2} r={14} />
    </G>
  ),
  true,
);

/** Halving: the reward for a block of bitcoins drops to half. */
export const HeaderHalvingImage = scene(200, 200, () => (
  <G>
    <Coin x={-32} y={-8} s={2.6} mark="bitcoin" />
    <Path
      d="M18-34C40-36 52-24 53-8M42-18 53-6 64-18"
      fill="none"
      stroke={violet[400]}
      strokeWidth={6}
      strokeLinecap="round"
      strokeLinejoin="round"
    />
    <Coin x={52} y={28} s={1.3} mark="bitcoin" />
  </G>
));

/** Both the customer who invites a friend and the friend get a reward. */
export const ReferralsGift = scene(150, 120, () => (
  <G>
    <GiftBox x={0} y={2} s={0.84} />
    <Coin x={-44} y={30} s={0.85} />
    <Coin x={44} y={30} s={0.85} />
  </G>
));

/** An account in dollars. */
export const BankAccountMain = scene(180, 180, () => (
  <G>
    <Phone y={2} s={0.72}>
      <Rect x={10} y={24} width={80} height={52} rx={10} fill={green[500]} />
      <Coin x={28} y={50} s={0.72} tone="green" mark="money" />
      <Words x={46} y={42} width={34} size={7} fill={green[200]} />
      <Words x={46} y={54} width={22} fill={green[200]} />
      {[92, 116, 140].map((y) => (
        <G key={y}>
          <Words x={12} y={y} width={44} fill={violet[700]} />
          <Words x={12} y={y + 9} width={60} size={4} />
        </G>
      ))}
    </Phone>
    <Coin x={54} y={-36} s={1.3} turn={0.85} r={12} tone="green" mark="money" />
  </G>
));
