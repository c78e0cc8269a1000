import { Button } from '@/components/buttons/Button';
import { OutlineButton } from '@/components/buttons/OutlineButton';
import { FilterButton } from '@/components/unused/FilterButton';
import { Page, Section } from './Page';

const doNothing = () => undefined;

export function ButtonsPage() {
  return (
    <Page>
      <Section title="Button">
        <Button text="Default" onPress={doNothing} />
        <Button text="Gradient" gradient onPress={doNothing} />
        <Button text="Opposite" opposite onPress={doNothing} />
        <Button text="With border" withBorder onPress={doNothing} />
        <Button text="Success" success onPress={doNothing} />
        <Button text="Error" error onPress={doNothing} />
        <Button text="Rose" roseBackground onPress={doNothing} />
        <Button text="Disabled" disabled onPress={doNothing} />
        <Button text="Loading" loading onPress={doNothing} />
        <Button text="Small" small onPress={doNothing} />
      </Section>
      <Section title="OutlineButton">
        <OutlineButton title="Outline" onPress={doNothing} />
        <OutlineButton title="Outline, disabled" disabled onPress={doNothing} />
      </Section>
      <Section title="FilterButton">
        <FilterButton text="Last month" onPress={doNothing} />
      </Section>
    </Page>
  );
}
