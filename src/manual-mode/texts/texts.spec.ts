import { TestBed } from '@angular/core/testing';
import { isRichTextNode } from '@/canvas/document/node-kinds';
import { PX } from '@/core/geometry/units';
import { assertDefined } from '@/core/util/assertions';
import { attributeValues } from '@/products/testing/catalogue-fixture';
import { FontMetadataStore } from '@/resources/fonts/font-metadata-store';
import { sampleFont } from '@/resources/testing/sample-font';
import { DialogResult } from '@/ui/dialogs/dialog-result';
import { PortalService } from '@/ui/portal/portal-service';
import { newDocument, textNode } from '../testing/documents';
import { poster } from '../testing/hand-made-products';
import { openDocument } from '../testing/open-document';
import { ManualModeDefaultTextSettingsService } from './default-text-settings';
import { MissingFontsDialog } from './missing-fonts-dialog';
import { ManualModeRichTextNormalizerService } from './rich-text-normalizer-service';
import { UnsupportedFontStylesDialog } from './unsupported-font-styles-dialog';

const font = (id: string, boldEnabled: boolean) =>
  sampleFont(id, { boldEnabled, italicEnabled: false, preferredLineHeight: '1.3' });
const plain = font('plain', false);
const rich = font('rich', true);

function open(contents: Record<string, string> = {}) {
  const openDialog = vi.fn();
  const nodes = Object.entries(contents).map(([id, content]) => {
    const node = textNode(id, '');
    return { ...node, custom: { ...node.custom, content } };
  });
  const { nodes: map, app } = newDocument(poster, [nodes]);
  openDocument(newDocument(poster, [nodes]), [
    { provide: PortalService, useValue: { openDialog } },
  ]);
  TestBed.inject(FontMetadataStore).update({
    fonts: [plain, rich],
    defaultFont: plain,
    loading: false,
  });
  const settings = TestBed.inject(
    ManualModeDefaultTextSettingsService,
  ).getDefaultTextSettingsWithFallback(undefined, undefined, plain);
  const service = TestBed.inject(ManualModeRichTextNormalizerService);
  return { openDialog, service, settings, document: { nodes: map, app } };
}

const normalize = (content: string, addons: readonly string[] = []) => {
  const { service, settings } = open();
  const option = { productKey: 'relief', type: 'RaisedPrint', minFontSize: 12, maxFontSize: 48 };
  const node = textNode('text', '');
  const normalized = service.normalizedRichTextNode(
    { ...node, custom: { ...node.custom, content, addons } },
    {
      product: { addOns: [{ type: 'RaisedPrintAddOn', options: [option] }] },
      fonts: [plain, rich],
      settings,
    },
  );
  return normalized.custom.content;
};

const FINE = 'font-family: plain; font-size: 20px; line-height: 1.3';
const run = (style: string, text = 'a') =>
  `<p style="${FINE}"><span style="line-height: 1.3; ${style}">${text}</span></p>`;

describe('a text from elsewhere', () => {
  it.each([
    ['a paragraph without a size', '<p>a</p>', /<p [^>]*font-size: 16px/],
    ['a paragraph without a font', '<p>a</p>', /<p [^>]*font-family: plain/],
    ['letters too large', run('font-size: 700px'), /<span [^>]*font-size: 600px/],
    ['letters too small', run('font-size: 4pt'), /<span [^>]*font-size: 8px/],
    ['a font that is gone', run('font-family: gone'), /<span [^>]*font-family: plain/],
    ['bold where there is none', run('font-family: plain', '<b>a</b>'), /^(?!.*<strong>)/],
    ['bold where there is some', run('font-family: rich; font-size: 1px', '<b>a</b>'), /<strong>/],
    ['bold in the font of its paragraph', run('', '<b>a</b>'), /^(?!.*<strong>)/],
    ['a colour of a theme', run('font-size: 1px; color: var(--ink)'), /^(?!.*var)/],
    ['a colour by its name', run('font-size: 1px; color: red'), /color: (#ff0000|rgb\(255, 0, 0)/],
    [
      'a line height unlike that of its paragraph',
      `<p style="${FINE.replace('1.3', '2')}"><span style="font-family: rich">a</span></p>`,
      /<span [^>]*line-height: 1.3/,
    ],
    ['any other colour', run('font-size: 1px; color: rgb(255, 0, 10)'), /color: (#ff000a|rgb)/],
  ])('%s', (_, content, expected) => {
    expect(normalize(content)).toMatch(expected);
  });

  it('printed raised keeps to the sizes of that', () => {
    expect(normalize(run('font-size: 60px'), ['RaisedPrintAddOn'])).toContain('font-size: 48px');
  });

  it.each([
    ['a colour', run('color: rgb(255, 0, 0)')],
    [
      'the line height of its paragraph',
      `<p style="${FINE}"><span style="color: #ffffff">a</span></p>`,
    ],
  ])('stays as it is when only %s is written otherwise', (_, content) => {
    expect(normalize(content)).toBe(content);
  });
});

describe('a project with texts that cannot stay', () => {
  const contents = {
    fine: run(''),
    gone: run('font-family: gone'),
    large: run('font-size: 900px'),
  };

  it('lets the customer choose another font and tells which texts change', async () => {
    const { service, settings, document, openDialog } = open(contents);
    openDialog.mockResolvedValueOnce(rich).mockResolvedValueOnce(DialogResult.Confirm);
    const choice = await service.promptRichTextNormalization(document, undefined, settings);
    expect(choice).toEqual({
      continueNormalization: true,
      replaceMissingFontsWith: rich,
      missingFonts: ['gone'],
      textFeatureFontMissing: false,
    });
    expect(openDialog.mock.calls).toEqual([
      [
        MissingFontsDialog,
        expect.objectContaining({ missingFonts: ['gone'], defaultFontFamilyId: 'plain' }),
      ],
      [
        UnsupportedFontStylesDialog,
        expect.objectContaining({
          nodesWithPage: [
            {
              node: expect.objectContaining({ id: 'large' }),
              page: expect.objectContaining({ id: 'page-0' }),
            },
          ],
        }),
      ],
    ]);
  });

  it.each([
    ['lv-PermanentMarker', 'Permanent Marker'],
    ['Arial', 'Arial'],
  ])('is asked about a missing %s by its name', (id, name) => {
    open();
    const dialog = TestBed.createComponent(MissingFontsDialog);
    dialog.componentInstance.overlayInputData = {
      missingFonts: [id],
      fontsMetadata: [plain],
      defaultFontFamilyId: plain.id,
    };
    dialog.detectChanges();
    const element = dialog.nativeElement as HTMLElement;
    expect(element.querySelector('strong')?.textContent).toBe(name);
  });

  it('is left alone when the customer cancels', async () => {
    const { service, settings, document, openDialog } = open(contents);
    const choice = await service.promptRichTextNormalization(document, undefined, settings);
    expect(choice.continueNormalization).toBe(false);
    expect(openDialog).toHaveBeenCalledOnce();
  });

  it('names its pages as the designer does', async () => {
    const { service, settings, document, openDialog } = open({ large: contents.large });
    const { nodes, app } = document;
    const calendarium = { startDate: '2027-01-01', holidays: [], personalDays: [] };
    const featureData = { ...app.metadata.featureData, calendarium };
    await service.promptRichTextNormalization(
      { nodes, app: { ...app, metadata: { ...app.metadata, featureData } } },
      { ...poster, attributeValues: attributeValues({ pageLabelsGenerator: 'calendar' }) },
      settings,
    );
    const dialog = TestBed.createComponent(UnsupportedFontStylesDialog);
    dialog.componentInstance.overlayInputData = openDialog.mock.lastCall?.[1];
    dialog.detectChanges();
    const element = dialog.nativeElement as HTMLElement;
    expect(element.querySelector('strong')?.textContent).toBe('CALENDAR.PRINT_PREVIEW.COVER');
  });

  it('changes only those texts', () => {
    const { service, settings, document } = open(contents);
    const rules = { product: undefined, fonts: [plain, rich], settings };
    const { normalizedState, isChanged } = service.normalizeRichText(document, rules);
    expect(isChanged).toBe(true);
    expect(normalizedState.nodes.get('fine')).toBe(document.nodes.get('fine'));
    const gone = normalizedState.nodes.get('gone');
    assertDefined(gone);
    expect(isRichTextNode(gone) && gone.custom.content).toContain('plain');
    expect(service.normalizeRichText(normalizedState, rules).isChanged).toBe(false);
  });
});

it('new texts take what the project leaves open from its product and the fonts', () => {
  open();
  const service = TestBed.inject(ManualModeDefaultTextSettingsService);
  const sizeOf = (value?: string) =>
    service.getDefaultFontSize({
      key: 'poster',
      attributeValues: value === undefined ? [] : [{ key: 'defaultFontSize', value }],
    });
  expect(['24', '18px', 'large', undefined].map(sizeOf)).toEqual([24, 18, 16, 16]);
  const feature = { bold: true, fontSize: PX(30), textColor: undefined };
  expect(service.getDefaultTextSettingsWithFallback(feature, undefined, rich)).toEqual({
    fontFamily: 'rich',
    fontSize: 30,
    textColor: '#000000',
    textAlign: 'left',
    bold: true,
    italic: false,
    underline: false,
  });
});
