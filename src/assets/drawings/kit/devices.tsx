import type { ReactNode } from 'react';
import { G, Rect } from 'react-native-svg';
import { violet } from '../palette';
import { At, type Place } from './place';

/** A phone of 112 × 216. Children are drawn on a field of 100 × 200 from the screen's top left corner. */
export function Phone({ children, ...place }: Place & { children?: ReactNode }) {
  return (
    <At {...place}>
      <Rect x={-52} y={-106} width={112} height={216} rx={19} fill={violet[900]} />
      <Rect x={-56} y={-108} width={112} height={216} rx={19} fill={violet[600]} />
      <Rect x={-52} y={-104} width={104} height={208} rx={15.5} fill={violet[800]} />
      <Rect x={-50} y={-102} width={100} height={204} rx={14} fill={violet[100]} />
      <G transform="translate(-50 -100)">{children}</G>
      <Rect x={-13} y={-97} width={26} height={6.5} rx={3.25} fill={violet[800]} />
    </At>
  );
}
