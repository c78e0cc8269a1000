import dayjs from 'dayjs';
import utc from 'dayjs/plugin/utc';

dayjs.extend(utc);

/** A receipt looks the same wherever it is opened: its time is UTC. */
export const voucherDate = (date: string): string => `${dayjs.utc(date).format('DD/MM/YYYY HH:mm')}hs`;
