import { composeNodeNormalizers, fillLineHeights } from './rich-text-normalizers';
import { isRichTextEmpty, parseRichText, richTextToHtml } from './rich-text-schema';
import {
  collectFontsAndSizes,
  fontFamilyOfMark,
  fontSizeOfMark,
  plainTextOf,
} from './rich-text-tree';

const HTML = `
  <p style="text-align: center; font-size: 30px"><span style="font-family: 'lv-Great Vibes'; color: #aa0000"><strong>By  the </strong>sea </span></p>
  <p style="line-height: 1.5"></p>
`;

describe('a rich text', () => {
  it('keeps all blanks of its paragraphs and none between them', () => {
    const text = parseRichText(HTML);
    expect(plainTextOf(text)).toBe('By  the sea \n');
    expect(text.content?.map(({ attrs }) => attrs?.lineHeight)).toEqual(['', '1.5']);
    const html = richTextToHtml(text);
    expect(richTextToHtml(parseRichText(html))).toBe(html);
    expect([...collectFontsAndSizes(parseRichText(html)).fontFamilies]).toEqual(['lv-Great Vibes']);
  });

  it('loses what could do harm', () => {
    const html = richTextToHtml(
      parseRichText('<p onclick="run()">a<img src="x" onerror="run()"></p>'),
    );
    expect(html).toContain('>a</p>');
    expect(html).not.toMatch(/run|img/);
  });

  it.each([
    ['', true],
    ['<p></p>\n<p> </p>', true],
    ['<p></p><p><span style="color: red">.</span></p>', false],
  ])('%j is empty: %s', (html, isEmpty) => {
    expect(isRichTextEmpty(html)).toBe(isEmpty);
  });

  it('tells its fonts and sizes', () => {
    const { fontFamilies, fontSizes } = collectFontsAndSizes(parseRichText(HTML));
    expect([...fontFamilies]).toEqual(['lv-Great Vibes']);
    expect([...fontSizes]).toEqual([30]);
    expect(fontFamilyOfMark({ attrs: { fontFamily: '' } })).toBeUndefined();
    const sizeOf = (fontSize: string) => fontSizeOfMark({ attrs: { fontSize } });
    expect(['12.5px', '12pt', '2em', 'px'].map(sizeOf)).toEqual([12, 12, undefined, undefined]);
  });

  it('gets the line height of each font that lacks one', () => {
    const normalize = composeNodeNormalizers(
      fillLineHeights([{ id: 'lv-Roboto', preferredLineHeight: '1.17' }]),
    );
    const lineHeightOf = (style: string) =>
      normalize(parseRichText(`<p style="${style}"></p>`)).content?.[0]?.attrs?.lineHeight;
    expect(lineHeightOf('font-family: lv-Roboto')).toBe('1.17');
    expect(lineHeightOf('font-family: lv-Roboto; line-height: normal')).toBe('1.17');
    expect(lineHeightOf('font-family: lv-Roboto; line-height: 1.5')).toBe('1.5');
    expect(lineHeightOf('font-family: Gone')).toBe('1.2');
    const html = '<p style="font-family: lv-Roboto"><span style="color: #ff0000">a</span></p>';
    expect(richTextToHtml(normalize(parseRichText(html))).match(/1\.17/g)).toHaveLength(2);
    const run = normalize(parseRichText('<p><span style="font-family: lv-Roboto">a</span>b</p>'));
    expect(richTextToHtml(run)).toMatch(/<span style="[^"]*line-height: 1.17[^"]*">a<\/span>b/);
  });

  it('loses the nodes that a step drops', () => {
    const withoutBold = composeNodeNormalizers(
      (node) => (node.marks?.some(({ type }) => type === 'bold') ? undefined : node),
      (node) => ({ ...node, ...(node.text && { text: node.text.toUpperCase() }) }),
    );
    expect(plainTextOf(withoutBold(parseRichText('<p><b>a</b>b</p>')))).toBe('B');
  });
});
