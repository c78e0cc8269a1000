import type { NativeStackHeaderProps, NativeStackNavigationOptions } from '@react-navigation/native-stack';
import type { ReactNode } from 'react';
import { type HeaderOptions, ScreenHeader } from './ScreenHeader';

export interface HeaderSettings extends HeaderOptions {
  isModal?: boolean;
  isTransparent?: boolean;
  hideHeaderInModal?: boolean;
  customAnimation?: NativeStackNavigationOptions['animation'];
}

const renderNothing = (): ReactNode => null;

export const noHeader: NativeStackNavigationOptions = { headerShown: false, header: renderNothing };

export const blockHeader: NativeStackNavigationOptions = { ...noHeader, gestureEnabled: false };

/** Returns the options for the application's standard header, with the changes that a route makes to it. */
export function customHeader({
  isModal = false,
  isTransparent = false,
  hideHeaderInModal = false,
  customAnimation,
  ...header
}: HeaderSettings = {}): NativeStackNavigationOptions {
  const modalPresentation = isTransparent ? 'transparentModal' : 'modal';
  return {
    title: header.title ?? '',
    headerShown: !hideHeaderInModal,
    headerTransparent: isTransparent,
    header: (props: NativeStackHeaderProps) => (
      <ScreenHeader {...header} isTransparent={isTransparent} canGoBack={Boolean(props.back)} {...props} />
    ),
    // Ordinary screens set no `presentation`, so that the navigator makes those above a modal screen modal
    // too. On iOS they would otherwise open beneath it.
    ...(isTransparent || isModal ? { presentation: modalPresentation } : undefined),
    animation: customAnimation ?? (isModal ? 'slide_from_bottom' : 'slide_from_right'),
  };
}
