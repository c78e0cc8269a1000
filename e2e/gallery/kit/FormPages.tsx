import { useNavigation } from '@react-navigation/native';
import { TextView } from '@zelto/norvela';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { ImageAttachInput } from '@/components/inputs/ImageAttachInput';
import { Input } from '@/components/inputs/Input';
import { ModalPicker } from '@/components/inputs/ModalPicker';
import { OTPInput } from '@/components/inputs/OTPInput';
import { PhoneInput } from '@/components/inputs/PhoneInput';
import { phoneCountryRows } from '@/components/inputs/phoneCountryRows';
import { TextAreaInput } from '@/components/inputs/TextAreaInput';
import { CheckBox } from '@/components/selection/CheckBox';
import { CheckBoxCard } from '@/components/selection/CheckBoxCard';
import { CheckBoxField } from '@/components/selection/CheckBoxField';
import { CheckBoxSquare } from '@/components/selection/CheckBoxSquare';
import { CustomSelector } from '@/components/selection/CustomSelector';
import { SelectCheckbox } from '@/components/unused/SelectCheckbox';
import { AmountFields } from './AmountPage';
import { Page, Section } from './Page';

const countries = phoneCountryRows('en');
const occupations = [{ label: 'Engineer' }, { label: 'Software engineer' }, { label: 'Teacher' }];
const plans = [{ title: 'Monthly', subtitle: 'Ends each month' }, { title: 'Yearly' }];
const provinces = ['Buenos Aires', 'Córdoba', 'Mendoza', 'Santa Fe'];

const isNumber = (text: string) => /^\d+$/.test(text);

export function InputsPage() {
  const navigation = useNavigation();
  const { t } = useTranslation();
  const [province, setProvince] = useState('');
  const [question, setQuestion] = useState('My deposit of yesterday has not arrived.');
  const [country, setCountry] = useState(() => countries.find(({ code }) => code === 'AR'));
  return (
    <Page>
      <Section title="Input">
        <Input label="First name" />
        <Input label="Last name" text="Suárez" success showCheck />
        <Input label="E-mail" text="ana@zelto" error errorText="Check your e-mail address" />
        <Input label="Client code" text="ZL-20431" disabled />
        <Input
          label="Date of birth"
          placeholder="DD/MM/YYYY"
          mask="[00]{/}[00]{/}[0000]"
          keyboard="number-pad"
        />
        <Input label="Wallet" text="bc1q" iconPaste iconResetInput onPressScan={() => navigation.goBack()} />
        <Input label="Password" text="secret" isPassword animatedLabel={false} />
      </Section>
      <Section title="InputAmount">
        <AmountFields />
      </Section>
      <Section title="ModalPicker">
        <ModalPicker
          transformOptions
          showLabel
          label="Province"
          placeholder="Choose a province"
          options={provinces}
          value={province}
          selectValue={setProvince}
        />
        <ModalPicker
          error
          errorLabel="Choose a province"
          placeholder="Choose a province"
          options={provinces}
          selectValue={setProvince}
        />
      </Section>
      <Section title="PhoneInput">
        <PhoneInput
          label="Phone"
          placeholder="11 2345 6789"
          data={[countries]}
          sectionTitles={['Choose your country']}
          selectedCountry={country}
          onChangeCountry={setCountry}
          onChangePhone={() => undefined}
          success={false}
        />
      </Section>
      <Section title="OTPInput">
        <OTPInput maxLength={6} validations={isNumber} />
        <OTPInput maxLength={8} value="01310100" />
        <OTPInput maxLength={6} value="123456" error />
      </Section>
      <Section title="TextAreaInput">
        <TextAreaInput label="Write your question" text={question} setText={setQuestion} success showCheck />
      </Section>
      <Section title="ImageAttachInput">
        <ImageAttachInput
          title={t('attach_screenshot')}
          attach="Up to 5 MB"
          onSelect={() => undefined}
          setAskingPermission={() => undefined}
        />
      </Section>
    </Page>
  );
}

export function SelectionPage() {
  const [country, setCountry] = useState(() => countries.find(({ code }) => code === 'AR'));
  const [occupation, setOccupation] = useState(occupations[0]);
  const [searchText, setSearchText] = useState('');
  const [plan, setPlan] = useState(plans[0]);
  const [isEnabled, setEnabled] = useState(true);
  const matchingCountries = countries.filter(({ name }) =>
    name.toLowerCase().includes(searchText.toLowerCase()),
  );
  return (
    <Page>
      <Section title="CustomSelector">
        <CustomSelector
          search
          label="Country"
          titleAlign="Left"
          data={[matchingCountries]}
          sectionTitles={['Choose your country']}
          selected={country}
          onSelect={setCountry}
          onSearch={setSearchText}
          onToggle={() => setSearchText('')}
        />
        <CustomSelector
          isRadioType
          data={[occupations]}
          sectionTitles={['Occupation']}
          selected={occupation}
          onSelect={setOccupation}
        />
        <CustomSelector
          disabled
          label="Disabled"
          titleAlign="Left"
          data={[countries]}
          sectionTitles={['']}
          onSelect={setCountry}
        />
      </Section>
      <Section title="CheckBox">
        <CheckBox checked={isEnabled} checkBoxChangedCallback={setEnabled}>
          <TextView fontSize="BodyM">Dot</TextView>
        </CheckBox>
        <CheckBox checkDesign checked={isEnabled} checkBoxChangedCallback={setEnabled}>
          <TextView fontSize="BodyM">Tick</TextView>
        </CheckBox>
        <CheckBoxSquare checked={isEnabled} onCheck={() => setEnabled(!isEnabled)}>
          <TextView fontSize="BodyM">Square</TextView>
        </CheckBoxSquare>
      </Section>
      <Section title="CheckBoxField">
        <CheckBoxField
          text="Yes, I pay taxes in another country"
          checked={isEnabled}
          onCheck={() => setEnabled(true)}
        />
        <CheckBoxField text="No" checked={!isEnabled} onCheck={() => setEnabled(false)} />
      </Section>
      <Section title="SelectCheckbox">
        <SelectCheckbox collection={plans} selected={plan} onSelect={setPlan} />
      </Section>
      <Section title="CheckBoxCard">
        <CheckBoxCard
          text="Renew"
          active={isEnabled}
          onChange={(active = !isEnabled) => setEnabled(active)}
        />
        <CheckBoxCard
          text="Renew automatically"
          active={isEnabled}
          withAlert
          onChange={() => setEnabled(!isEnabled)}
        />
        <CheckBoxCard text="Renew" active={isEnabled} loading onChange={() => undefined} />
      </Section>
    </Page>
  );
}
