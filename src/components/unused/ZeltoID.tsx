import { FontType, type Theme, useThemeAwareObject } from '@zelto/norvela';
import { Image, type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { imageAvatarHombre, imageAvatarMujer, imageIdDown, imageIdUp } from '@/assets/bitmaps/validation';
import { identity } from '@/store/constants/identity';

interface ZeltoIDProps {
  first_name: string;
  last_name: string;
  id_number: string;
  birthday: string;
  country: string;
  gender: string;
  style?: StyleProp<ViewStyle>;
  t: (key: string) => string;
}

/** Length of the longest name that fits in the normal font size. */
const MAX_NAME_LENGTH = 15;

/** A person's data in the shape of an identity card. */
export function ZeltoID({
  first_name,
  last_name,
  id_number,
  birthday,
  country,
  gender,
  style,
  t,
}: ZeltoIDProps) {
  const styles = useThemeAwareObject(createStyles);
  const name = `${first_name} ${last_name}`;
  const renderField = (label: string, value: string, valueStyle?: { fontSize: number }) => (
    <View>
      <Text allowFontScaling={false} style={styles.label}>
        {label}
      </Text>
      <Text allowFontScaling={false} style={[styles.value, valueStyle]}>
        {value}
      </Text>
    </View>
  );
  return (
    <View style={[styles.card, style]}>
      <View style={styles.frame}>
        <Image source={imageIdUp} alt="" resizeMode="contain" style={styles.up} />
        <View style={styles.person}>
          <Image
            source={gender === identity.GENDER_MASCULINE ? imageAvatarHombre : imageAvatarMujer}
            alt=""
            style={styles.avatar}
          />
          <View style={styles.column}>
            {renderField(t('name'), name, name.length > MAX_NAME_LENGTH ? styles.longName : undefined)}
            {renderField(t('birthdate'), birthday)}
          </View>
          <View style={styles.column}>
            {renderField(t('id'), id_number)}
            {renderField(t('country'), country)}
          </View>
        </View>
        <Image source={imageIdDown} alt="" resizeMode="contain" style={styles.down} />
      </View>
    </View>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    card: {
      width: '100%',
      borderRadius: 15,
      backgroundColor: theme.bg.neutralLightest,
      boxShadow: '0 2px 12px rgba(0, 0, 0, 0.12)',
    },
    frame: {
      justifyContent: 'space-between',
      height: 250,
      borderWidth: 10,
      borderRadius: 15,
      borderColor: theme.bg.neutralLightest,
      backgroundColor: theme.bg.primaryLightest,
    },
    up: { width: 158, height: 30 },
    person: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingHorizontal: 10 },
    avatar: {
      width: 68,
      height: 68,
      borderWidth: 4,
      borderRadius: 34,
      borderColor: theme.bg.neutralLightest,
    },
    column: { flex: 1, gap: 16 },
    label: { fontFamily: FontType.Regular, fontSize: 10.5, color: theme.textColor.neutralLight },
    value: { fontFamily: FontType.Regular, fontSize: 13, color: theme.textColor.neutralDark },
    longName: { fontSize: 9 },
    down: { alignSelf: 'flex-end', width: 175, height: 25 },
  });
