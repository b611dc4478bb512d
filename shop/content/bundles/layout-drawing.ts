import { lettering, type LetteringFont } from '../art/lettering.ts';
import { photo } from '../art/photo.ts';
import type { PhotoName } from '../art/photographs/photographs.ts';
import { n } from '../art/svg.ts';
import type { Rect } from '../geometry/model.ts';
import type { LayoutSlot } from '../geometry/predefined-layout.ts';
import { clipartBundles } from './cliparts.ts';

interface DrawingOptions {
  /** Photos that stand in the empty frames; without any they stay grey. */
  readonly photos?: readonly PhotoName[];
}

function frameOf({ pageResource }: LayoutSlot): Rect {
  const { centerX, centerY, width, height } = pageResource.framePlacement;
  return { x: centerX - width / 2, y: centerY - height / 2, width, height };
}

const box = ({ x, y, width, height }: Rect, paint: string) =>
  `<rect x="${n(x)}" y="${n(y)}" width="${n(width)}" height="${n(height)}" ${paint}/>`;

function emptyFrame(area: Rect): string {
  const size = Math.min(area.width, area.height) * 0.34;
  const [x, y] = [area.x + area.width / 2, area.y + area.height / 2 + size * 0.3];
  return `${box(area, 'fill="#c9d6d9"')}<path d="M${n(x - size)} ${n(y)}l${n(size * 0.7)} ${n(-size)} ${n(size * 0.5)} ${n(size * 0.6)} ${n(size * 0.3)} ${n(-size * 0.3)} ${n(size * 0.5)} ${n(size * 0.7)}Z" fill="#fff"/>`;
}

const letterings: Readonly<Record<string, LetteringFont>> = {
  'lv-Lora': 'book',
  'lv-MontserratAlternates': 'round',
  'lv-Pacifico': 'brush',
};

/** A written text as it stands, an empty one as two grey lines. */
function drawnText(slot: LayoutSlot, area: Rect): string {
  const content = String(slot.resource['content']);
  const text = />([^<]+)<\/span>/.exec(content)?.[1];
  const size = Number(/font-size: (\d+)px/.exec(content)?.[1] ?? 16) / 3;
  const color = /color: (#\w+)/.exec(content)?.[1] ?? '#22282b';
  if (text) {
    const font = /font-family: ([\w-]+)/.exec(content)?.[1] ?? '';
    const { width, path } = lettering(text, letterings[font] ?? 'book', size);
    const [x, y] = [area.x + (area.width - width) / 2, area.y + size * 0.25];
    return `<path transform="translate(${n(x)} ${n(y)})" fill="${color}" d="${path}"/>`;
  }
  const line = Math.max(1.6, Math.min(area.height * 0.12, area.width * 0.05));
  const lines = [0.25, 0.6].map((share, index) =>
    box(
      {
        x: area.x + area.width * 0.1 * (index + 1),
        y: area.y + area.height * share,
        width: area.width * (0.8 - index * 0.2),
        height: line,
      },
      'fill="#b9b4ac" rx="1"',
    ),
  );
  return lines.join('');
}

function drawnClipart(slot: LayoutSlot, { x, y, width, height }: Rect): string {
  const found = clipartBundles.find((bundle) => bundle.id === slot.resource['bundleId']);
  const drawing = found?.files.find((file) => file.type === 'ClipartSVG')?.content;
  if (typeof drawing !== 'string') return '';
  const place = `<svg x="${n(x)}" y="${n(y)}" width="${n(width)}" height="${n(height)}"`;
  return drawing.replace(/<svg xmlns="[^"]+" width="\d+" height="\d+"/, place);
}

/** A page as its slots describe it, in millimetres. */
export function drawSlots(slots: readonly LayoutSlot[], { photos }: DrawingOptions = {}): string {
  let next = 0;
  return slots
    .map((slot) => {
      const area = frameOf(slot);
      switch (slot.resource.type) {
        case 'colorPageBackgroundProjectResource':
          return box(area, `fill="${String(slot.resource['color'])}"`);
        case 'placeHolderProjectResource': {
          const name = photos?.[next++ % photos.length];
          return name ? photo(name, area) : emptyFrame(area);
        }
        case 'richTextProjectResource':
          return drawnText(slot, area);
        case 'clipartProjectResource':
          return drawnClipart(slot, area);
        case 'calendariumProjectResource':
          return box(area, 'fill="#fdfbf7" stroke="#b9b4ac" stroke-width=".6"');
        default:
          return '';
      }
    })
    .join('');
}
