import { findPlaces } from './photo-places';

const here = '/DCIM/Camera/here.jpg';
const there = '/DCIM/Camera/a.jpg';
const facts = { path: there, album: 'Camera', title: 'a.jpg', size: 5, date_added: 1 };
const photo = { ...facts, origin: 'a.jpg|5|1000', content: 'A' };
const unmarked = { ...photo, content: null };
const sample = { ...photo, origin: 'sample|sea' };

describe('places of photos from another device', () => {
  it.each([
    ['the same file', photo, photo, here],
    ['a copy with another name', photo, { origin: 'b.jpg|5|7', content: 'A' }, here],
    ['a copy that has no mark here', photo, { origin: 'a.jpg|5|7', content: null }, here],
    ['a copy of one without a mark', unmarked, { origin: 'a.jpg|5|7', content: 'A' }, here],
    ['another of its name and size', photo, { origin: 'a.jpg|5|7', content: 'B' }, there],
    ['another sample', sample, { origin: 'sample|hut', content: null }, there],
  ])('are told by %s', (_, wanted, known, place) => {
    const { places, unknown } = findPlaces([wanted], [{ ...known, path: here, state: 'removed' }]);
    expect(places.get(there)).toBe(place);
    expect(unknown).toHaveLength(place === here ? 0 : 1);
  });

  it('are those where they can be seen, and never those of others', () => {
    const known = [
      { path: here, origin: 'b.jpg|5|7', content: 'A', state: 'there' },
      { path: there, origin: photo.origin, state: 'removed' },
    ];
    const second = { ...photo, path: '/DCIM/Camera/a_2.jpg', origin: 'a.jpg|9|1', content: 'C' };
    const third = { ...photo, origin: 'a.jpg|8|1', content: 'D' };
    const { places } = findPlaces([photo, second], known);
    expect([...places.values()]).toEqual([here, second.path]);
    expect(findPlaces([second, third], known).places.get(there)).toBe('/DCIM/Camera/a_3.jpg');
  });
});
