import { PX } from '@/core/geometry/units';
import { sampleFont } from '@/resources/testing/sample-font';
import type { DefaultTextSettings } from '../default-text-settings';
import { type LookChange, restyle, restyleWholeText } from './restyle';
import { createRichTextEditor, loadRichText, richTextOf } from './rich-text-editor';
import { selectedLook } from './selected-style';

const font = (id: string, hasStyles: boolean) =>
  sampleFont(id, {
    boldEnabled: hasStyles,
    italicEnabled: hasStyles,
    preferredLineHeight: '1.7',
  });
const fonts = [font('full', true), font('thin', false)];
const settings: DefaultTextSettings = {
  fontFamily: 'full',
  fontSize: PX(16),
  textColor: '#000000',
  textAlign: 'left',
  bold: false,
  italic: false,
  underline: false,
};

const run = (family: string, text: string) => `<span style="font-family: ${family}">${text}</span>`;
const whole = (html: string, change: LookChange) =>
  restyleWholeText(html, { change, fonts, settings });

it('a font without bold letters takes it from the text', () => {
  const { content, look } = whole(`<p><b>${run('full', 'a')}</b></p>`, { fontFamily: 'thin' });
  expect(content).toContain('line-height: 1.7');
  expect(content).not.toContain('<strong>');
  expect(look).toMatchObject({ fontFamily: 'thin', bold: false });
});

it('only letters that can be bold become so', () => {
  const { content } = whole(`<p>${run('full', 'a')}${run('thin', 'b')}</p>`, { bold: true });
  const { body } = new DOMParser().parseFromString(content, 'text/html');
  expect([...body.querySelectorAll('strong')].map((bold) => bold.textContent)).toEqual(['a']);
});

it('leaves the text alone when there is no such font', () => {
  const { content } = whole(`<p>${run('full', 'a')}</p>`, {});
  expect(whole(content, { fontFamily: 'gone' }).content).toBe(content);
});

it('an empty text keeps its new look for what will be written', () => {
  const coloured = whole('<p></p>', { textColor: '#ff0000' }).content;
  const { content } = whole(coloured, { fontFamily: 'thin' });
  expect(whole(content, {}).look).toMatchObject({ textColor: '#ff0000', fontFamily: 'thin' });
  expect(whole(content, { italic: true }).look.italic).toBe(true);
});

it('what is typed into an empty text stays bold in another font and colour', () => {
  const editor = createRichTextEditor();
  onTestFinished(() => editor.destroy());
  restyle(editor, { bold: true }, fonts);
  restyle(editor, { fontFamily: 'full', textColor: '#ff0000' }, fonts);
  expect(selectedLook(editor, settings)).toMatchObject({ bold: true, fontFamily: 'full' });
});

it('what is typed next stays bold when its paragraph is aligned anew', () => {
  const editor = createRichTextEditor();
  onTestFinished(() => editor.destroy());
  loadRichText(editor, `<p>${run('full', 'a')}</p>`);
  editor.commands.setTextSelection(2);
  restyle(editor, { bold: true }, fonts);
  restyle(editor, { textAlign: 'center' }, fonts);
  expect(selectedLook(editor, settings)).toMatchObject({ bold: true, textAlign: 'center' });
  expect(richTextOf(editor)).not.toContain('<strong>');
});
