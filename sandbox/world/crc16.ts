/** Calculates the checksum CRC-16 with the polynomial 0x1021. Its variants differ in the initial value. */
export function getCrc16(data: Uint8Array, initialValue: number): number {
  let crc = initialValue;
  for (const byte of data) {
    crc ^= byte << 8;
    for (let bit = 0; bit < 8; bit++) {
      const shifted = crc << 1;
      const isHighestBitSet = (crc & 0x8000) !== 0;
      crc = (isHighestBitSet ? shifted ^ 0x1021 : shifted) & 0xffff;
    }
  }
  return crc;
}
