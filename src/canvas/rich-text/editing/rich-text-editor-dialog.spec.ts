import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideTranslateService, TranslateService } from '@ngx-translate/core';
import { page, userEvent } from 'vitest/browser';
import { DeviceBackService } from '@/core/dom/device-back';
import { MM, PX } from '@/core/geometry/units';
import { AnalyticsService } from '@/core/platform-services/analytics-service';
import { assertDefined } from '@/core/util/assertions';
import { PredefinedColors } from '@/products/designs/predefined-colors';
import { sampleFont } from '@/resources/testing/sample-font';
import { MatchMediaService } from '@/ui/display/match-media';
import { Portal } from '@/ui/portal/portal';
import { PortalService } from '@/ui/portal/portal-service';
import { accessibilityFaultsIn } from '@/ui/testing/accessibility-faults';
import { colorsIn, normalizeColorToHex, parseRichText } from '../document/rich-text';
import { RichTextSettings } from './rich-text-settings';
import { RichTextEditorDialog, type RichTextDialogResult } from './rich-text-editor-dialog';

const serif = sampleFont('serif', {
  name: 'Serif',
  italicEnabled: false,
  preferredLineHeight: '1.3',
});
const sans = { ...serif, id: 'sans-serif', name: 'Sans', raisedPrintEnabled: true };
const settings = {
  fontFamily: 'serif',
  fontSize: PX(16),
  textColor: '#000000',
  textAlign: 'left',
  bold: false,
  italic: false,
  underline: false,
} as const;

const range = {
  fonts: [serif, sans],
  minFontSize: 8,
  maxFontSize: 100,
  isRaisedPrint: false,
  canBeRaisedPrint: false,
  customColors: [],
};

const run = (size: number, text: string) => `<span style="font-size: ${size}px">${text}</span>`;
const CONTENT = `<p style="font-family: serif">${run(20, 'Sommer')}${run(30, ' am See')}</p>`;

const confirm = 'MANUAL_MODE.TEXT.EDIT_DIALOG.CONFIRM';
const press = (name: string) => page.getByRole('button', { name, exact: true }).click();
const sizeField = () => page.getByRole('spinbutton');

function provide(isTouch: boolean): void {
  const matchMedia = () => ({ matches: isTouch, addEventListener: () => undefined });
  TestBed.configureTestingModule({
    providers: [
      provideTranslateService({ lang: 'de' }),
      { provide: AnalyticsService, useValue: { trackAndLogEvent: () => undefined } },
      { provide: MatchMediaService, useValue: { matchMedia } },
      { provide: PredefinedColors, useValue: { colors: signal(['#aa0000']), load: vi.fn() } },
    ],
  });
  // As in every language, what a button shows is part of its name.
  const letters = ['BOLD', 'ITALIC', 'UNDERLINE'].map((name) => `MANUAL_MODE.TEXT.${name}`);
  const texts = Object.fromEntries(letters.map((key) => [`${key}_LETTER`, key]));
  TestBed.inject(TranslateService).setTranslation('de', texts);
}

/** Answers what the dialog is closed with. */
async function open({ isTouch = false, isRaisedPrint = false, content = CONTENT, look = {} } = {}) {
  provide(isTouch);
  const portal = TestBed.createComponent(Portal);
  await portal.whenStable();
  const closed = vi.fn();
  void TestBed.inject(PortalService)
    .openDialog(RichTextEditorDialog, {
      content,
      box: { width: MM(120), height: MM(40), isCentered: false },
      settings: { ...settings, ...look },
      range: { ...range, isRaisedPrint },
    })
    .then(closed);
  await expect.poll(() => document.activeElement?.className).toContain('lv-rich-text-editor');
  return closed;
}

const closedWith = async (closed: ReturnType<typeof vi.fn>) => {
  await expect.poll(() => closed.mock.calls).toHaveLength(1);
  return closed.mock.calls[0]?.[0] as RichTextDialogResult | undefined;
};
const sizesIn = (result: RichTextDialogResult | undefined) =>
  result?.content.match(/(?<=<span[^>]*font-size: )\d+/g)?.map(Number);

it('answers with the very same text when all is as it was', async () => {
  const closed = await open();
  await press('MANUAL_MODE.TEXT.UNDERLINE');
  await press('MANUAL_MODE.TEXT.UNDERLINE');
  await press(confirm);
  expect(await closedWith(closed)).toEqual({ content: CONTENT });
});

it('changes the whole text first, then what is selected', async () => {
  const closed = await open();
  await press('MANUAL_MODE.TEXT.BOLD');
  await userEvent.keyboard('{End}!');
  await page.getByRole('checkbox').click();
  await press(confirm);
  const result = await closedWith(closed);
  expect(result?.content).toMatch(/<strong>.*Sommer.*!.*<\/strong>/);
  expect(result?.newDefaultSettings).toMatchObject({ bold: true, fontFamily: 'serif' });
});

it('goes on with the text when customers press beside it', async () => {
  const closed = await open();
  await userEvent.keyboard('{End}');
  const field = document.querySelector('lv-rich-text-editor');
  assertDefined(field);
  await userEvent.click(field, { position: { x: 100, y: field.clientHeight - 10 } });
  await userEvent.keyboard('!');
  await press(confirm);
  expect((await closedWith(closed))?.content).toContain('am See!');
});

it('begins a text in the usual look as far as its font has such letters', async () => {
  const content = '<p style="font-family: serif"></p>';
  const closed = await open({ content, look: { bold: true, italic: true } });
  await userEvent.keyboard('Hallo');
  await press(confirm);
  const { body } = new DOMParser().parseFromString(
    (await closedWith(closed))?.content ?? '',
    'text/html',
  );
  expect([body.querySelector('strong')?.textContent, body.querySelector('em')]).toEqual([
    'Hallo',
    null,
  ]);
});

it.each(['', '{Control>}a{/Control}', '{Control>}a{/Control}{Backspace}'])(
  'what is typed in place of a whole text looks as that did: %s',
  async (before) => {
    const look = 'font-family: sans-serif; text-align: center';
    const line = `<p style="${look}"><strong><span style="color: #aa0000; font-size: 80px">2026</span></strong></p>`;
    const closed = await open({ content: line + line });
    if (before) await userEvent.keyboard(`!${before}`);
    await userEvent.keyboard('Fjorde');
    await press(confirm);
    const content = (await closedWith(closed))?.content ?? '';
    expect(parseRichText(content).content).toHaveLength(1);
    expect(content).toMatch(/<p [^>]*sans-serif[^>]*>.*<strong>.*Fjorde/);
    expect(content).toMatch(/text-align: center/);
    expect(sizesIn({ content })).toEqual([80]);
    expect([...colorsIn(parseRichText(content))].map(normalizeColorToHex)).toContain('#aa0000');
  },
);

it('letters keep their sizes when the field is only visited', async () => {
  const closed = await open();
  await sizeField().click();
  await press(confirm);
  expect(await closedWith(closed)).toEqual({ content: CONTENT });
});

it('takes a size that is too large for the largest one, and lets the customer write on', async () => {
  const closed = await open();
  await sizeField().fill('500');
  await userEvent.keyboard('{Enter}');
  expect(document.activeElement?.className).toContain('lv-rich-text-editor');
  await press(confirm);
  expect(sizesIn(await closedWith(closed))).toEqual([100]);
});

it('the key that ends a typed size leaves the selected word alone', async () => {
  const closed = await open();
  await page.getByText('Sommer').dblClick();
  await sizeField().fill('40');
  await userEvent.keyboard('{Enter}');
  await press(confirm);
  expect(sizesIn(await closedWith(closed))).toEqual([40, 30]);
});

it('offers no font that a raised text cannot have', async () => {
  const closed = await open({ isRaisedPrint: true });
  await page.getByRole('button', { name: /Serif$/ }).click();
  await page.getByRole('option', { name: 'Serif' }).click({ force: true });
  await page.getByRole('option', { name: 'Sans' }).click();
  await press(confirm);
  expect((await closedWith(closed))?.content).toContain('sans-serif');
});

it('going back on a phone keeps what was written, for it closes the keyboard, too', async () => {
  const closed = await open({ isTouch: true });
  await userEvent.keyboard('!');
  TestBed.inject(DeviceBackService).send();
  expect((await closedWith(closed))?.content).toContain('!');
});

it.each([
  { answer: 'NO', isKept: false },
  { answer: 'YES', isKept: true },
])('Escape asks what becomes of a changed text: $answer', async ({ answer, isKept }) => {
  const closed = await open();
  await userEvent.keyboard('!{Escape}');
  await press(`COMMON.APPLY_CHANGES.${answer}`);
  expect((await closedWith(closed))?.content.includes('!') ?? false).toBe(isKept);
});

it('going back on a phone leaves no new text behind when nothing was written', async () => {
  const closed = await open({ isTouch: true, content: '<p></p>' });
  TestBed.inject(DeviceBackService).send();
  expect(await closedWith(closed)).toBeUndefined();
});

it('Escape first closes the colours, and leaves the text open', async () => {
  const closed = await open({ content: '<p></p>' });
  await press('CONTROLS.COLOR');
  const colors = page.getByRole('dialog', { name: 'MANUAL_MODE.TEXT.FONT_COLOR' });
  await expect.element(colors).toBeVisible();
  await userEvent.keyboard('{Escape}');
  await expect.element(colors).not.toBeInTheDocument();
  expect(closed).not.toHaveBeenCalled();
  await userEvent.keyboard('{Escape}');
  expect(await closedWith(closed)).toBeUndefined();
});

it('says on a phone, too, how large letters can be', async () => {
  await open({ isTouch: true, content: `<p>${run(100, 'Sommer')}</p>` });
  await press('CONTROLS.MORE: MANUAL_MODE.TEXT.FONT_SIZE');
  await expect.element(page.getByText('MANUAL_MODE.TEXT.FONT_SIZE_OUT_OF_BOUNDS')).toBeVisible();
});

it('colours that were open for one text are closed for the next', async () => {
  provide(true);
  const controls = TestBed.createComponent(RichTextSettings);
  const show = (inputs: Record<string, unknown>) => {
    for (const [name, value] of Object.entries(inputs)) controls.componentRef.setInput(name, value);
  };
  show({ textId: 'one', touch: true, look: settings, range });
  const colors = page.getByRole('button', { name: 'MANUAL_MODE.TEXT.FONT_COLOR' });
  await colors.click();
  show({ look: { ...settings, bold: true } });
  await expect.element(colors).toHaveAttribute('aria-expanded', 'true');
  show({ textId: 'other' });
  await expect.element(colors).toHaveAttribute('aria-expanded', 'false');
});

it('Escape leaves without a question where nothing was written', async () => {
  const closed = await open({ content: '<p></p>' });
  await press('MANUAL_MODE.TEXT.UNDERLINE');
  await press('MANUAL_MODE.TEXT.ALIGN.center');
  await userEvent.keyboard('{Escape}');
  expect(await closedWith(closed)).toBeUndefined();
});

it('a finger changes all of the text where it has selected nothing, and goes on writing', async () => {
  const closed = await open({ isTouch: true });
  await press('Sans');
  await userEvent.keyboard('!');
  await press(confirm);
  const result = await closedWith(closed);
  expect(result?.content).not.toMatch(/<span[^>]*font-family: serif/);
  expect(result?.content).toContain(' am See!');
});

it('a mouse changes all of the text, too, but not with a new line', async () => {
  const closed = await open({ content: '<p></p>' });
  await userEvent.keyboard('Sommer');
  await sizeField().fill('40');
  await userEvent.keyboard('{Enter}{Enter}');
  await sizeField().fill('20');
  await userEvent.keyboard('{Enter}am See');
  await press(confirm);
  expect(sizesIn(await closedWith(closed))).toEqual([40, 20]);
});

it('what is being written stays in sight when the keyboard of a phone opens', async () => {
  await page.viewport(390, 844);
  onTestFinished(() => page.viewport(1440, 900));
  await open({ isTouch: true, content: CONTENT.repeat(12) });
  const last = page.getByText('am See').last().element();
  const bottomOf = (element: Element | null | undefined) =>
    element?.getBoundingClientRect().bottom ?? NaN;
  await page.viewport(390, 500);
  await expect.poll(() => bottomOf(document.querySelector('lv-dialog-v2'))).toBe(500);
  await expect
    .poll(() => bottomOf(last) - bottomOf(last.closest('lv-rich-text-editor')))
    .toBeLessThanOrEqual(0);
  expect(bottomOf(last.closest('lv-rich-text-editor'))).toBeLessThan(500);
});

it('a wide text is seen whole on a small phone', async () => {
  await page.viewport(360, 740);
  onTestFinished(() => page.viewport(1440, 900));
  await open({ isTouch: true, content: `<p>${run(12, 'Sommer am See')}</p>` });
  const room = document.querySelector('lv-rich-text-editor');
  await expect.poll(() => (room?.scrollWidth ?? NaN) - (room?.clientWidth ?? NaN)).toBe(0);
});

it('white letters are written on a dark background', async () => {
  await open({ content: '<p style="color: #ffffff">a</p>' });
  await expect.element(page.getByRole('switch')).toBeChecked();
});

it.each([false, true])('is accessible, on touch: %s', async (isTouch) => {
  await open({ isTouch });
  expect(await accessibilityFaultsIn(document.body)).toEqual([]);
});
