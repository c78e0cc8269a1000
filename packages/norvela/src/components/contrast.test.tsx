import { render, screen } from '@testing-library/react-native';
import { StyleSheet, View } from 'react-native';
import type { TestInstance } from 'test-renderer';
import { ColorPalleteDark, ColorPalleteLight } from '../theme/palettes';
import { ThemeContext } from '../theme/ThemeProvider';
import { Accordion } from './Accordion/Accordion';
import { Alert } from './Alert/Alert';
import { EnumNorvelaBannerTypes } from './Banner/bannerTypes';
import { NorvelaBanner } from './Banner/NorvelaBanner';
import { CardType } from './Card/Card';
import { Chip } from './Chip/Chip';
import { EnumChipStates } from './Chip/chipTypes';
import { Input } from './Input/Input';
import { Message } from './MessageCard/Message';
import { ButtonTypeEnum } from './NorvelaButton/buttonTypes';
import { NorvelaButton } from './NorvelaButton/NorvelaButton';
import { NorvelaDropDown } from './NorvelaDropDown/NorvelaDropDown';
import {
  NorvelaSegmentedButton,
  NorvelaSegmentedButtonType,
} from './NorvelaSegmentedButton/NorvelaSegmentedButton';
import { NorvelaTag, NorvelaTagTypes } from './NorvelaTag/NorvelaTag';
import { OtpInput } from './OtpInput/OtpInput';
import { SearchBar } from './SearchBar/SearchBar';
import { Toast } from './Toast/Toast';
import { Bubble } from './unused/Bubble';
import { Button, ButtonType } from './unused/Button';
import { ButtonLink } from './unused/ButtonLink';
import { Layout } from './unused/Layout';
import { SemanticButton } from './unused/SemanticButton';
import { SemanticButtonType } from './unused/semanticTypes';

const names = <Name extends string>(record: Record<Name, unknown>) => Object.keys(record) as Name[];

function Controls() {
  return (
    <>
      {names(ButtonTypeEnum).map((type) => (
        <NorvelaButton key={type} buttonType={type} text={type} />
      ))}
      {names(CardType).map((type) => (
        <Alert
          key={type}
          alertType={type}
          titleText={`Alert ${type}`}
          subtitle={`Subtitle ${type}`}
          showAction
          actionName={`Action ${type}`}
          showButton
          buttonName={`Button in ${type}`}
        />
      ))}
      {names(NorvelaTagTypes).map((type) =>
        [true, false].map((status) => (
          <NorvelaTag key={`${type} ${status}`} type={type} status={status} text={`Tag ${type} ${status}`} />
        )),
      )}
      {names(NorvelaSegmentedButtonType).map((type) =>
        [0, 1].map((selected) => (
          <NorvelaSegmentedButton
            key={`${type} ${selected}`}
            type={type}
            data={['first', 'second'].map((title, index) => ({
              title: `${type} ${title}`,
              onFocus: index === selected,
            }))}
          />
        )),
      )}
      <NorvelaDropDown size="Large" title="drop-down" />
      <NorvelaDropDown size="Large" title="open drop-down" isActive />
      <Accordion title="accordion" />
      <Input
        label="label"
        inputState={{ type: 'Error', text: 'mistake' }}
        textInputProps={{ placeholder: 'input' }}
      />
      <OtpInput onChangeText={() => undefined} />
      <SearchBar inputProps={{ placeholder: 'search' }} />
      <Layout.Title text="title" />
      <Layout.Description text="description" />
      <Bubble text="bubble" />
      <ButtonLink text="link" />
      <Toast showToast textToast="toast" showOnPressText onPressText="action" />
      {names(ButtonType).map((type) => (
        <Button key={type} buttonType={type} text={`Button ${type}`} />
      ))}
      {names(SemanticButtonType).map((type) => (
        <SemanticButton key={type} semanticType={type} text={type} />
      ))}
      {names(EnumChipStates).map((status) => (
        <Chip key={status} status={status} title={`Chip ${status}`} />
      ))}
      {names(EnumNorvelaBannerTypes).map((type) => (
        <NorvelaBanner key={type} type={type} title={`Banner ${type}`} textColor="neutralDarker" />
      ))}
      {(['default', 'error', 'info', 'success', 'disabled'] as const).map((type) => (
        <Message key={type} messageType={type} text={`Message ${type}`} textLink={`Link ${type}`} />
      ))}
    </>
  );
}

type Rgb = [number, number, number];

/** Returns the colour that results when `color` lies over `below`. */
function over(color: string, below: Rgb): Rgb {
  if (color === 'transparent') return below;
  const byte = (at: number) => Number.parseInt(color.slice(at, at + 2) || 'ff', 16);
  const alpha = byte(7) / 255;
  return [1, 3, 5].map((at, i) => byte(at) * alpha + (below[i] ?? 0) * (1 - alpha)) as Rgb;
}

function luminance(color: Rgb) {
  const [red, green, blue] = color.map((value) => {
    const part = value / 255;
    return part <= 0.04045 ? part / 12.92 : ((part + 0.055) / 1.055) ** 2.4;
  }) as Rgb;
  return 0.2126 * red + 0.7152 * green + 0.0722 * blue;
}

/**
 * Returns the colours that a view paints, from front to back. `place` is the position in its gradient: 0 is
 * the first colour, 1 the last.
 */
function paint({ props }: TestInstance, place: number): string[] {
  const { backgroundColor = 'transparent' } = StyleSheet.flatten(props.style) ?? {};
  if (!props.colors) return [backgroundColor];
  const [first, last] = [props.colors[0], props.colors.at(-1)].map((argb: number) =>
    [24, 16, 8, 0].map((shift) => (argb >>> shift) & 255),
  );
  const bytes = [1, 2, 3, 0].map((at) =>
    Math.round((first?.[at] ?? 0) * (1 - place) + (last?.[at] ?? 0) * place),
  );
  return [`#${bytes.map((byte) => byte.toString(16).padStart(2, '0')).join('')}`, backgroundColor];
}

function contrastAt(place: number, text: TestInstance, color: string) {
  const layers: string[] = [];
  for (let view = text.parent; view; view = view.parent) layers.push(...paint(view, place));
  const background = layers.reduceRight<Rgb>((below, layer) => over(layer, below), [255, 255, 255]);
  const ink = luminance(over(color, background));
  const paper = luminance(background);
  return (Math.max(ink, paper) + 0.05) / (Math.min(ink, paper) + 0.05);
}

/** Returns the lowest contrast, because a text can reach from one end of a gradient to the other. */
const contrast = (text: TestInstance, color: string) =>
  Math.min(...[0, 0.25, 0.5, 0.75, 1].map((place) => contrastAt(place, text, color)));

it.each([
  { themeType: 'light', theme: ColorPalleteLight },
  { themeType: 'dark', theme: ColorPalleteDark },
])('every text has enough contrast in the $themeType theme', async (value) => {
  await render(
    <ThemeContext value={value}>
      <View style={{ backgroundColor: value.theme.bg.base }}>
        <Controls />
      </View>
    </ThemeContext>,
  );
  const texts = screen.getAllByText(/./).map((text) => ({
    text: text.children.join(),
    contrast: contrast(text, StyleSheet.flatten(text.props.style).color),
  }));
  const placeholders = screen.getAllByPlaceholderText(/./).map((field) => ({
    text: field.props.placeholder,
    contrast: contrast(field, field.props.placeholderTextColor),
  }));
  const unreadable = [...texts, ...placeholders].filter((found) => found.contrast < 4.5);
  expect(unreadable).toEqual([]);
});
