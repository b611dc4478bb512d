import { seededRandom, type SeededRandom } from '@/core/testing/seeded-random';
import { COLUMNS, ImageLine, ROWS, type Direction } from './image-line';
import type { LayoutImage, PackedPlacement } from './layout-image';
import { emptinessPenalty } from './layout-score';
import { packImages } from './pack-images';

const region = { x: 10, y: 20, width: 200, height: 100 };
const rules = { minimumCount: 1, imageMargin: 0 };

function image(width: number, height: number, more: Partial<LayoutImage> = {}): LayoutImage {
  return {
    id: `${width}x${height}`,
    width,
    height,
    weight: 50,
    borderSize: 0,
    targetArea: 0,
    ...more,
  };
}

const boxesOf = (placements: readonly PackedPlacement[]) =>
  placements.map(({ x, y, width, height }) => [x, y, width, height]);

it('gives one image all the room that its shape can use', () => {
  const { placements } = packImages(region, [image(400, 400)], rules);
  expect(boxesOf(placements)).toEqual([[60, 20, 100, 100]]);
});

it('puts two wide images side by side', () => {
  const { placements } = packImages(region, [image(400, 200), image(400, 200)], {
    ...rules,
    minimumCount: 2,
  });
  expect(boxesOf(placements)).toEqual([
    [10, 45, 100, 50],
    [110, 45, 100, 50],
  ]);
});

it('keeps the shape of the picture within its frame', () => {
  const framed = [image(300, 200, { borderSize: 5 }), image(200, 300, { borderSize: 5 })];
  const { placements } = packImages(region, framed, { minimumCount: 2, imageMargin: 8 });
  const ratios = placements.map(({ width, height }) => (width - 10) / (height - 10));
  expect(ratios[0]).toBeCloseTo(1.5);
  expect(ratios[1]).toBeCloseTo(1 / 1.5);
});

it('says so when there are too few images', () => {
  expect(packImages(region, [image(1, 1)], { ...rules, minimumCount: 2 })).toEqual({
    score: -1,
    placements: [],
  });
});

describe('random images', () => {
  const seeds = Array.from({ length: 60 }, (_, seed) => seed);

  it('stay apart, in order and inside their region', () => {
    for (const seed of seeds) {
      const random = seededRandom(seed);
      const images = randomImages(random, 1 + random.below(35));
      const imageMargin = 1 + random.below(10);
      const packed = packImages(region, images, { minimumCount: images.length, imageMargin });

      expect(packed.placements.map((placement) => placement.image)).toEqual(images);
      for (const [index, placement] of packed.placements.entries()) {
        expect(isInside(placement), `seed ${seed}, image ${index} lies inside`).toBe(true);
        const gaps = packed.placements
          .slice(index + 1)
          .map((other) => gapBetween(placement, other));
        expect(Math.min(...gaps), `seed ${seed}, image ${index}`).toBeGreaterThan(
          imageMargin - 1e-6,
        );
      }
    }
  });

  it('lie as well as if every way had been tried', () => {
    for (const seed of seeds) {
      const random = seededRandom(seed);
      const images = randomImages(random, 1 + random.below(7));
      const best = Math.min(...[ROWS, COLUMNS].map((direction) => bestOfAll(images, direction)));
      const { score } = packImages(region, images, { minimumCount: images.length, imageMargin: 5 });
      expect(score / best, `seed ${seed}`).toBeCloseTo(1);
    }
  });
});

function randomImages(random: SeededRandom, count: number): LayoutImage[] {
  return Array.from({ length: count }, (_, index) => {
    const [width, height] = random.pick([
      [300, 200],
      [200, 300],
      [300, 300],
      [600, 200],
    ] as const);
    const targetArea = (random.next() * 2 * region.width * region.height) / count;
    return image(width, height, { id: `${index}`, targetArea });
  });
}

function isInside({ x, y, width, height }: PackedPlacement): boolean {
  const beyond = [
    region.x - x,
    region.y - y,
    x + width - region.x - region.width,
    y + height - region.y - region.height,
  ];
  return width > 0 && height > 0 && Math.max(...beyond) < 1e-6;
}

function gapBetween(a: PackedPlacement, b: PackedPlacement): number {
  return Math.max(
    b.x - a.x - a.width,
    a.x - b.x - b.width,
    b.y - a.y - a.height,
    a.y - b.y - b.height,
  );
}

function bestOfAll(images: readonly LayoutImage[], direction: Direction): number {
  return Math.min(...waysToCut(images).map((lines) => scoreOf(lines, direction)));
}

function waysToCut(images: readonly LayoutImage[]): LayoutImage[][][] {
  if (images.length === 0) return [[]];
  return [1, 2, 3, 4, 5]
    .filter((count) => count <= images.length)
    .flatMap((count) =>
      waysToCut(images.slice(count)).map((others) => [images.slice(0, count), ...others]),
    );
}

function scoreOf(cut: readonly LayoutImage[][], direction: Direction): number {
  const margin = 5;
  const lines = cut.map((images) => new ImageLine(images, margin, direction));
  const heightAt = (length: number) =>
    lines.reduce((height, line) => height + line.thicknessAt(length), (lines.length - 1) * margin);
  const [length, height] = [region[direction.along], region[direction.across]];
  if (lines.length > 1 && heightAt(length) + margin >= 1.5 * height) return Infinity;
  const fitting = (height - heightAt(0)) / (heightAt(1) - heightAt(0));
  const area = region.width * region.height;
  const measures = lines.map((line) => line.measure(Math.min(length, fitting), area));
  const covered = measures.reduce((sum, { coveredArea }) => sum + coveredArea, 0);
  return measures.reduce((sum, { penalty }) => sum + penalty, emptinessPenalty(area, covered));
}
