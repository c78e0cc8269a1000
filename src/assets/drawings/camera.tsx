import { G, Path, Rect } from 'react-native-svg';
import { icon, illustration } from './drawing';
import { violet, white } from './palette';

export const FlashlightOff = icon(
  'M341-140v-423L88-816q-9-9-9-21t9-21q9-9 21.5-9t21.5 9l707 707q9 9 9 21t-9 21q-9 9-21.5 9t-21.5-9L641-263v123q0 25-17.5 42.5T581-80H401q-25 0-42.5-17.5T341-140Zm-30-624-60-60q0-25 17.5-40.5T311-880h360q25 0 42.5 17.5T731-820v56H311Zm330 331L371-704h360v30q0 9-2.5 17.5T721-640l-80 117v90Z',
  white,
  25,
);
export const FlashlightOn = icon(
  'M240-764v-56q0-24.75 17.63-42.38Q275.25-880 300-880h360q24.75 0 42.38 17.62Q720-844.75 720-820v56H240Zm276 423.18q15-14.83 15-36Q531-398 516.18-413q-14.83-15-36-15Q459-428 444-413.18q-15 14.83-15 36Q429-356 443.82-341q14.83 15 36 15Q501-326 516-340.82ZM330-140v-383l-80-117q-5.38-7.73-7.69-16.23Q240-664.73 240-674v-30h480v30q0 9.27-2.31 17.77T710-640l-80 117v383q0 24.75-17.62 42.37Q594.75-80 570-80H390q-24.75 0-42.37-17.63Q330-115.25 330-140Z',
  white,
  25,
);

/** Corner marks of the QR scanner, drawn over the darkened camera picture. The code is held between them. */
export const QrScannerMask = illustration(280, 280, () => (
  <Path
    d="M6 70V36A30 30 0 0 1 36 6H70M210 6H244A30 30 0 0 1 274 36V70M274 210V244A30 30 0 0 1 244 274H210M70 274H36A30 30 0 0 1 6 244V210"
    fill="none"
    stroke={white}
    strokeWidth={8}
    strokeLinecap="round"
  />
));

/** Bottom left corner of the frame for photographing a document. Rotated, it makes the other three. */
export const WidgetCam = illustration(60, 60, () => (
  <Path d="M4 4V36A20 20 0 0 0 24 56H56" fill="none" stroke={white} strokeWidth={6} strokeLinecap="round" />
));

/** Widths of bars and gaps in turn, from left to right. */
const barcode = [
  5, 2, 2, 3, 1, 2, 4, 2, 1, 1, 3, 2, 2, 1, 5, 2, 1, 3, 2, 2, 4, 1, 1, 2, 3, 2, 1, 1, 2, 3, 4, 2, 2, 1, 5,
];
export const SvgPdf417 = illustration(150, 56, () => {
  let x = 5;
  return (
    <G>
      <Rect width={150} height={56} rx={8} fill={white} />
      {barcode.map((width, index) => {
        const left = x;
        x += width * 1.72;
        const rows = index % 4 === 2 ? [8, 30] : [8];
        return index % 2 === 0 ? (
          <Path
            key={left}
            d={rows
              .map((y) => `M${left} ${y}h${width * 1.72}v${rows.length > 1 ? 14 : 40}h${-width * 1.72}z`)
              .join('')}
            fill={violet[900]}
          />
        ) : null;
      })}
    </G>
  );
});
