import type { ImageSourcePropType } from 'react-native';

export const activityRow: ImageSourcePropType = require('../images/activity_row.png');
export const activityCotizacion: ImageSourcePropType = require('../images/cotizacion.png');
export const activityDetalleMonto: ImageSourcePropType = require('../images/detalle_monto.png');
export const activityDireccion: ImageSourcePropType = require('../images/direccion.png');
export const activityEmptyStateActivityLarge: ImageSourcePropType = require('../images/Activity/empty_state_activity_large.png');
export const buy: ImageSourcePropType = require('../images/cryptoOperations/buy.png');
export const receive: ImageSourcePropType = require('../images/cryptoOperations/receive.png');
export const sell: ImageSourcePropType = require('../images/cryptoOperations/sell.png');
export const send: ImageSourcePropType = require('../images/cryptoOperations/send.png');
export const swap: ImageSourcePropType = require('../images/cryptoOperations/swap.png');
export const swapInactive: ImageSourcePropType = require('../images/cryptoOperations/swap-inactive.png');
