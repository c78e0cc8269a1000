import {
  FontSize,
  FontType,
  getAnimations,
  Loader,
  Lottie,
  NorvelaSvg,
  TextView,
  useTheme,
} from '@zelto/norvela';
import { StyleSheet, View } from 'react-native';
import { icons } from '../src/icons/icons';
import { illustrationNames } from '../src/icons/illustrationNames';
import { layout, names, Section } from './Section';

export function Texts() {
  const { theme } = useTheme();
  return (
    <Section title="TextView">
      {names(FontSize).map((size) => (
        <TextView key={size} fontSize={size} textAlign="Left">
          {size} 1.234.567,89
        </TextView>
      ))}
      {names(FontType).map((type) => (
        <TextView key={type} fontType={type} textAlign="Left">
          {type} Añadir cotização
        </TextView>
      ))}
      {names(theme.textColor).map((color) => (
        <View key={color} style={layout.row}>
          <View
            style={[
              styles.swatch,
              { backgroundColor: theme.textColor[color], borderColor: theme.stroke.neutralLight },
            ]}
          />
          <TextView fontSize="BodyM">{color}</TextView>
        </View>
      ))}
    </Section>
  );
}

export function Drawings() {
  const { theme } = useTheme();
  const fill = theme.textColor.neutralDarker;
  return (
    <>
      <Section title="Icons">
        <View style={layout.row}>
          {names(icons).map((name) => (
            <View key={name} style={styles.icon}>
              <NorvelaSvg name={name} color={{ fill }} />
              <TextView fontSize="BodyXS" nativeProps={{ numberOfLines: 1 }}>
                {name}
              </TextView>
            </View>
          ))}
        </View>
      </Section>
      <Section title="Illustrations">
        <View style={layout.row}>
          {illustrationNames.map((name) => (
            <View key={name} style={styles.illustration}>
              <NorvelaSvg name={name} width={140} height={140} />
              <TextView fontSize="BodyXS">{name}</TextView>
            </View>
          ))}
        </View>
      </Section>
      <Section title="Animations">
        <View style={layout.row}>
          {(['Loader', 'Loader3s', 'Loader5s', 'Pig', 'OnBoardingSckeletonDefi'] as const).map((name) => (
            <Lottie
              key={name}
              lottieProps={{
                source: getAnimations(name),
                autoPlay: true,
                loop: true,
                style: { width: 72, height: 72 },
              }}
            />
          ))}
        </View>
      </Section>
    </>
  );
}

export function Loaders() {
  return (
    <Section title="Loader">
      <View style={styles.stage}>
        <Loader />
      </View>
      <View style={styles.stage}>
        <TextView>Content below</TextView>
        <Loader width={60} height={60} backgroundColor="transparent" />
      </View>
    </Section>
  );
}

const styles = StyleSheet.create({
  swatch: { width: 24, height: 24, borderRadius: 12, borderWidth: 1 },
  icon: { width: 70, alignItems: 'center', gap: 4 },
  illustration: { width: 150, alignItems: 'center', gap: 4 },
  stage: { height: 140 },
});
