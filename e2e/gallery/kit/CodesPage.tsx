import { Barcode } from '@/components/codes/Barcode';
import { QrCode } from '@/components/codes/QrCode';
import { CachedCoinImage } from '@/components/coins/CachedCoinImage';
import { Page, Section } from './Page';

const ADDRESS = 'bc1qar0srrr7xfkvy5l643lydnw9re59gtzzwf5mdq';
const REFERENCE = '4410055512340099887766';

export function CodesPage() {
  return (
    <Page>
      <Section title="QrCode">
        <QrCode text={ADDRESS} size={200} label="Address" />
        <QrCode
          text={ADDRESS}
          size={200}
          label="Address with its coin"
          logo={<CachedCoinImage currency="BTC" width={45} height={45} />}
        />
      </Section>
      <Section title="Barcode">
        <Barcode text={REFERENCE} label={REFERENCE} />
        <Barcode text={`PAYCASH-${REFERENCE}-ARS`} label="A long reference" />
      </Section>
    </Page>
  );
}
