import { type DimensionValue, View } from 'react-native';

/**
 * Widens the touch area to 44 points and no further: at the edge of a page, a wider touch area would make the
 * page scroll sideways.
 */
const SIDE_OFFSET = 'min(0px, calc(50% - 22px))' as DimensionValue;

/** Replaces `hitSlop`, which browsers don't have, by an invisible child that extends beyond its control. */
export const TouchArea = ({ hitSlop }: { hitSlop: number }) => (
  <View
    style={{
      position: 'absolute',
      top: -hitSlop,
      right: SIDE_OFFSET,
      bottom: -hitSlop,
      left: SIDE_OFFSET,
    }}
  />
);
