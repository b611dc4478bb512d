import { findFaces, prepareFaceNet } from '../analysis/face-finder';
import { returnBuffers } from './darkroom/buffers';
import { develop } from './darkroom/film';
import { type MotifName, motifs } from './motifs/motifs';
import { planSamplePhotos } from './sample-albums';

function take(motif: MotifName, width: number, height: number): ImageData {
  const { picture, film } = motifs[motif]({ width, height });
  const image = develop(picture, film, 1);
  returnBuffers();
  return image;
}

describe('sample albums', () => {
  it('show the application everything it looks for in a gallery', () => {
    const photos = planSamplePhotos(new Date(2026, 0, 1), 'DE');
    const ofDay = (day: string) =>
      photos.filter(({ taken }) => taken.toDateString() === new Date(day).toDateString());

    expect(photos.filter(({ taken }) => taken.getFullYear() === 2025).length).toBeGreaterThan(50);
    expect(ofDay('2025-08-22').length).toBeGreaterThan(20);
    expect(photos.every(({ width, height }) => Math.max(width, height) >= 2400)).toBe(true);
    expect(photos.every(({ place }) => place !== undefined)).toBe(true);
    expect(new Set(photos.map(({ motif }) => motif)).size).toBe(photos.length);
  });

  it.each([
    'fjordEvening',
    'midnightSun',
    'milkyWay',
    'balloonsInTheMist',
    'springForest',
    'pizzaForEveryone',
    'poppies',
    'riverLights',
    'gardenLights',
  ] as const)('give "%s" light and shade', (motif) => {
    const greens = take(motif, 90, 60).data.filter((_, index) => index % 4 === 1);

    expect(Math.max(...greens) - Math.min(...greens)).toBeGreaterThan(60);
  });

  it('show people whose faces are found, and none where there are none', async () => {
    const net = await prepareFaceNet();
    const count = async (motif: MotifName) =>
      findFaces(net, await createImageBitmap(take(motif, 720, 480))).length;

    expect(await count('family1')).toBe(4);
    expect(await count('stillMorning')).toBe(0);
  });
});
