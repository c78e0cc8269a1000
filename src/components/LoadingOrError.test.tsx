import { fireEvent, render, screen } from '@testing-library/react-native';
import { BottomSheet } from '@zelto/norvela';
import { useState } from 'react';
import { Text, TextInput } from 'react-native';
import type { ResourceState } from '@/money/resources/resourceState';
import '@/i18n/i18n';
import { LoadingOrError } from './LoadingOrError';
import { Page } from './Page';

function Field() {
  const [text, setText] = useState('');
  return <TextInput testID="field" value={text} onChangeText={setText} />;
}

function Form({ state }: { state: ResourceState }) {
  if (state !== 'success') return <LoadingOrError state={state} retry={() => undefined} reason="No fees" />;
  return (
    <Page>
      <Field />
      <BottomSheet show onClose={() => undefined}>
        <Text>sheet</Text>
      </BottomSheet>
    </Page>
  );
}

it('hides typed text and an open bottom sheet while data is missing, then shows them again', async () => {
  const form = await render(<Form state="loading" />);
  await form.rerender(<Form state="success" />);
  await fireEvent.changeText(screen.getByTestId('field'), '500');
  expect(screen.getByText('sheet')).toBeOnTheScreen();

  for (const state of ['error', 'loading'] as const) {
    await form.rerender(<Form state={state} />);
    expect(screen.queryAllByText('No fees')).toHaveLength(state === 'error' ? 1 : 0);
    expect(screen.getByTestId('field', { includeHiddenElements: true })).not.toBeVisible();
    expect(screen.queryByText('sheet')).toBeNull();
  }
  await form.rerender(<Form state="success" />);
  expect(screen.getByTestId('field')).toHaveProp('value', '500');
  expect(screen.getByText('sheet')).toBeOnTheScreen();
});
