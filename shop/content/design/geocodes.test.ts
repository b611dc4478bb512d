import assert from 'node:assert/strict';
import { test } from 'node:test';
import { worldGeocodes } from './geocodes.ts';

const world = worldGeocodes('DE').geocodelist;

type Polygon = readonly { readonly latitude: number; readonly longitude: number }[];

/** Counts the borders between the point and the North Pole. */
function contains(polygon: Polygon, latitude: number, longitude: number): boolean {
  const crossings = polygon.filter((vertex, index) => {
    const previous = polygon.at(index - 1) ?? vertex;
    if (vertex.longitude > longitude === previous.longitude > longitude) return false;
    const share = (longitude - vertex.longitude) / (previous.longitude - vertex.longitude);
    return vertex.latitude + share * (previous.latitude - vertex.latitude) > latitude;
  });
  return crossings.length % 2 === 1;
}

const countryAt = (latitude: number, longitude: number) =>
  world.find(({ geometry }) =>
    geometry.coordinates.polygonset.some(({ polygon }) => contains(polygon, latitude, longitude)),
  );

const places = [
  { place: 'Vienna', at: [48.208, 16.372], id: 'AUT', name: 'Österreich' },
  { place: 'Bratislava, by two borders', at: [48.145, 17.107], id: 'SVK', name: 'Slowakei' },
  { place: 'Brno', at: [49.195, 16.607], id: 'CZE', name: 'Tschechien' },
  { place: 'Constance, beyond the Rhine', at: [47.6633, 9.1763], id: 'DEU', name: 'Deutschland' },
  { place: 'Kreuzlingen, beside it', at: [47.645, 9.175], id: 'CHE', name: 'Schweiz' },
  { place: 'Maseru, inside another', at: [-29.31, 27.6], id: 'LSO', name: 'Lesotho' },
  { place: 'Rhodes, off Turkey', at: [36.25, 28.1], id: 'GRC', name: 'Griechenland' },
  { place: 'Tenerife, off Africa', at: [28.27, -16.64], id: 'ESP', name: 'Spanien' },
  { place: 'Chukotka, beyond 180°', at: [66.5, -173], id: 'RUS', name: 'Russland' },
] as const;
for (const { place, at, id, name } of places) {
  test(`The borders of the world hold ${place}`, () => {
    const country = countryAt(at[0], at[1]);
    assert.deepEqual([country?.id, country?.name], [id, name]);
  });
}

test('The sea off Norway belongs to nobody', () => {
  assert.equal(countryAt(67.5, 9), undefined);
});
