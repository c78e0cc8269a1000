import { fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { changeLanguage } from '@/i18n/i18n';
import { CheckBoxCard } from './CheckBoxCard';
import { CheckBoxField } from './CheckBoxField';
import { CustomSelector } from './CustomSelector';
import { createIsSelected } from './selectorRecord';

beforeAll(() => changeLanguage('en'));

const cities = [{ text: 'Arica' }, { text: 'Arequipa' }, { text: 'Lima' }];

interface CityFormProps {
  onSearch: (text: string) => void;
  onCall: (call: string) => void;
}

function CityForm({ onSearch, onCall }: CityFormProps) {
  const [searched, setSearched] = useState('');
  return (
    <CustomSelector
      search
      data={[cities.filter(({ text }) => text.toLowerCase().startsWith(searched))]}
      sectionTitles={['Cities']}
      onSearch={(text) => {
        onSearch(text);
        setSearched(text);
      }}
      onSelect={({ text }) => onCall(`select ${text}`)}
      onToggle={() => onCall('toggle')}
      onTouchPicker={() => onCall('touch')}
    />
  );
}

describe('CustomSelector', () => {
  test('calls onSearch at each letter, and the search field keeps its text', async () => {
    const onSearch = jest.fn();
    const calls: string[] = [];
    await render(<CityForm onSearch={onSearch} onCall={(call) => calls.push(call)} />);
    await fireEvent.press(screen.getByTestId('btn-preview'));
    expect(calls.splice(0)).toEqual(['touch', 'toggle']);

    const field = screen.getByRole('searchbox');
    await fireEvent.changeText(field, 'a');
    await fireEvent.changeText(field, 'are');
    expect(onSearch.mock.calls).toEqual([['a'], ['are']]);
    expect(screen.getByRole('searchbox')).toBe(field);
    expect(field).toHaveDisplayValue('are');
    expect(screen.queryByText('Arica')).toBeNull();

    await fireEvent.press(screen.getByTestId('btn-selector-item-Arequipa'));
    expect(calls).toEqual(['select Arequipa', 'toggle']);
  });

  const jobs = [{ label: 'Engineer' }, { label: 'Software engineer' }, { name: 'Teacher' }];
  test.each([
    ['the row with exactly this text', 'Engineer', ['Engineer']],
    ['the rows that contain the text if none is equal to it', 'ngineer', ['Engineer', 'Software engineer']],
    ['nothing for an empty label', '', []],
    ['nothing without a label', undefined, []],
  ])('marks %s', (_, label, marked) => {
    const isSelected = createIsSelected(jobs, { label });
    expect(jobs.filter(isSelected).map((job) => job.label)).toEqual(marked);
  });
});

describe('check boxes', () => {
  const onChange = jest.fn();
  beforeEach(() => onChange.mockClear());

  test("a field calls onCheck only if it isn't checked yet", async () => {
    const view = await render(<CheckBoxField text="Yes" checked onCheck={onChange} />);
    await fireEvent.press(screen.getByTestId('btn-check-box'));
    expect(onChange).not.toHaveBeenCalled();
    await view.rerender(<CheckBoxField text="Yes" onCheck={onChange} />);
    await fireEvent.press(screen.getByTestId('btn-check-box'));
    expect(onChange).toHaveBeenCalledTimes(1);
  });

  test.each([
    ['Cancel', 0],
    ['Accept', 1],
  ])('a card with a confirmation dialog: "%s" calls onChange %d times', async (answer, changes) => {
    await render(<CheckBoxCard text="Renew" active={false} withAlert onChange={onChange} />);
    await fireEvent.press(screen.getByTestId('btn-check-box-card'));
    await fireEvent.press(screen.getByRole('button', { name: answer }));
    expect(onChange.mock.calls).toEqual(Array(changes).fill([]));
  });
});
