import dayjs from 'dayjs';
import utc from 'dayjs/plugin/utc';

dayjs.extend(utc);

/** Formats the date of a receipt in UTC, so that the receipt looks the same in every time zone. */
export const formatVoucherDate = (date: string): string => `${dayjs.utc(date).format('DD/MM/YYYY HH:mm')}hs`;
