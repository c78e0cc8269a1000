import { Container, ThemeProvider, useTheme } from '@zelto/norvela';
import { useEffect } from 'react';
import { ScrollView } from 'react-native';
import { Buttons, LegacyButtons, SemanticButtons } from './Buttons';
import { Choices, CodesAndSearch, Fields, Switches } from './Inputs';
import { Loaders, Pager, SimplePage } from './Pages';
import { Alerts, Balance, Banners, Cards, Chips, Messages, Tooltips } from './Surfaces';

function Page({ type }: { type: 'light' | 'dark' }) {
  const { setCurrentTheme } = useTheme();
  useEffect(() => setCurrentTheme?.(type), [type]);
  return (
    <Container>
      <ScrollView>
        <Buttons />
        <SemanticButtons />
        <LegacyButtons />
        <Choices />
        <Switches />
        <Fields />
        <CodesAndSearch />
        <Cards />
        <Alerts />
        <Messages />
        <Banners />
        <Chips />
        <Tooltips />
        <Balance />
        <Pager />
        <SimplePage />
        <Loaders />
      </ScrollView>
    </Container>
  );
}

/** The page that shows the controls of the design system in their types, sizes and states. */
export function Gallery({ theme }: { theme: 'light' | 'dark' }) {
  return (
    <ThemeProvider>
      <Page type={theme} />
    </ThemeProvider>
  );
}
