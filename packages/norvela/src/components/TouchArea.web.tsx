import { type DimensionValue, View } from 'react-native';

/** To a width of 44 points and no further: at the edge of a page more would let the page scroll sideways. */
const SIDE = 'min(0px, calc(50% - 22px))' as DimensionValue;

/** The browser knows no `hitSlop`: an invisible child that reaches over the edges of its control stands in for it. */
export const TouchArea = ({ reach }: { reach: number }) => (
  <View style={{ position: 'absolute', top: -reach, right: SIDE, bottom: -reach, left: SIDE }} />
);
