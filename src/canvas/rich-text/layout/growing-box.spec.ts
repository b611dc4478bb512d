import { provideHttpClient } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { size } from '@/core/geometry/geometry';
import { MM } from '@/core/geometry/units';
import { lineHeightOf } from '@/model/font-tables';
import { FontLoadingService } from '@/resources/fonts/font-loading-service';
import { RichTextRenderer } from '../pictures/rich-text-renderer';
import { TextOverflow } from '../pictures/text-overflow';
import { GrowingBox } from './growing-box';

const LETTER = 'Liebe Oma, wir hatten einen wunderbaren Sommer am Fjord mit viel Sonne';
const page = size(MM(190), MM(270));

const text = (fontSize: number, ...lines: readonly string[]) =>
  lines
    .map(
      (line) =>
        `<p style="font-family: lv-Lora; font-size: ${fontSize}px; line-height: 1.28">${line}</p>`,
    )
    .join('');

beforeEach(() => {
  TestBed.configureTestingModule({ providers: [provideHttpClient()] });
  TestBed.inject(FontLoadingService).registerShippedFamilies();
});

const grow = (before: string, [width, height]: readonly [number, number], after: string) =>
  TestBed.inject(GrowingBox).growthOf(
    { content: before, width: MM(width), height: MM(height) },
    page,
  )(after);

it.each([
  {
    what: 'stays as it is where the text has room',
    before: text(24, 'Sommer'),
    box: [100, 30],
    after: text(30, 'Sommer'),
    grown: [100, 30],
  },
  {
    what: 'becomes wider with a line that was whole',
    before: text(24, 'Sommer 2027'),
    box: [60, 12],
    after: text(60, 'Sommer 2027'),
    grown: [130, 27],
  },
  {
    what: 'becomes higher when the page is too narrow for the line',
    before: text(24, 'Sommer 2027'),
    box: [60, 12],
    after: text(107, 'Sommer 2027'),
    grown: [190, 93],
  },
  {
    what: 'becomes higher with a text in broken lines',
    before: text(12, LETTER),
    box: [60, 30],
    after: text(24, LETTER),
    grown: [60, 62],
  },
  {
    what: 'keeps the lines of a poem whole',
    before: text(24, ''),
    box: [60, 12],
    after: text(24, 'Der Fjord liegt still', '', 'und über ihm die Nacht'),
    grown: [91, 31],
  },
  {
    what: 'lets nobody read lines that are too long',
    before: text(12, ''),
    box: [60, 12],
    after: text(12, LETTER),
    grown: [104, 12],
  },
  {
    what: 'never grows for a text that it cut off before',
    before: text(60, 'Sommer 2027'),
    box: [60, 12],
    after: text(70, 'Sommer 2027'),
    grown: [60, 12],
  },
] as const)('a box $what', async ({ before, box, after, grown }) => {
  const { width, height } = await grow(before, box, after);
  expect([width, height].map(Math.round)).toEqual(grown);
});

it('a box keeps its size when nobody can tell how its text lay in it', async () => {
  const failing = vi.spyOn(TestBed.inject(RichTextRenderer), 'render');
  failing.mockRejectedValue(new Error('no memory'));
  const box = [60, 12] as const;
  const { width, height } = await grow(text(60, 'Sommer'), box, text(70, 'Sommer 2027'));
  expect([width, height]).toEqual(box);
});

it('a box has room for its text although the font is still to come', async () => {
  const lost = vi.spyOn(globalThis, 'fetch').mockRejectedValue(new TypeError('offline'));
  const content = text(24, 'Drei Tage am Fjord');
  const box = await grow(text(24, ''), [30, 12], content);
  lost.mockRestore();
  await expect(TestBed.inject(TextOverflow).isWhole({ content, ...box })).resolves.toBe(true);
});

it('a box keeps its size when nothing comes of the font that its text was whole in', async () => {
  const never = new Promise<void>(() => undefined);
  vi.spyOn(TestBed.inject(FontLoadingService), 'load').mockReturnValue(never);
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  onTestFinished(() => void vi.useRealTimers());
  const box = [60, 12] as const;
  const grown = grow(text(60, 'Sommer'), box, text(70, 'Sommer 2027'));
  await vi.advanceTimersByTimeAsync(2500);
  const { width, height } = await grown;
  expect([width, height]).toEqual(box);
});

const FONTS = ['GreatVibes', 'Lobster', 'LaBelleAurore', 'Pacifico', 'Caveat'];
const TITLES = [['Auf dem Gipfel', 'Tag für Tag'], ['Ein Tag auf dem Gipfel von Island']];

it.each(FONTS.flatMap((font) => TITLES.map((lines) => ({ font, lines }))))(
  'a title in letters like those of $font is seen whole in its box: $lines',
  async ({ font, lines }) => {
    const title = (fontSize: number) =>
      text(fontSize, ...lines)
        .replaceAll('lv-Lora', `lv-${font}`)
        .replaceAll('1.28', String(lineHeightOf(`lv-${font}`)));
    for (const fontSize of [60, 80, 90, 100]) {
      const grown = await grow(title(12), [100, 30], title(fontSize));
      const isWhole = TestBed.inject(TextOverflow).isWhole({ content: title(fontSize), ...grown });
      expect(await isWhole, `${fontSize} px`).toBe(true);
    }
  },
);
