import { readFile } from 'node:fs/promises';
import { join } from 'node:path';
import type { Page } from '@playwright/test';
import type { RunningSandbox } from '../sandbox/server';
import type { CountryCode } from '../sandbox/world/countries';
import { expect, test } from './fixtures';
import { openScreen, signIn } from './signIn';

type Sandbox = RunningSandbox['control'];

const MAIL = 'new@zelto.test';

/** Answers by the label of their field. A string is typed, a regular expression selects a list entry. */
type Answers = Record<string, string | RegExp>;

const name = { 'First name': 'Nora', 'Last name': 'Ibáñez' };
const birth = { 'Date of birth': '14031990' };
const home = { Number: '123', City: 'Centro', Address: 'Calle Mayor', 'Postal code': '1000' };
const work = { "What's your yearly income?": /^Up to/, 'What do you do?': /^Retired/ };

const button = (page: Page, text: string) =>
  page.getByRole('button', { name: text, exact: true }).filter({ visible: true });
const proceed = (page: Page) => button(page, 'Continue').click();
const goBack = (page: Page) => page.getByTestId('btn-back-chevron').click();

async function answer(page: Page, answers: Answers) {
  for (const [label, given] of Object.entries(answers)) {
    if (typeof given === 'string') {
      await page.getByRole('textbox', { name: label, exact: true }).fill(given);
      continue;
    }
    await page.getByRole('combobox', { name: label, exact: true }).click();
    await page
      .getByTestId(/^(select-option|btn-selector-item)-/)
      .filter({ hasText: given })
      .first()
      .click();
  }
  await proceed(page);
}

async function begin(page: Page, sandbox: Sandbox, country: CountryCode) {
  Object.assign(sandbox.customer(MAIL).account, { country });
  await signIn(page, MAIL);
  await page.getByRole('button', { name: 'Activate account' }).click();
  await button(page, 'Begin').click();
  await page.getByTestId('check-terms').click();
  await page.getByTestId('check-law').click();
  await proceed(page);
}

async function confirmPhone(page: Page, sandbox: Sandbox, phone: string) {
  await answer(page, { Phone: phone });
  const code = page.getByTestId('input-otp');
  await code.fill('000000');
  await proceed(page);
  await expect(page.getByText("That code isn't right").first()).toBeVisible();
  // The dialog with the error keeps the focus. A click on the field waits until the dialog is closed.
  await code.click();
  await code.fill(sandbox.lastMessage(MAIL, 'sms')?.code ?? '');
  await proceed(page);
}

/** Aborts the next request to this address, as if the connection failed. */
const loseNext = (page: Page, url: string) => page.route(url, (route) => route.abort(), { times: 1 });

/** Presses a button on another company's page, which is embedded in the application. */
const press = (page: Page, text: string) =>
  page.frameLocator('iframe').getByRole('button', { name: text }).click();

/**
 * Checks that the home screen reports a review of the customer's details, and no longer does once the review
 * has ended.
 */
async function expectVerified(page: Page, sandbox: Sandbox) {
  await expect(page.getByRole('tab', { name: 'Home' })).toBeVisible();
  await expect(page.getByText("We're checking your details").first()).toBeVisible();
  sandbox.advance({ minutes: 2 });
  // The home screen checks the review every 30 seconds, and each time the customer comes back to it.
  const profile = page.getByRole('button', { name: 'Profile', exact: true });
  await profile.click();
  await expect(profile).toHaveCount(0);
  // For customers who may trade, the profile is no longer a tab but a screen without the tab bar.
  await page.goBack();
  await expect(page.getByText("We're checking your details")).toHaveCount(0);
  expect(sandbox.customer(MAIL).account).toMatchObject({ validation_level: 4, first_name: 'Nora' });
}

test('Colombia: verifies with an outside provider, after cancelling once', async ({ page, sandbox }) => {
  await begin(page, sandbox, 'CO');
  await answer(page, {
    ...name,
    ...birth,
    Nationality: /Colombia/,
    'Document type': /^Citizenship/,
    'Document number': '1020304050',
    'Date of issue': '14032010',
  });
  await answer(page, {
    Number: '123',
    State: /^Antioquia/,
    City: /^Medellín/,
    Address: 'Calle 10',
    'Street type': /^Avenue/,
    Neighborhood: 'El Poblado',
  });
  await answer(page, work);
  await confirmPhone(page, sandbox, '3001234567');
  await press(page, 'Cancel');
  await expect(page.getByRole('tab', { name: 'Home' })).toBeVisible();
  await openScreen(page, 'AccountValidation');
  await button(page, 'Begin').click();
  await press(page, 'Verify');
  await button(page, 'Go to Home').click();
  await expectVerified(page, sandbox);
});

test('Brazil: the short check first, then the full one', async ({ page, sandbox }) => {
  await begin(page, sandbox, 'BR');
  await answer(page, { ...name, CPF: '52998224725', ...birth, Gender: /^Fem/, Nationality: /Brasil/ });
  const cep = page.getByTestId('input-otp');
  await cep.fill('01310101');
  await proceed(page);
  await expect(page.getByText('Check the 8 numbers of your CEP')).toBeVisible();
  await cep.fill('01310100');
  // All digits fit into the field on a narrow phone.
  await page.setViewportSize({ width: 320, height: 844 });
  await expect.poll(() => cep.evaluate((box) => box.scrollWidth <= box.clientWidth)).toBe(true);
  // The lookup fails this time, which doesn't mean that the CEP doesn't exist.
  sandbox.failNext('*/ws/*', 503);
  await proceed(page);
  await expect(page.getByText('your answers are still here')).toBeVisible();
  await expect(page.getByText('Check the 8 numbers of your CEP')).toBeHidden();
  await proceed(page);
  await expect(page.getByRole('textbox', { name: 'Address' })).toHaveValue('Avenida Paulista');
  await answer(page, { Number: '1578' });
  await confirmPhone(page, sandbox, '11912345678');
  await expect(page.getByText('All set, Nora!')).toBeVisible();
  // The home screen has a button in the same place, which the second click must not press.
  await button(page, 'Go to Home').click({ clickCount: 2, delay: 150 });
  await expectVerified(page, sandbox);

  await page.reload();
  await page.getByTestId('input-keyboard-1').waitFor();
  await page.keyboard.type('123456');
  await page.getByRole('button', { name: 'Activate account' }).click();
  await button(page, 'Begin').click();
  await answer(page, work);
  await press(page, 'Verify');
  await button(page, 'Go to Home').click();
  await expectVerified(page, sandbox);
  expect(sandbox.customer(MAIL).account.schemas.map(({ schema, status }) => schema + status)).toEqual([
    'SHORTOK',
    'FULLOK',
  ]);
});

test('Uruguay: customers continue where they left off, on another device too', async ({ page, sandbox }) => {
  await begin(page, sandbox, 'UY');
  await answer(page, {
    'First names': 'Nora',
    'Last names': 'Ibáñez',
    'Identity card number': '1.234.567-8',
    'Marital status': /^Single/,
    ...birth,
    Nationality: /Uruguay/,
  });
  const { Address: Street, ...place } = home;
  await loseNext(page, '**/address/');
  await answer(page, { ...place, Department: /^Canelones/, Street });
  await expect(page.getByText('your answers are still here').first()).toBeVisible();
  await proceed(page);
  await expect(page.getByText('Tell us about your work')).toBeVisible();
  await goBack(page);
  const street = page.getByRole('textbox', { name: 'Street', exact: true });
  await expect(street).toHaveValue('Calle Mayor');
  // Answers that haven't been sent yet are kept too, after going back a step and after closing the check.
  await street.fill('Calle Menor');
  await goBack(page);
  await proceed(page);
  await expect(street).toHaveValue('Calle Menor');
  await page.getByRole('button', { name: 'Close' }).click();
  await button(page, 'Yes, cancel').click();
  await expect(page.getByRole('tab', { name: 'Home' })).toBeVisible();
  await openScreen(page, 'AccountValidation');
  await button(page, 'Begin').click();
  await page.getByText('Tell us about your work').waitFor();
  await goBack(page);
  await expect(street).toHaveValue('Calle Menor');
  await proceed(page);
  await page.getByText('Tell us about your work').waitFor();

  // `signIn` starts with an empty device, which knows none of the earlier answers.
  await signIn(page, MAIL);
  await page.getByRole('button', { name: 'Activate account' }).click();
  await button(page, 'Begin').click();
  await answer(page, work);
  await confirmPhone(page, sandbox, '099 123 456');
  expect(sandbox.validation(MAIL).answers.phone).toBe('+59899123456');
  await press(page, 'Verify');
  await button(page, 'Go to Home').click();
  await expectVerified(page, sandbox);
});

test('Spain: the whole identity check takes place on a web page', async ({ page, sandbox }) => {
  await begin(page, sandbox, 'ES');
  await press(page, 'Leave');
  await button(page, 'No, continue').click();
  sandbox.validation(MAIL).answers.first_name = 'Nora';
  await press(page, 'Finish');
  await expectVerified(page, sandbox);
});

/** Returns a demo portrait of the face detection package. The face is turned to its left and smiles. */
async function photographFace(page: Page, isMirrored: boolean): Promise<Buffer> {
  const path = join(import.meta.dirname, '../node_modules/@vladmandic/face-api/demo/sample5.jpg');
  const picture = (await readFile(path)).toString('base64');
  const photo = await page.evaluate(
    async ([content, mirrored]) => {
      const image = new Image();
      image.src = `data:image/jpeg;base64,${content}`;
      await image.decode();
      const canvas = document.createElement('canvas');
      canvas.width = 420;
      canvas.height = 420;
      const context = canvas.getContext('2d');
      if (mirrored) context?.setTransform(-1, 0, 0, 1, 420, 0);
      context?.drawImage(image, -480, -370);
      return canvas.toDataURL('image/jpeg').split(',')[1] ?? '';
    },
    [picture, isMirrored] as const,
  );
  return Buffer.from(photo, 'base64');
}

async function choosePhoto(page: Page, buffer: Buffer) {
  const chooser = page.waitForEvent('filechooser');
  await page.getByRole('button', { name: 'Choose a photo' }).click();
  await (await chooser).setFiles({ name: 'photo.jpg', mimeType: 'image/jpeg', buffer });
}

async function photographDocument(page: Page) {
  await choosePhoto(page, await readFile(join(import.meta.dirname, 'idCard.mjpeg')));
  await page.getByRole('button', { name: 'Take photo' }).click();
}

test('Mexico: documents and face are photographed in the application', async ({ page, sandbox }) => {
  test.slow();
  await page.addInitScript(() => {
    navigator.mediaDevices.getUserMedia = () => Promise.reject(new DOMException('', 'NotFoundError'));
  });
  await begin(page, sandbox, 'MX');
  await page.getByTestId('check-declaration').click();
  await answer(page, {
    ...name,
    CURP: '\u202Agode561231hdfrrn09',
    ...birth,
    'Place of birth': /Mexico/,
    Nationality: /Japan/,
  });
  await answer(page, { ...home, State: /^Jalisco/, Neighborhood: 'Centro' });
  await answer(page, work);
  await choosePhoto(page, Buffer.from('no photo'));
  await expect(page.getByText("We couldn't open this file")).toBeVisible();
  await loseNext(page, '**/photos/');
  await photographDocument(page);
  await expect(page.getByText('your answers are still here')).toBeVisible();
  await page.getByRole('button', { name: 'Take photo' }).click();
  await proceed(page);
  await confirmPhone(page, sandbox, '5512345678');
  await page.getByRole('checkbox').click();
  await proceed(page);

  sandbox.failNext('*/photos/', 413, { detail: 'The photo is too large.' });
  await photographDocument(page);
  await page.getByRole('button', { name: 'Take photo' }).click();
  await proceed(page);
  await photographDocument(page);
  await button(page, 'Take another photo').click();
  await photographDocument(page);
  await proceed(page);

  const faces = { left: await photographFace(page, false), right: await photographFace(page, true) };
  // The movements are asked for in any order. The face that is turned to its left also smiles, so it serves
  // for two of them.
  const asksFor = { left: /^(Turn your face to the left|Smile)$/, right: 'Turn your face to the right' };
  const homeButton = button(page, 'Go to Home');
  await expect(page.getByText(asksFor.left).or(page.getByText(asksFor.right))).toBeVisible();
  let side: keyof typeof faces = (await page.getByText(asksFor.right).isVisible()) ? 'right' : 'left';
  while (!(await homeButton.isVisible())) {
    await choosePhoto(page, faces[side]);
    side = side === 'right' ? 'left' : 'right';
    // Without a graphics card the first face detection takes half a minute.
    await expect(page.getByText(asksFor[side]).or(homeButton)).toBeVisible({ timeout: 60_000 });
  }
  expect(Object.keys(sandbox.validation(MAIL).photos)).toHaveLength(6);
  await button(page, 'Go to Home').click();
  await expectVerified(page, sandbox);
});

test('an applicant joins the premium programme', async ({ page, sandbox }) => {
  const mail = 'argentina@zelto.test';
  const { account } = sandbox.customer(mail);
  account.is_otc_applicant = true;
  await signIn(page, mail);
  await openScreen(page, 'QuessaUpgrade');
  await button(page, 'Begin').click();
  await press(page, 'Leave');
  await button(page, 'Keep going').click();
  await press(page, 'Finish');
  await expect(page.getByRole('tab', { name: 'Home' })).toBeVisible();
  sandbox.advance({ minutes: 2 });
  await page.reload();
  await page.getByTestId('input-keyboard-1').waitFor();
  await page.keyboard.type('123456');
  await expect(page.getByText('Julia Ferreyra')).toBeVisible();
});
