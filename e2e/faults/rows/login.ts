import type { Page } from '@playwright/test';
import { signIn, typePin } from '../../signIn.ts';
import type { Row } from '../row.ts';
import {
  button,
  codeField,
  field,
  lastCode,
  logIn,
  openMailLink,
  skipCountdown,
  text,
  toLogin,
  typeLogin,
} from '../steps.ts';

const pinOffer = (page: Page) => page.getByTestId('btn-configure-pin').filter({ visible: true });

export const rows: Row[] = [
  {
    name: 'login',
    path: '/authentication/login/',
    open: toLogin,
    ready: (page) => field(page, 'input-email'),
    send: (page) => typeLogin(page, 'mexico@zelto.test'),
    success: pinOffer,
    kept: (page) => [field(page, 'input-email'), 'mexico@zelto.test'],
  },
  {
    name: 'login with a code by text message',
    path: '/authentication/login/',
    open: (page) => logIn(page, 'sms@zelto.test'),
    ready: codeField,
    send: async (page, sandbox) => {
      await codeField(page).fill(lastCode(sandbox, 'sms@zelto.test'));
      await button(page, 'Continue').click();
    },
    success: pinOffer,
  },
  {
    name: 'first code by text message',
    path: '/api/2fa/devices/*/generate-challenge/',
    open: (page) => logIn(page, 'methods@zelto.test'),
    ready: (page) => button(page, /54 9 11/),
    send: (page) => button(page, /54 9 11/).click(),
  },
  {
    name: 'another code by text message',
    path: '/api/2fa/devices/*/generate-challenge/',
    open: async (page) => {
      await logIn(page, 'sms@zelto.test');
      await codeField(page).waitFor();
    },
    ready: codeField,
    send: async (page) => {
      await skipCountdown(page);
      await field(page, 'btn-send-again').click();
    },
    success: (page) => text(page, 'Check your text messages'),
  },
  {
    name: 'login with the code of a mail',
    path: '/authentication/complete-login-code/',
    open: (page) => logIn(page, 'code@zelto.test'),
    ready: (page) => button(page, 'Enter the code'),
    send: async (page, sandbox) => {
      await button(page, 'Enter the code').click();
      await codeField(page).fill(sandbox.lastMessage('code@zelto.test')?.code ?? '');
    },
    success: pinOffer,
  },
  {
    name: 'another mail with a code',
    path: '/authentication/resend-complete-login-code/',
    open: async (page) => {
      await logIn(page, 'code@zelto.test');
      await button(page, 'Enter the code').click();
    },
    ready: codeField,
    send: async (page) => {
      await skipCountdown(page);
      await field(page, 'btn-send-again').click();
    },
  },
  {
    name: 'login with the link of a mail',
    path: '/authentication/complete-login/*',
    open: async (page) => {
      await logIn(page, 'link@zelto.test');
      // The e-mail has been sent once this text is visible.
      await text(page, "We don't recognize this device").waitFor();
    },
    ready: (page) => text(page, "We don't recognize this device"),
    send: (page, sandbox) => openMailLink(page, sandbox.lastMessage('link@zelto.test')?.link),
    success: pinOffer,
  },
  {
    name: 'frozen account',
    path: '/api/login-attempt/freeze/*/',
    method: 'POST',
    open: async (page, sandbox) => {
      await logIn(page, 'link@zelto.test');
      await text(page, "We don't recognize this device").waitFor();
      // The link differs from the open page only after the "#", so the browser wouldn't load it anew.
      await page.goto('about:blank');
      await openMailLink(page, sandbox.lastMessage('link@zelto.test')?.freezeLink);
    },
    ready: (page) => button(page, 'Freeze my account'),
    send: (page) => button(page, 'Freeze my account').click(),
    success: (page) => text(page, 'You have successfully frozen your account'),
  },
  {
    name: 'new tokens at the unlock',
    path: '/api/sso/token/refresh/',
    open: async (page, sandbox) => {
      sandbox.setTokenLifetimes({ access: 60 });
      await signIn(page, 'uruguay@zelto.test');
      await page.reload();
    },
    ready: (page) => page.getByText('Log in with your PIN'),
    send: (page) => typePin(page),
  },
  {
    name: 'login at the unlock',
    path: '/authentication/login/',
    open: async (page, sandbox) => {
      sandbox.setTokenLifetimes({ access: 60 });
      await signIn(page, 'uruguay@zelto.test');
      sandbox.endSessions('uruguay@zelto.test');
      await page.reload();
    },
    ready: (page) => page.getByText('Log in with your PIN'),
    send: (page) => typePin(page),
  },
];
