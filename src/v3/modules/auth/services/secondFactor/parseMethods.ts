import type { NorvelaSvgName } from '@zelto/norvela';
import type { RouteName } from '@/app/shared/routes';
import type { MethodType } from './methodTypes';

interface MethodInfo {
  titleKey: string;
  descriptionKey: string;
  iconName: NorvelaSvgName;
  /** The first screen for adding a second factor of this kind. */
  goToRoute: Extract<RouteName, `Create2fa${string}Intro`>;
  /** The label above the field for the code. */
  labelKey: string;
  /**
   * Tells the customer where a code that was sent again arrives. Undefined for the kinds that generate their
   * codes.
   */
  messageKey?: string;
}

/** Icon, texts and first screen of each kind of second factor. */
export const parseMethods: Record<MethodType, MethodInfo> = {
  app: {
    titleKey: 'code_generator',
    descriptionKey: 'use_code_generator',
    iconName: 'Asterisk',
    goToRoute: 'Create2faZeltoGeneratorIntro',
    labelKey: 'enter_the_code_of_app',
  },
  generator: {
    titleKey: 'two_fa_generator',
    descriptionKey: 'use_2fa_auth',
    iconName: 'Hashtag',
    goToRoute: 'Create2faGeneratorIntro',
    labelKey: 'enter_the_code_of_generator',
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

/**
 * Returns undefined if the back end offers a kind that this version of the application doesn't know. The
 * second factor is then shown with its own description.
 */
export const getMethodInfo = (kind: string): MethodInfo | undefined =>
  kind in parseMethods ? parseMethods[kind as MethodType] : undefined;
