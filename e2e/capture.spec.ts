import { readFile } from 'node:fs/promises';
import { join } from 'node:path';
import type { Page } from '@playwright/test';
import { test as base, expect } from './fixtures';

/** The picture that the browser's fake camera shows all the time: an identity card with its barcode. */
const idCard = join(import.meta.dirname, 'idCard.mjpeg');
/** A portrait from the demo pictures of the face detection package. */
const portrait = join(import.meta.dirname, '../node_modules/@vladmandic/face-api/demo/sample1.jpg');

const test = base.extend({
  launchOptions: [
    async ({ launchOptions }, use) => {
      const camera = [
        '--use-fake-ui-for-media-stream',
        '--use-fake-device-for-media-stream',
        `--use-file-for-fake-video-capture=${idCard}`,
      ];
      await use({ ...launchOptions, args: [...(launchOptions.args ?? []), ...camera] });
    },
    { scope: 'worker' },
  ],
});

const open = async (page: Page, name: string) => {
  await page.goto('/?gallery=kit');
  await page.getByTestId(`page-${name}`).click();
};

test('crops the photo of a document to the frame on the screen', async ({ page }) => {
  await open(page, 'Document');
  await page.waitForFunction(() => (document.querySelector('video')?.readyState ?? 0) > 2);
  await page.getByRole('button', { name: 'Take photo' }).click();
  const photo = page.getByTestId('photo').locator('img');
  await expect(photo).toBeVisible();
  const [width = 0, height = 0] = await photo.evaluate((image: HTMLImageElement) => [
    image.naturalWidth,
    image.naturalHeight,
  ]);
  const [wholeWidth = 0, wholeHeight = 0] = (await page.getByTestId('result').innerText())
    .split(' × ')
    .map(Number);
  expect(width / wholeWidth).toBeCloseTo(0.7, 1);
  expect(height / wholeHeight).toBeCloseTo(0.45, 1);
});

test('the code on an identity card is read', async ({ page }) => {
  await open(page, 'Scanner');
  await expect(page.getByTestId('result')).toContainText('MUESTRA@ANA LUCIA@F@30123456');
});

test('records a video', async ({ page }) => {
  await open(page, 'Film');
  await expect(page.getByText('The blue house stands by the river')).toBeVisible();
  await expect(page.getByTestId('result')).toContainText('blob:');
});

/** Opens a page of the kit without a camera, so that it offers to choose a photo instead. */
async function openWithoutCamera(page: Page, name: string) {
  await page.addInitScript(() => {
    navigator.mediaDevices.getUserMedia = () => Promise.reject(new DOMException('', 'NotFoundError'));
  });
  await open(page, name);
}

async function chooseFile(page: Page, mimeType: string, buffer: Buffer) {
  const chooser = page.waitForEvent('filechooser');
  await page.getByTestId('btn-camera-pick').click();
  await (await chooser).setFiles({ name: 'photo', mimeType, buffer });
}

async function choosePhoto(page: Page, name: string, photo: string) {
  await openWithoutCamera(page, name);
  await chooseFile(page, 'image/jpeg', await readFile(photo));
}

test('without a camera the user chooses a photo', async ({ page }) => {
  await choosePhoto(page, 'Scanner', idCard);
  await expect(page.getByTestId('result')).toContainText('MUESTRA@ANA LUCIA');
});

test('detects a face, the direction in which it looks and how much it smiles', async ({ page }) => {
  await choosePhoto(page, 'Face', portrait);
  // Without a graphics card, the detection alone takes ten seconds on a fast machine.
  await expect(page.getByText(/^-?\d+° \d+\s%$/)).toBeVisible({ timeout: 90_000 });
});

test("refuses a file that isn't a picture, and scales down a huge photo", async ({ page }) => {
  await openWithoutCamera(page, 'Document');
  await chooseFile(page, 'application/octet-stream', Buffer.from('photo'));
  await expect(page.getByText("We couldn't open this file")).toBeVisible();
  const drawing = '<svg xmlns="http://www.w3.org/2000/svg" width="8000" height="6000"/>';
  await chooseFile(page, 'image/svg+xml', Buffer.from(drawing));
  await page.getByRole('button', { name: 'Take photo' }).click();
  await expect(page.getByTestId('result')).toHaveText('4082 × 3062');
});
