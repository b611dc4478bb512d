import { provideHttpClient } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import type { Editor } from '@tiptap/core';
import { cdp, page, userEvent } from 'vitest/browser';
import { get2dContext } from '@/core/dom/canvas';
import { loadImageElement } from '@/core/dom/images';
import { MM, PX } from '@/core/geometry/units';
import { assertDefined } from '@/core/util/assertions';
import { FontLoadingService } from '@/resources/fonts/font-loading-service';
import { type DefaultTextSettings, defaultRichTextHtml } from '../default-text-settings';
import { parseRichText } from '../document/rich-text-schema';
import { plainTextOf } from '../document/rich-text-tree';
import { RichTextRenderer } from '../pictures/rich-text-renderer';
import { createRichTextEditor, loadRichText, richTextOf } from './rich-text-editor';
import { selectedColor, selectedFontFamily, selectedFontSize } from './selected-style';
import { setFontSize } from './set-font-size';

const settings: DefaultTextSettings = {
  fontFamily: 'lv-Lora',
  fontSize: PX(24),
  textColor: '#aa0000',
  textAlign: 'center',
  bold: true,
  italic: false,
  underline: false,
};

function open(
  html?: string,
  look?: DefaultTextSettings,
  isOfferedFont?: (fontFamily: string) => boolean,
): Editor {
  const element = document.createElement('div');
  document.body.append(element);
  const editor = createRichTextEditor(look, element, isOfferedFont);
  editor.setEditable(true);
  if (html !== undefined) loadRichText(editor, html);
  onTestFinished(() => {
    editor.destroy();
    element.remove();
  });
  return editor;
}

const type = ({ view }: Editor, text: string) => {
  const marks = view.state.storedMarks ?? view.state.selection.$from.marks();
  view.dispatch(view.state.tr.replaceSelectionWith(view.state.schema.text(text, marks), false));
};

it('a new text begins in the look of the settings', async () => {
  const editor = open(undefined, settings);
  expect(richTextOf(editor)).toBe(defaultRichTextHtml(settings));
  editor.commands.focus();
  await expect.poll(() => editor.isActive('bold')).toBe(true);
  await userEvent.click(editor.view.dom);
  type(editor, 'Hallo');
  expect(richTextOf(editor)).toMatch(/^<p [^>]*font-family: lv-Lora[^>]*><strong>Hallo<\/strong>/);
});

it('a text that is there keeps its own look', () => {
  const html = richTextOf(open('<p style="font-size: 30px">  a  <b>b</b></p>'));
  const editor = open(html, settings);
  expect(richTextOf(editor)).toBe(html);
  expect(html).toMatch(/font-size: 30px[^>]*> {2}a {2}<strong>b/);
});

/** As phones write what was swiped, dictated or suggested. */
async function compose(text: string): Promise<void> {
  const input = cdp() as { send(method: string, parameters: object): Promise<unknown> };
  const cursor = { selectionStart: text.length, selectionEnd: text.length };
  await input.send('Input.imeSetComposition', { text, ...cursor });
  await input.send('Input.insertText', { text });
}

it.each([
  ['in place of a word', 'Es war gut', 8, 'sehr gut', 'Es war sehr gut'],
  ['behind a large initial', '<span style="font-size: 60px">S</span>omer', 1, 'Sommer', 'Sommer'],
])('writes composed letters once %s', async (_where, html, from, word, expected) => {
  const editor = open(`<p>${html}</p>`);
  editor.view.focus();
  editor.commands.setTextSelection({ from, to: editor.state.doc.content.size });
  await compose(word);
  await expect.poll(() => editor.getText()).toBe(expected);
});

it('takes back what was typed, but not the text that was there', async () => {
  const editor = open('<p>a</p>');
  editor.view.focus();
  editor.commands.setTextSelection(2);
  await userEvent.keyboard('b');
  expect(editor.getText()).toBe('ab');
  await userEvent.keyboard('{Control>}zz{/Control}');
  expect(editor.getText()).toBe('a');
});

it('begins a paragraph with each line break, whichever key makes it', async () => {
  const editor = open('<p>a</p>');
  editor.view.focus();
  editor.commands.setTextSelection(2);
  await userEvent.keyboard('{Enter}b{Shift>}{Enter}{/Shift}c');
  expect(editor.getText({ blockSeparator: '|' })).toBe('a|b|c');
});

it('larger letters raise their paragraph, and no others', () => {
  const editor = open('<p style="font-size: 16px">ab cd</p><p style="font-size: 16px">e</p>');
  editor.commands.setTextSelection({ from: 1, to: 3 });
  setFontSize(editor, PX(40));
  expect(richTextOf(editor).match(/font-size: \d+/g)).toEqual(
    [40, 40, 16, 16].map((size) => `font-size: ${size}`),
  );
  editor.commands.setTextSelection({ from: 1, to: 6 });
  setFontSize(editor, PX(10));
  expect(richTextOf(editor).match(/font-size: \d+/g)).toEqual(
    [10, 10, 16].map((size) => `font-size: ${size}`),
  );
});

it('tells the size of what is typed next, and the one that most of a selection has', () => {
  const run = (size: number, text: string) => `<span style="font-size: ${size}px">${text}</span>`;
  const editor = open(`<p>${run(16, 'a')}<b>${run(16, 'b')}</b>${run(24, 'c')}</p>`);
  editor.commands.setTextSelection({ from: 1, to: 4 });
  expect(selectedFontSize(editor)).toBe(16);
  editor.commands.setTextSelection(2);
  setFontSize(editor, PX(20));
  expect(selectedFontSize(editor)).toBe(20);
  expect(richTextOf(editor)).not.toContain('20px');
});

describe('a pasted text', () => {
  const pasteInto = (html: string) => {
    const editor = open(
      '<p><b><span style="font-size: 24px; color: #ff0000; font-family: lv-Lora">ab</span></b></p>',
    );
    editor.commands.setTextSelection(2);
    editor.view.pasteHTML(html);
    return editor;
  };

  it('looks like the text around it', () => {
    const editor = pasteInto('x');
    expect(richTextOf(editor)).toContain('<strong>x</strong>');
    editor.commands.setTextSelection({ from: 2, to: 3 });
    expect([selectedFontSize(editor), selectedColor(editor), selectedFontFamily(editor)]).toEqual([
      24,
      '#ff0000',
      'lv-Lora',
    ]);
  });

  it('never brings along a font that is not offered', () => {
    const isOffered = (fontFamily: string) => fontFamily === 'lv-Lora';
    const editor = open('<p style="font-family: lv-Lora">ab</p>', undefined, isOffered);
    editor.commands.setTextSelection(2);
    editor.view.pasteHTML('<span style="font: 12px Calibri">x</span>');
    editor.commands.setTextSelection({ from: 2, to: 3 });
    expect([selectedFontFamily(editor), selectedFontSize(editor)]).toEqual(['lv-Lora', 12]);
  });

  it('has lines as high as its letters, and aligned like those around it', () => {
    const look = 'font-size: 12px; text-align: right; line-height: 1.5';
    const editor = open(`<p style="${look}">a</p>`, settings);
    editor.commands.setTextSelection(2);
    editor.view.pasteText('b\nc\n\nd');
    const lines = parseRichText(richTextOf(editor)).content ?? [];
    const looks = lines.map(({ attrs }) => [attrs?.fontSize, attrs?.textAlign, attrs?.lineHeight]);
    expect(looks).toEqual(Array(4).fill(['12px', 'right', '1.5']));
  });

  it('keeps what it brings along', () => {
    const editor = pasteInto('<i>x</i><span style="font-size: 12pt">y</span>');
    editor.commands.setTextSelection({ from: 2, to: 3 });
    expect([editor.isActive('italic'), editor.isActive('bold')]).toEqual([true, false]);
    editor.commands.setTextSelection({ from: 3, to: 4 });
    expect([selectedFontSize(editor), selectedColor(editor)]).toEqual([12, '#ff0000']);
  });

  it.each([
    {
      what: 'a poem whose verses lie apart',
      html: '<p>Der Fjord<br>liegt <b>still</b>,</p>\n<p>die Nacht</p>',
      text: 'Der Fjord\nliegt still,\n\ndie Nacht',
      lines: ['Der Fjord', 'liegt still,', '', 'die Nacht'],
    },
    {
      what: 'a letter whose paragraphs do not',
      html: '<p>Liebe Oma,</p><p><br></p><p>bis bald!</p><p>Mara</p>',
      text: 'Liebe Oma,\r\n\r\nbis bald!\r\nMara\r\n',
      lines: ['Liebe Oma,', '', 'bis bald!', 'Mara'],
    },
    {
      what: 'a mail',
      html: '<div>Hallo</div><div><br></div><div style="white-space: pre-wrap">a  b\nc</div>',
      lines: ['Hallo', '', 'a\u00A0 b', 'c'],
    },
    {
      what: 'a table',
      html: '<table>\n<tr><td>Anna</td><td>Linz</td></tr><tr><td>Ben</td><td>Graz</td></tr></table>',
      text: 'Anna\tLinz\nBen\tGraz',
      lines: ['Anna\u2003Linz', 'Ben\u2003Graz'],
    },
    {
      what: 'a recipe',
      html: '<ol start="3">\n<li> <b>Rühren</b></li>\n<li><p>Backen</p></li></ol><ul><li>Zimt</li></ul>',
      text: '3. Rühren\n4. Backen\nZimt',
      lines: ['3. Rühren', '4. Backen', 'Zimt'],
    },
    { what: 'a slide', text: 'Sommer\vam See', lines: ['Sommer', 'am See'] },
    { what: 'plain text', text: 'a\r\n\r\nb', lines: ['a', '', 'b'] },
  ])('keeps the lines of $what', ({ html, text, lines }) => {
    const editor = open('<p></p>');
    const clipboardData = new DataTransfer();
    if (html) clipboardData.setData('text/html', html);
    if (text) clipboardData.setData('text/plain', text);
    editor.view.dom.dispatchEvent(new ClipboardEvent('paste', { clipboardData }));
    const paragraphs = parseRichText(richTextOf(editor));
    expect(plainTextOf(paragraphs).split('\n')).toEqual(lines);
  });
});

it('can be changed without being shown', () => {
  const editor = createRichTextEditor();
  loadRichText(editor, '<p>a</p>');
  editor.chain().selectAll().setColor('#00ff00').run();
  expect(richTextOf(editor)).toMatch(/color: (#00ff00|rgb\(0, 255, 0\))/);
  editor.destroy();
});

it('is printed pixel for pixel as the editor shows it', async () => {
  TestBed.configureTestingModule({ providers: [provideHttpClient()] });
  const fonts = TestBed.inject(FontLoadingService);
  fonts.registerShippedFamilies();
  await fonts.load({ families: ['lv-Lora'] });
  const paragraph = (text: string) =>
    `<p style="font: 17px/1.3 lv-Lora; text-align: justify">${text}</p>`;
  const content =
    paragraph('Ein langer  Text über <b>Affen</b> und <i>Waffeln</i>, der in vielen Zeilen steht') +
    paragraph('') +
    paragraph('Ende');
  const element = open(content).view.dom.parentElement;
  assertDefined(element);
  element.style.cssText =
    'position: fixed; top: 0; left: 0; width: 180px; height: 180px; background: white';
  const screen = await page.screenshot({ element, save: false });
  const shown = await loadImageElement(`data:image/png;base64,${screen}`);

  const room = { top: MM(0), right: MM(0), bottom: MM(0), left: MM(0) };
  const layout = { content, width: MM(60), height: MM(60), room };
  const printed = await TestBed.inject(RichTextRenderer).render(layout, 3);
  const context = get2dContext(printed);
  context.globalCompositeOperation = 'destination-over';
  context.fillStyle = 'white';
  context.fillRect(0, 0, 180, 180);
  context.globalCompositeOperation = 'difference';
  context.drawImage(shown, 0, 0, 180, 180);
  const { data } = context.getImageData(0, 0, 180, 180);
  expect(Math.max(...data.filter((_, index) => index % 4 < 3))).toBeLessThan(5);
});
