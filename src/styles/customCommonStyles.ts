import type { Theme } from '@zelto/norvela';
import { StyleSheet } from 'react-native';
import { colors } from '@/store/constants/colors';

/**
 * Styles for whole screens, as a factory for `useThemeAwareObject`. Only the page's background follows the
 * theme.
 */
export const customCommonStyles = (theme: Theme) =>
  StyleSheet.create({
    container: {
      alignItems: 'center',
      backgroundColor: theme.bg.base,
      flex: 1,
      paddingHorizontal: 20,
      paddingTop: 15,
    },
    header: { flexDirection: 'row', alignItems: 'center', paddingBottom: 6, width: '100%' },
    midContainer: { marginBottom: 'auto', width: '100%', zIndex: 8 },
    bottomContainer: { alignItems: 'center', width: '100%' },
    avoidingView: { flex: 1, alignItems: 'center', justifyContent: 'center', width: '100%' },
    safeArea: { backgroundColor: theme.bg.base, flex: 1 },
    safeAreaColored: { backgroundColor: colors.zeltoViolet, flex: 0 },
    viewGreyLine: {
      backgroundColor: colors.silverChalice2,
      borderColor: colors.silverChalice2,
      borderStyle: 'solid',
      borderWidth: 0.5,
      height: 1,
      width: '100%',
    },
    newTitle: {
      paddingHorizontal: 23,
      paddingTop: 60,
      paddingBottom: 45,
      color: colors.black,
      fontSize: 22,
      fontFamily: 'Lato-Bold',
    },
    title: { color: colors.black, fontFamily: 'Lato-Bold', fontSize: 24, textAlign: 'center' },
    subtitle: { color: colors.black, fontFamily: 'Lato-Regular', fontSize: 16, textAlign: 'center' },
    regularText: { fontFamily: 'Lato-Regular', color: colors.black, fontSize: 16 },
    boldText: { fontFamily: 'Lato-Bold', fontSize: 16 },
    errorText: { color: colors.red, fontFamily: 'Lato-Regular', fontSize: 16 },
    money: { color: colors.black, fontFamily: 'Lato-Light', fontSize: 42, textAlign: 'center' },
    hitSlop: { top: 10, bottom: 10, left: 10, right: 10 },
    ripple: {
      width: 40,
      height: 40,
      alignItems: 'center',
      justifyContent: 'center',
      marginLeft: -20,
      zIndex: 100,
    },
    list: { flexDirection: 'row', justifyContent: 'space-between', marginVertical: 5, width: '100%' },
    buttonBottom: { marginBottom: 25, paddingHorizontal: 20 },
    buttonTextDisabled: { color: colors.gray2, fontFamily: 'Lato-Regular', fontSize: 14, paddingTop: 25 },
    card: {
      backgroundColor: colors.white,
      borderRadius: 10,
      height: 150,
      justifyContent: 'center',
      marginHorizontal: 20,
      marginTop: 15,
      padding: 10,
      elevation: 5,
      shadowColor: colors.gray60,
      shadowOffset: { width: 2, height: 2 },
      shadowOpacity: 1,
      shadowRadius: 5,
    },
    row: { flex: 1, flexDirection: 'row', justifyContent: 'space-between' },
    contentContainerStyle: { flexGrow: 1, justifyContent: 'space-between' },
    alignSelfStart: { alignSelf: 'flex-start' },
    boxShadow: {
      borderRadius: 8,
      elevation: 2,
      shadowColor: colors.black,
      shadowOffset: { width: 0.5, height: 0.5 },
      shadowOpacity: 0.04,
    },
    violetBackground: { backgroundColor: colors.springGreen },
    mainBackground: { backgroundColor: colors.magnolia8 },
    headerContainer: { alignSelf: 'flex-start', paddingLeft: 25, paddingTop: 20 },
    backX: { alignSelf: 'flex-start', left: -10, top: -10 },
  });
