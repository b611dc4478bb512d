import assert from 'node:assert/strict';
import { test } from 'node:test';
import { cardWith } from '../testing/sample-project.ts';
import { baseIdOf, type ProjectModel } from './project-model.ts';
import { requiredResources } from './required-resources.ts';

const print = { pixelsPerInch: 254, needsWholePhotos: false };
const sizesOf = (model: ProjectModel, purpose = print) =>
  requiredResources(model, purpose).map(({ width, height }) => [width, height]);

const photo = { id: 'a', size: [4000, 3000] } as const;

function transformed(
  imageTransform: Readonly<Record<string, number>>,
  frame: readonly [number, number],
): ProjectModel {
  const model = cardWith([{ ...photo, frame }]);
  const pageResources = model.pageResources?.map((entry) => ({ ...entry, imageTransform }));
  return { ...model, pageResources };
}

const cases: readonly [string, ProjectModel, readonly number[]][] = [
  ['a frame in its proportions', cardWith([{ ...photo, frame: [40, 30] }]), [400, 300]],
  ['a wide frame that cuts it', cardWith([{ ...photo, frame: [80, 30] }]), [800, 600]],
  ['a frame larger than itself', cardWith([{ ...photo, frame: [900, 700] }]), [4000, 3000]],
  ['a closer look', transformed({ scaleX: 2, scaleY: 2 }, [40, 30]), [800, 600]],
  [
    'lying on its side',
    transformed({ rotation: 90, scaleX: 0.75, scaleY: 0.75 }, [30, 40]),
    [400, 300],
  ],
  [
    'turned below a frame that lies',
    transformed({ rotation: 90, scaleX: 4 / 3, scaleY: 4 / 3 }, [40, 30]),
    [533, 400],
  ],
  ['a strip', cardWith([{ id: 'a', size: [30_000, 20], frame: [50, 0.04] }]), [500, 1]],
  ['mirrored', transformed({ scaleX: -1, scaleY: 1 }, [40, 30]), [400, 300]],
];

for (const [name, model, size] of cases) {
  test(`a photo has to fill its frame: ${name}`, () => assert.deepEqual(sizesOf(model), [size]));
}

test('a project that is edited further gets its photos whole', () => {
  for (const frame of [
    [40, 30],
    [900, 700],
  ] as const) {
    const model = cardWith([{ ...photo, frame }]);
    assert.deepEqual(sizesOf(model, { ...print, needsWholePhotos: true }), [[4000, 3000]]);
  }
});

test('no photo is asked for with more pixels than can be read', () => {
  const panorama = cardWith([{ id: 'a', size: [50_000, 10_000], frame: [40, 30] }]);
  assert.deepEqual(sizesOf(panorama, { ...print, needsWholePhotos: true }), [[15_811, 3162]]);
});

test('a photo may stand in any number of places', () => {
  const model = cardWith([{ ...photo, frame: [40, 30] }]);
  const pageResources = Array.from({ length: 200_000 }, () => model.pageResources ?? []).flat();
  assert.deepEqual(sizesOf({ ...model, pageResources }), [[400, 300]]);
});

test('cliparts, colours and placeholders are never asked for', () => {
  const types = ['clipartProjectResource', 'colorPageBackgroundProjectResource', 'staticResource'];
  const model = cardWith([photo]);
  const resources = types.map((type) => ({ ...model.resources[0], id: 'a', type }));
  for (const resource of resources) {
    assert.deepEqual(sizesOf({ ...model, resources: [resource] }), []);
  }
});

test('a changed text is another picture under the same id', () => {
  const model = cardWith([{ id: 'title' }]);
  const fingerprintOf = (text: string) => {
    const resources = [{ id: 'title', type: 'simpleTextProjectResource', text }];
    return requiredResources({ ...model, resources }, print)[0]?.fingerprint;
  };
  assert.equal(fingerprintOf('Sommer'), fingerprintOf('Sommer'));
  assert.notEqual(fingerprintOf('Sommer'), fingerprintOf('Winter'));
});

test('copies of copies have the same base', () => {
  const uuid = '5b2c0f2e-1c51-4f0f-9a43-0d7d2f3a9b10';
  const digest = 'x'.repeat(44);
  assert.deepEqual([uuid, `${uuid}_____${uuid}`].map(baseIdOf), [uuid, uuid]);
  assert.deepEqual([digest, `${digest}_____${uuid}`].map(baseIdOf), [digest, digest]);
});
