import { Button } from '../buttons/Button';
import { FilterButton } from '../buttons/FilterButton';
import { OutlineButton } from '../buttons/OutlineButton';
import { Page, Section } from './Page';

const press = () => undefined;

export function ButtonsPage() {
  return (
    <Page>
      <Section title="Button">
        <Button text="Default" onPress={press} />
        <Button text="Gradient" gradient onPress={press} />
        <Button text="Opposite" opposite onPress={press} />
        <Button text="With border" withBorder onPress={press} />
        <Button text="Success" success onPress={press} />
        <Button text="Error" error onPress={press} />
        <Button text="Rose" roseBackground onPress={press} />
        <Button text="Disabled" disabled onPress={press} />
        <Button text="Loading" loading onPress={press} />
        <Button text="Small" small onPress={press} />
      </Section>
      <Section title="OutlineButton">
        <OutlineButton title="Outline" onPress={press} />
        <OutlineButton title="Outline, disabled" disabled onPress={press} />
      </Section>
      <Section title="FilterButton">
        <FilterButton text="Last month" onPress={press} />
      </Section>
    </Page>
  );
}
