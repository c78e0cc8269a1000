import {
  CheckBox,
  EnumCheckBox,
  Input,
  InputPassword,
  NorvelaDropDown,
  NorvelaDropDownSize,
  NorvelaSegmentedButton,
  NorvelaTag,
  NorvelaTagTypes,
  NorvelaTouchableAnimated,
  OtpInput,
  SearchBar,
  Switch,
  TextView,
} from '@zelto/norvela';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { iconNamed, layout, names, Section } from './Section';

const segments = ['One', 'Two', 'Three'].map((title, index) => ({ title, onFocus: index === 0 }));
const sides = ['Buy', 'Sell'].map((title, index) => ({ title, onFocus: index === 0 }));

export function Choices() {
  return (
    <Section title="Choices">
      {names(EnumCheckBox).map((type) => (
        <View key={type} style={layout.row}>
          <CheckBox type={type} aria-label="off" />
          <CheckBox type={type} defaultValue aria-label="on" />
          <CheckBox type={type} disabled aria-label="disabled" />
          <CheckBox type={type} disabled defaultValue aria-label="disabled and on" />
        </View>
      ))}
      {names(NorvelaTagTypes).map((type) => (
        <View key={type} style={layout.row}>
          <NorvelaTag type={type} text={type} />
          <NorvelaTag type={type} text="Chosen" status icon={iconNamed('Bank')} />
          <NorvelaTag type={type} text="Disabled" disabled />
        </View>
      ))}
      <NorvelaSegmentedButton data={segments} aria-label="Primary" />
      <NorvelaSegmentedButton data={segments} size="Small" aria-label="Small" />
      <NorvelaSegmentedButton data={sides} type="Trade" aria-label="Trade" />
      {names(NorvelaDropDownSize).map((size) => (
        <View key={size} style={layout.row}>
          <NorvelaDropDown size={size} type="Default" title="USDC" icon={iconNamed('MonetizationOn')} />
          <NorvelaDropDown size={size} title="Open" isActive />
          <NorvelaDropDown size={size} title="Disabled" isDisabled />
        </View>
      ))}
      <NorvelaTouchableAnimated aria-label="Help" style={styles.natural}>
        {iconNamed('Help')(24, 'gray')}
      </NorvelaTouchableAnimated>
    </Section>
  );
}

export function Switches() {
  const states = {
    On: {},
    Off: { defaultValue: false },
    'On, disabled': { disabled: true },
    'Off, disabled': { defaultValue: false, disabled: true },
    'Locked on': { defaultValue: false, activeDisabled: true },
  };
  return (
    <Section title="Switch">
      {names(states).map((name) => (
        <View key={name} style={styles.spread}>
          <TextView fontSize="SubheadlineM">{name}</TextView>
          <Switch accessibilityLabel={name} {...states[name]} />
        </View>
      ))}
    </Section>
  );
}

export function Fields() {
  const [text, setText] = useState('satoshi@zelto.com');
  const value = { value: text };
  return (
    <Section title="Input">
      <Input label="Default" textInputProps={value} onChangeText={setText} />
      <Input
        label="Placeholder"
        textInputProps={{ placeholder: 'name@mail.com' }}
        icon="QR"
        onPressIcon={() => undefined}
      />
      <Input label="Success" inputState={{ type: 'Success' }} textInputProps={value} onChangeText={setText} />
      <Input
        label="Error"
        inputState={{ type: 'Error', text: 'This address does not exist' }}
        textInputProps={value}
        onChangeText={setText}
      />
      <Input label="Disabled" disabled textInputProps={value} />
      <InputPassword label="Password" textInputProps={value} onChangeText={setText} />
    </Section>
  );
}

export function CodesAndSearch() {
  const [code, setCode] = useState('123456');
  const [search, setSearch] = useState('Bitcoin');
  return (
    <Section title="OtpInput and SearchBar">
      {(['DEFAULT', 'ERROR', 'SUCCESS'] as const).map((state) => (
        <OtpInput
          key={state}
          state={state}
          value={code}
          onChangeText={setCode}
          accessibilityLabel={`Code, ${state}`}
        />
      ))}
      <OtpInput value="" onChangeText={setCode} accessibilityLabel="Code, empty" />
      <SearchBar isIcon inputProps={{ placeholder: 'Search', value: '' }} />
      <SearchBar
        isIcon
        inputProps={{ placeholder: 'Search', value: search, onChangeText: setSearch }}
        secondaryIcon={{ name: 'CloseCross', onPress: () => setSearch('') }}
      />
      <SearchBar disabled inputProps={{ placeholder: 'Disabled' }} />
    </Section>
  );
}

const styles = StyleSheet.create({
  natural: { alignSelf: 'flex-start' },
  spread: { flexDirection: 'row', justifyContent: 'space-between', alignItems: 'center' },
});
