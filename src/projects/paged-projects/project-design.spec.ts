import { layoutSettings } from '@/analysis/layout/testing/layout-fixture';
import { BorderType } from '@/model/image-placement';
import { newPhotoEntry } from '@/photos/testing/photo-fixture';
import { sectionsInNewDesign, withStyleBorders } from './project-design';

const framed = { ...layoutSettings, borderStyle: BorderType.SIMPLE as const, borderSize: 2 };
const section = (id: string, settings = layoutSettings, title?: string) => ({
  id,
  items: [id],
  selected: true,
  layoutSettings: { ...settings, title },
});

it('photos are framed as their section wants it, and stay the same if they are', () => {
  const library = [newPhotoEntry('a'), newPhotoEntry('b')];
  const once = withStyleBorders(library, [section('a', framed)], layoutSettings);
  expect(once.map(({ imagePlacement }) => imagePlacement.border.width)).toEqual([2, 0]);
  const twice = withStyleBorders(once, [section('a', framed)], layoutSettings);
  expect(twice.map((entry, index) => entry === once[index])).toEqual([true, true]);
});

it('sections that look like the project go with its new design under their own title', () => {
  const own = section('own', { ...layoutSettings, fontColor: '#aa0000' }, 'Day 2');
  const plain = { id: 'plain', items: [], selected: true };
  const asRead = { ...layoutSettings, isCustomStyle: false, isCustomColorCombination: false };
  const sections = [section('alike', asRead, 'Day 1'), own, plain];
  expect(sectionsInNewDesign(sections, layoutSettings, framed)).toEqual([
    section('alike', framed, 'Day 1'),
    own,
    plain,
  ]);
});
