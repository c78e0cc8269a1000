import type { NorvelaSvgName } from '@zelto/norvela';
import type { RouteName } from '@/app/shared/routes';
import type { MethodType } from './methodTypes';

interface MethodLook {
  title: string;
  description: string;
  iconName: NorvelaSvgName;
  /** Where adding one begins. */
  goToRoute: Extract<RouteName, `Create2fa${string}Intro`>;
  enterCode: string;
  /** Tells where the code that was sent again arrives; nothing for the kinds that make their own. */
  codeSent?: string;
}

/** How each kind of second factor looks, and the keys of its texts. */
export const parseMethods: Record<MethodType, MethodLook> = {
  app: {
    title: 'code_generator',
    description: 'use_code_generator',
    iconName: 'Asterisk',
    goToRoute: 'Create2faZeltoGeneratorIntro',
    enterCode: 'enter_the_code_of_app',
  },
  generator: {
    title: 'two_fa_generator',
    description: 'use_2fa_auth',
    iconName: 'Hashtag',
    goToRoute: 'Create2faGeneratorIntro',
    enterCode: 'enter_the_code_of_generator',
  },
  push: {
    title: 'push_notifications',
    description: 'use_push_notification',
    iconName: 'Notifications',
    goToRoute: 'Create2faPushIntro',
    enterCode: 'enter_the_code_of_push',
    codeSent: 'check_your_push',
  },
  sms: {
    title: 'sms',
    description: 'use_sms',
    iconName: 'Chat',
    goToRoute: 'Create2faSmsIntro',
    enterCode: 'enter_the_code_of_sms',
    codeSent: 'check_your_sms',
  },
};

/** The service may know kinds that this version doesn't: those show with what the device says of itself. */
export const methodLook = (kind: string): MethodLook | undefined =>
  kind in parseMethods ? parseMethods[kind as MethodType] : undefined;
