import * as v from 'valibot';
import { minBy } from '@/core/util/collections';
import { Border } from './border';
import { type Direction, directionOf, type Position } from './sphere';

const geocodeList = v.object({
  geocodelist: v.array(
    v.object({
      id: v.string(),
      name: v.string(),
      geometry: v.object({
        coordinates: v.object({
          polygonset: v.array(
            v.object({
              polygon: v.array(v.object({ latitude: v.number(), longitude: v.number() })),
            }),
          ),
        }),
      }),
    }),
  ),
});

export interface Country {
  /** Three letters, such as "AUT". */
  readonly id: string;
  readonly name: string;
  readonly borders: readonly Border[];
}

/** Tells in which country a position lies. */
export class GeocodeList {
  constructor(readonly countries: readonly Country[]) {}

  static parse(json: unknown): GeocodeList {
    const { geocodelist } = v.parse(geocodeList, json);
    return new GeocodeList(
      geocodelist.map(({ id, name, geometry }) => ({
        id,
        name,
        borders: geometry.coordinates.polygonset.map(({ polygon }) => new Border(polygon)),
      })),
    );
  }

  /** The first that holds the position. Beaches lie outside coarse borders: there, the nearest. */
  countryAt(position: Position): Country | undefined {
    return (
      this.countries.find(({ borders }) => borders.some((border) => border.contains(position))) ??
      this.findNearestCountry(directionOf(position))
    );
  }

  withId(id: string): Country | undefined {
    return this.countries.find((country) => country.id === id);
  }

  private findNearestCountry(direction: Direction): Country | undefined {
    return minBy(this.countries, ({ borders }) =>
      Math.min(...borders.map((border) => border.distanceTo(direction))),
    );
  }
}
