/** Bitmaps that are each shown by one feature only. */
import type { ImageSourcePropType } from 'react-native';

export const pnlGraph: ImageSourcePropType = require('../images/landings/pnl_graph.png');
export const fenmora: ImageSourcePropType = require('../images/landings/fenmora.png');
export const fenmoraBanner: ImageSourcePropType = require('../images/landings/fenmora_banner.png');
