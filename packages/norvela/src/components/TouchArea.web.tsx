import { View } from 'react-native';

/** The browser knows no `hitSlop`: an invisible child that reaches over the edges of its control stands in for it. */
export const TouchArea = ({ reach }: { reach: number }) => (
  <View style={{ position: 'absolute', top: -reach, right: -reach, bottom: -reach, left: -reach }} />
);
