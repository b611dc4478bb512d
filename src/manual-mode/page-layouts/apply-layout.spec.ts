import type { ManualModeNode } from '@/canvas/document/manual-mode-node';
import { isPhotoNode, isRichTextNode, isSpineTextNode } from '@/canvas/document/node-kinds';
import { pageAndAreaOf, pageChildren, type PageOrHalf } from '@/canvas/document/page-nodes';
import { Degree } from '@/core/geometry/units';
import { assertDefined } from '@/core/util/assertions';
import { CalendarSettingId, DEFAULT_CALENDAR_COLORS } from '@/model/calendar-tables';
import { SPINE_TEXT_ID } from '@/model/project/library';
import type { CalendariumModel } from '@/products/catalogue/page-geometry';
import type { ProductData } from '@/products/catalogue/product-data';
import type { CalendariumConfiguration } from '@/rendering/calendar-grids/calendariums';
import { at, gridNode, newDocument, newNode, photoNode, textNode } from '../testing/documents';
import { book, calendar, poster } from '../testing/hand-made-products';
import {
  bookLayoutData,
  frameSlot,
  layoutSlot,
  newPageLayout,
  textSlot,
} from '../testing/page-layouts';
import { applyDefaultLayoutsToPages, applyLayoutToPageNodes } from './apply-layout';
import { type PageDesign, PageDesignKind, slotsOf } from './page-design';
import { placesOnTurnedPage } from './turned-layout';

const apply = (
  content: readonly ManualModeNode[],
  layout: PageDesign,
  kind = PageDesignKind.Layout,
  side: PageOrHalf = 'Full',
) => {
  const { nodes } = newDocument(book, [[], content]);
  const changed = applyLayoutToPageNodes(nodes, bookLayoutData, layout, 'page-1', kind, side);
  return pageChildren(changed, 'page-1');
};

/** What a page shows, from the back to the front. */
function shownOn(nodes: readonly ManualModeNode[]): string[] {
  return nodes
    .toSorted((a, b) => a.common.zIndex - b.common.zIndex)
    .map((node) => {
      const { centerX } = node.common.position;
      if (isPhotoNode(node)) return `${node.custom.projectPageResource.resourceId} ${centerX}`;
      return isRichTextNode(node) ? `${node.custom.content} ${centerX}` : node.custom.type;
    });
}

const clipart = newNode('sun', { type: 'clipart-resource', bundleId: 'sun', customColors: [] });
const twoFramesAndText = newPageLayout([
  frameSlot('large', at(50, 50)),
  frameSlot('small', at(150, 50)),
  textSlot('caption', at(100, 180), '<p>Titel</p>'),
]);

describe('a layout', () => {
  it('lies upright on a page that the customer has turned, with the margin that it has', () => {
    const { nodes } = newDocument(poster);
    const area = pageAndAreaOf(nodes, 'page-0')?.userEditableArea;
    assertDefined(area);
    const common = { ...area.common, position: at(150, 100, 300, 200) };
    const changed = applyLayoutToPageNodes(
      new Map([...nodes, [area.id, { ...area, common }]]),
      { ...bookLayoutData, product: poster },
      newPageLayout([frameSlot('upper half', at(150, 55, 280, 90))]),
      'page-0',
      PageDesignKind.Layout,
      'Full',
      Degree(90),
    );
    const [photo] = pageChildren(changed, 'page-0').filter(isPhotoNode);
    expect(photo?.common).toMatchObject({ rotation: -90, position: at(80, 100, 180, 140) });
  });

  const sideBySide = [
    frameSlot('left', at(82, 100, 124, 160)),
    frameSlot('right', at(218, 100, 124, 160)),
  ];

  it.each([
    {
      what: 'photos alone',
      texts: [],
      expected: [
        [100, 82, 160, 124],
        [100, 218, 160, 124],
      ],
    },
    {
      what: 'a text among the photos',
      texts: [textSlot('title', at(150, 100, 130, 16), '')],
      expected: [
        [58, 150, 76, 98],
        [142, 150, 76, 98],
        [100, 150, 80, 26],
      ],
    },
    {
      what: 'rows of photos beside a text',
      photos: [44, 100, 156].flatMap((y) => [
        frameSlot(`${y}-left`, at(65, y, 90, 48)),
        frameSlot(`${y}-right`, at(163, y, 90, 48)),
      ]),
      texts: [textSlot('title', at(248, 100, 64, 160), '')],
      expected: [
        ...[59, 150, 241].flatMap((y) => [
          [48, y, 55, 78],
          [108, y, 55, 78],
        ]),
        [160, 150, 39, 260],
      ],
    },
  ])('has these places on a turned page for $what', ({ photos = sideBySide, texts, expected }) => {
    const slots = slotsOf(newPageLayout([...photos, ...texts]));
    const places = placesOnTurnedPage(slots, { width: 300, height: 200 });
    expect(
      [...places.values()].map(({ centerX, centerY, width, height }) =>
        [centerX, centerY, width, height].map(Math.round),
      ),
    ).toEqual(expected);
  });

  it('takes up the photos in their order, and lets go the frames for which it has no place', () => {
    const photos = ['lake', 'boat', 'hill'].map((id) => photoNode(id, id));
    const children = apply([photoNode('empty'), ...photos], twoFramesAndText);
    expect(shownOn(children)).toEqual(['lake 50', 'boat 150', '<p>Titel</p> 100']);
    expect(children[0]?.id).toBe('lake');
  });

  it.each<[keyof typeof PageDesignKind, string[]]>([
    ['Layout', ['undefined 50', 'undefined 150', '<p>Am See</p> 100', 'clipart-resource']],
    ['Template', ['undefined 50', 'undefined 150', '<p>Titel</p> 100']],
    ['CustomDesign', ['undefined 50', 'undefined 150', '<p>Titel</p> 100']],
  ])('of kind %s leaves texts and cliparts as it should', (kind, expected) => {
    const texts = [textNode('filled', 'Am See'), textNode('blank', ' ')];
    expect(shownOn(apply([clipart, ...texts], twoFramesAndText, PageDesignKind[kind]))).toEqual(
      expected,
    );
  });

  it.each(['Layout', 'Template', 'CustomDesign'] as const)(
    'of kind %s gives an empty place for text to what was written beside the last one',
    (kind) => {
      const texts = [textNode('place', ' '), textNode('greeting', 'Am See')];
      const layout = newPageLayout([textSlot('words', at(120, 100), '<p></p>')]);
      const children = apply(texts, layout, PageDesignKind[kind]);
      expect(children.map(({ id }) => id)).toEqual(['greeting']);
      expect(children[0]?.common.position).toEqual(at(120, 100));
    },
  );

  it('has boxes for texts, without the room that its own letters needed around them', () => {
    const { pageResource, resource } = textSlot('title', at(100, 46, 80, 38), '<p>Juli</p>');
    const padding = { top: 8, right: 0, bottom: 0, left: 0 };
    const layout = newPageLayout([{ pageResource, resource: { ...resource, padding } as never }]);
    const [text] = apply([textNode('text', 'Am See')], layout);
    expect(text?.common.position).toEqual(at(100, 50, 80, 30));
  });

  it('hides no text for which it has no place, and changes nothing the second time', () => {
    const texts = [textNode('first', 'Am See'), textNode('second', 'Im Boot')];
    const layout = newPageLayout([frameSlot('large', at(50, 50)), frameSlot('small', at(150, 50))]);
    const content = [...texts, photoNode('lake', 'lake'), photoNode('boat', 'boat')];
    const once = apply(content, layout);
    expect(shownOn(once).slice(0, 2)).toEqual(['lake 50', 'boat 150']);
    expect(apply(once, layout)).toEqual(once);
  });

  it('keeps photos that lie in the named places of another layout', () => {
    const named = (name: string, x: number) =>
      newPageLayout([frameSlot(name, at(x, 50), { layoutObjectIdentifier: name })]);
    const first = apply([photoNode('photo', 'lake')], named('first', 50));
    expect(shownOn(apply(first, named('second', 150)))).toEqual(['lake 150']);
  });

  it('leaves photos in its named places when the page gets what it always has', () => {
    const photo = photoNode('photo', 'lake', { layoutObjectIdentifier: 'large' });
    const { nodes, app } = newDocument(book, [[photo]]);
    expect(applyDefaultLayoutsToPages(nodes, app.pages, bookLayoutData)).toBe(nodes);
  });

  it('changes only the half of the spread for which it was chosen', () => {
    const right = photoNode('right', 'boat', { position: at(300, 100) });
    const layout = newPageLayout([frameSlot('a', at(80, 50)), frameSlot('b', at(320, 50))]);
    const content = [photoNode('left', 'lake', { position: at(100, 100) }), right];
    const children = apply(content, layout, PageDesignKind.Layout, 'Left');
    expect(shownOn(children)).toEqual(['boat 300', 'lake 80']);
    expect(children).toContain(right);
  });
});

describe('the grid of a month', () => {
  const [lower, right] = calendar.calendariums as [CalendariumModel, CalendariumModel];
  const red = { ...DEFAULT_CALENDAR_COLORS, fontColor: '#ff0000' };
  const place = at(100, 30, 200, 60);
  const designed = { bundleId: 'designed', placementPosition: place, placementRotation: 0 };
  const calendariums = [lower, right, designed as unknown as CalendariumConfiguration];
  const data = { ...bookLayoutData, product: calendar, calendariums };
  const { nodes } = newDocument(calendar, [
    [gridNode('grid', lower)],
    [photoNode('photo', 'lake')],
  ]);

  const legacySlot = layoutSlot(
    {
      id: 'slot',
      type: 'calendariumProjectResource',
      mimeType: '',
      year: 2026,
      month: 0,
      calendariumModelId: right.id,
      specialDaysMaxCharsPerLine: 10,
      calendariumSettings: red,
    },
    place,
  );
  const designedSlot = layoutSlot(
    {
      id: 'slot',
      type: 'calendariumV2ProjectResource',
      mimeType: '',
      year: 2026,
      month: 0,
      bundleId: 'designed',
      userSpecificSettings: [],
    },
    place,
  );
  const applyTo = (pageId: string, slot: typeof legacySlot, kind: PageDesignKind) =>
    pageChildren(
      applyLayoutToPageNodes(nodes, data, newPageLayout([slot]), pageId, kind, 'Full'),
      pageId,
    );

  it.each([
    ['Layout', DEFAULT_CALENDAR_COLORS],
    ['Template', red],
  ] as const)('moves to where a %s has it, in the right colours', (kind, calendariumSettings) => {
    const [grid] = applyTo('page-0', legacySlot, PageDesignKind[kind]);
    const { rotation, ...position } = right.svgPosition;
    expect(grid).toMatchObject({ id: 'grid', common: { position, rotation } });
    expect(grid?.custom).toMatchObject({ calendariumSettings });
  });

  it('becomes one from a design bundle, in its own colours', () => {
    const children = applyTo('page-0', designedSlot, PageDesignKind.Layout);
    expect(children).toHaveLength(1);
    expect(children[0]?.common.position).toEqual(place);
    expect(children[0]?.custom).toMatchObject({
      calendariumBundleId: 'designed',
      userSpecifiedSettings: expect.arrayContaining([
        { id: CalendarSettingId.TextColor, value: DEFAULT_CALENDAR_COLORS.fontColor },
      ]),
    });
  });

  it('comes to no page that has none', () => {
    expect(applyTo('page-1', legacySlot, PageDesignKind.Layout)).toEqual([]);
  });
});

describe('the title on the spine', () => {
  const spine = textSlot('spine', at(200, 100, 150, 8), '', {
    layoutObjectIdentifier: SPINE_TEXT_ID,
  });
  const product: ProductData = {
    ...book,
    contentLayouts: book.contentLayouts.map((layout) =>
      layout.id === 'cover' ? { ...layout, defaultPredefinedLayout: 'cover' } : layout,
    ),
  };
  const data = {
    ...bookLayoutData,
    product,
    predefinedLayouts: new Map([['cover', newPageLayout([spine], { id: 'cover' })]]),
  };
  const { nodes, app } = newDocument(product);
  const titled = applyDefaultLayoutsToPages(nodes, app.pages, data);

  it('comes with the cover, once', () => {
    const titles = pageChildren(titled, 'page-0').filter(isSpineTextNode);
    // As large as 8 mm allow.
    expect(titles.map(({ custom }) => custom.content)).toEqual([expect.stringContaining('20px')]);
    expect(pageChildren(titled, 'page-1')).toEqual([]);
    expect(applyDefaultLayoutsToPages(titled, app.pages, data)).toBe(titled);
  });

  it.each<PageOrHalf>(['Left', 'Right', 'Full'])('stays when a layout comes to %s', (side) => {
    const layout = newPageLayout([frameSlot('front', at(300, 100))]);
    const kind = PageDesignKind.CustomDesign;
    const changed = applyLayoutToPageNodes(titled, data, layout, 'page-0', kind, side);
    const titles = pageChildren(changed, 'page-0').filter(isSpineTextNode);
    expect(titles).toEqual(pageChildren(titled, 'page-0'));
  });
});
