import { TestBed } from '@angular/core/testing';
import type { LoadedPhoto, PhotoAnalysisData } from '@/model/project/photo';
import { StaticResourceService } from '@/resources/static-resource-service';
import { ImageClusterGenerator } from './image-cluster-generator';
import { PointDefinitionProvider } from './point-definition-provider';
import { StructureGenerator } from './structure-generator';

const definition = {
  maxGroupTimeDistance: 600,
  distanceForSmallerTimeDistance: 20,
  groupThresholdSmallerTimeDistance: 180,
  groupThresholdLargerTimeDistance: 110,
  pointThreshold: 0,
  rules: [
    { feature: ['blur'], min: 0.5, max: 1, points: 5 },
    { feature: ['content', 'document'], min: 0.6, max: 1, points: -80 },
  ],
  qualityComponents: [
    { feature: ['colorfulness'], mean: 40, std: 20, weight: 1 },
    { feature: ['exposure'], mean: 0, std: 0.5, weight: -1, absPreProcessing: true },
    { feature: ['aesthetic', 'good'], mean: 1, std: 0, weight: 1 },
  ],
};

interface Shot extends PhotoAnalysisData {
  readonly name: string;
  /** In seconds. */
  readonly at?: number;
  readonly isFavorite?: boolean;
  readonly isScreenshot?: boolean;
}

/** Photos of different brightness show different things. */
const scene = (brightness: number) => [1, brightness, brightness, brightness, brightness];

function shoot({ name, at = 0, isFavorite, isScreenshot, ...analysisData }: Shot): LoadedPhoto {
  const exif = { width: 30, height: 20, dateTaken: 1e12 + at * 1000, isFavorite, isScreenshot };
  const isAnalysed = Object.keys(analysisData).length > 0;
  return {
    id: name,
    originalName: name,
    exif,
    ...(isAnalysed && { analysisData }),
  } as LoadedPhoto;
}

describe('the first selection of a new project', () => {
  beforeEach(async () => {
    TestBed.configureTestingModule({
      providers: [
        {
          provide: StaticResourceService,
          useValue: { getJsonResourceContent: () => Promise.resolve(definition) },
        },
      ],
    });
    await TestBed.inject(PointDefinitionProvider).onPostResourceDownload();
  });

  const generate = (shots: readonly Shot[], maxCount = Infinity) =>
    TestBed.inject(StructureGenerator).generateStructure(shots.map(shoot), maxCount);

  const selectedOf = (shots: readonly Shot[], maxCount?: number) =>
    generate(shots, maxCount)
      .filter(({ selected }) => selected)
      .map(({ resource }) => resource.originalName);

  it('takes the best of photos that show the same', () => {
    const fingerprint = scene(100);
    const pale: Shot = { name: 'pale', at: 0, fingerprint, colorfulness: 10 };
    const series = [
      pale,
      { name: 'another day', at: 90_000, fingerprint, colorfulness: 1 },
      { name: 'vivid', at: 15, fingerprint: scene(150), colorfulness: 90 },
      { name: 'as vivid', at: 30, fingerprint: scene(180), colorfulness: 90 },
      { name: 'another thing', at: 31, fingerprint: scene(0), colorfulness: 1 },
    ];
    expect(selectedOf(series)).toEqual(['another day', 'vivid', 'another thing']);
    expect(generate(series).map(({ resource }) => resource.structureData.groupId)).toEqual([
      0, 2, 0, 0, 1,
    ]);
    expect(selectedOf(series.with(0, { ...pale, isFavorite: true }))[0]).toBe('pale');
  });

  it('tells different photos of a dark evening apart', () => {
    const groupsAt = (exposure: number) =>
      generate(
        [10, 30, 95].map((brightness, at) => ({
          name: `${at}`,
          at,
          exposure,
          fingerprint: scene(brightness),
        })),
      ).map(({ resource }) => resource.structureData.groupId);
    expect(groupsAt(0)).toEqual([0, 0, 0]);
    expect(groupsAt(-0.5)).toEqual([0, 0, 1]);
    expect(groupsAt(-0.9)).toEqual([0, 1, 2]);
  });

  it('tells photos with people from those without', () => {
    const fingerprint = scene(100);
    const groupsOf = (...faces: PhotoAnalysisData['face'][]) =>
      generate(faces.map((face, at) => ({ name: `${at}`, at, fingerprint, face }))).map(
        ({ resource }) => resource.structureData.groupId,
      );
    expect(groupsOf({ count: 3 }, { count: 1 }, { count: 0 }, {})).toEqual([0, 0, 1, 1]);
    expect(groupsOf({ count: 3 }, undefined)).toEqual([0, 0]);
  });

  it('rates by the shop’s rules and leaves out what is worth nothing', () => {
    const rated = generate([
      { name: 'lower bound', at: 0, blur: 0.5, colorfulness: 60, exposure: -1 },
      { name: 'upper bound', at: 9000, blur: 1 },
      { name: 'receipt', at: 18_000, content: { document: 0.9 } },
      { name: 'loved receipt', at: 27_000, content: { document: 0.9 }, isFavorite: true },
      { name: 'not analysed', at: 36_000 },
      { name: 'screenshot', at: 45_000, isScreenshot: true },
      { name: 'rated screenshot', at: 54_000, blur: 1, isScreenshot: true, isFavorite: true },
    ]);
    expect(
      rated.map(({ resource: { originalName, structureData }, selected }) => [
        originalName,
        structureData.value,
        structureData.quality,
        selected,
      ]),
    ).toEqual([
      ['lower bound', 0, -1, true],
      ['upper bound', 5, 0, true],
      ['receipt', -80, 0, false],
      ['loved receipt', -80, 0, true],
      ['not analysed', 0, 0, true],
      ['screenshot', 0, 0, true],
      ['rated screenshot', 5, 0, false],
    ]);
  });

  it('keeps the best of weak photos where there are not enough others', () => {
    const shots = ['dark', 'darker', 'darkest'].map((name, at) => ({
      name,
      at: at * 9000,
      content: { document: 0.9 },
      ...(name === 'dark' && { colorfulness: 90 }),
    }));
    const selected = (minCount?: number) =>
      TestBed.inject(StructureGenerator)
        .generateStructure(shots.map(shoot), Infinity, minCount)
        .filter((entry) => entry.selected)
        .map(({ resource }) => resource.originalName);
    expect(selected()).toEqual(['dark']);
    expect(selected(3)).toEqual(['dark', 'darker', 'darkest']);
  });

  it('keeps the order when more photos are good than the product takes', () => {
    const shots = [40, 90, 10, 80, 90].map((colorfulness, index) => ({
      name: `${index}`,
      at: index * 9000,
      colorfulness,
    }));
    expect(selectedOf(shots, 3)).toEqual(['1', '3', '4']);
    expect(generate(shots, 3).map(({ resource }) => resource.id)).toEqual([
      ...['0', '1', '2', '3', '4'],
    ]);
  });

  it('compares fingerprints by their most similar regions, fresh or from the cache', () => {
    const generator = TestBed.inject(ImageClusterGenerator);
    const fresh = Uint8Array.of(2, 10, 10, 90, 90);
    expect(generator.euclideanDistance(fresh, { 0: 2, 1: 200, 2: 200, 3: 13, 4: 14 })).toBe(5);
    for (const other of [undefined, {}, [2, 1], [1, 10, 10, 90, 90], [0]]) {
      expect(generator.euclideanDistance(fresh, other)).toBe(Infinity);
    }
    expect(generator.euclideanDistance([0], [0])).toBe(Infinity);
  });
});
