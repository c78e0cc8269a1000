import type { NorvelaSvgName } from '@zelto/norvela';
import type { RouteName } from '@/app/shared/routes';
import type { MethodType } from './methodTypes';

interface MethodLook {
  titleKey: string;
  descriptionKey: string;
  iconName: NorvelaSvgName;
  /** Where adding one begins. */
  goToRoute: Extract<RouteName, `Create2fa${string}Intro`>;
  /** Above the field for its code. */
  labelKey: string;
  /** Tells where the code that was sent again arrives; nothing for the kinds that make their own. */
  messageKey?: string;
  /** Of a code that was refused, for the kinds that make their own: they do so by the clock. */
  errorKey?: string;
}

/** How each kind of second factor looks, and what it says. */
export const parseMethods: Record<MethodType, MethodLook> = {
  app: {
    titleKey: 'code_generator',
    descriptionKey: 'use_code_generator',
    iconName: 'Asterisk',
    goToRoute: 'Create2faZeltoGeneratorIntro',
    labelKey: 'enter_the_code_of_app',
    errorKey: 'generated_code_error',
  },
  generator: {
    titleKey: 'two_fa_generator',
    descriptionKey: 'use_2fa_auth',
    iconName: 'Hashtag',
    goToRoute: 'Create2faGeneratorIntro',
    labelKey: 'enter_the_code_of_generator',
    errorKey: 'generated_code_error',
  },
  push: {
    titleKey: 'push_notifications',
    descriptionKey: 'use_push_notification',
    iconName: 'Notifications',
    goToRoute: 'Create2faPushIntro',
    labelKey: 'enter_the_code_of_push',
    messageKey: 'check_your_push',
  },
  sms: {
    titleKey: 'sms',
    descriptionKey: 'use_sms',
    iconName: 'Chat',
    goToRoute: 'Create2faSmsIntro',
    labelKey: 'enter_the_code_of_sms',
    messageKey: 'check_your_sms',
  },
};

/** The service may know kinds that this version doesn't: those show with what the device says of itself. */
export const methodLook = (kind: string): MethodLook | undefined =>
  kind in parseMethods ? parseMethods[kind as MethodType] : undefined;
