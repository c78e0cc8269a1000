import {
  Button,
  ButtonLink,
  ButtonSizeEnum,
  ButtonTypeEnum,
  getImage,
  NorvelaButton,
  SemanticButton,
} from '@zelto/norvela';
import { View } from 'react-native';
import { ButtonType } from '../../../packages/norvela/src/components/unused/Button';
import { SemanticButtonType } from '../../../packages/norvela/src/components/unused/semanticTypes';
import { iconNamed, layout, names, Section } from './Section';

const picture = getImage('Info');

export function Buttons() {
  return (
    <Section title="NorvelaButton">
      {names(ButtonTypeEnum).map((type) => (
        <View key={type} style={layout.stack}>
          <NorvelaButton buttonType={type} text={type} showIcon icon={iconNamed('Send')} />
          <NorvelaButton buttonType={type} text={type} disabled />
        </View>
      ))}
      <NorvelaButton buttonType="PRIMARY" text="Continuar con la verificación de tu identidad" />
      {names(ButtonSizeEnum).map((size) => (
        <View key={size} style={layout.stack}>
          <NorvelaButton buttonType="PRIMARY" buttonSize={size} text={size} />
          <NorvelaButton buttonType="PRIMARY" buttonSize={size} text={size} loading />
          <NorvelaButton buttonType="SECONDARY" buttonSize={size} text={size} loading />
          <View style={layout.row}>
            <NorvelaButton
              buttonType="PRIMARY"
              buttonSize={size}
              iconOnly
              icon={iconNamed('Swap')}
              aria-label="Swap"
            />
            <NorvelaButton
              buttonType="SECONDARY"
              buttonSize={size}
              iconOnly
              icon={iconNamed('Swap')}
              aria-label="Swap"
            />
          </View>
        </View>
      ))}
    </Section>
  );
}

export function LegacyButtons() {
  return (
    <Section title="Legacy buttons">
      {names(ButtonType).map((type) => (
        <View key={type} style={layout.stack}>
          <Button buttonType={type} text={type} iconLeft={picture} />
          <Button buttonType={type} text={`${type}, disabled`} disabled />
        </View>
      ))}
      <ButtonLink text="ButtonLink" />
      <ButtonLink text="ButtonLink, disabled" disabled />
    </Section>
  );
}

export function SemanticButtons() {
  return (
    <Section title="SemanticButton">
      <View style={layout.row}>
        {names(SemanticButtonType).map((type) => (
          <SemanticButton key={type} semanticType={type} text={type} textProps={{ fontSize: 'BodyS' }} />
        ))}
        <SemanticButton text="Disabled" disabled />
        <SemanticButton semanticType="AttentionTertiary_Md" text="Disabled" disabled iconLeft={picture} />
      </View>
    </Section>
  );
}
