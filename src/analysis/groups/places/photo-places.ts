import { maxBy, meanBy } from 'es-toolkit';
import type { Country, GeocodeList } from './geocode-list';
import { type Direction, directionOf, kilometresBetween, type Position } from './sphere';

const PLACE_RADIUS = 2;
/** Customers who live near a border are at home on both sides. */
const HOME_REACH = 30;

interface LocatedPhoto {
  readonly id: string;
  readonly latitude?: number | undefined;
  readonly longitude?: number | undefined;
}

interface Place {
  readonly direction: Direction;
  readonly country: Country | undefined;
  photoCount: number;
}

/** Gathers photos that were taken close together, so that each place is looked up once. */
export class PhotoPlaces {
  private readonly places: Place[] = [];
  private readonly placeOfPhoto = new Map<string, Place>();
  private readonly home: Place | undefined;

  constructor(
    photos: readonly LocatedPhoto[],
    private readonly world: GeocodeList,
    private readonly brandCountries: GeocodeList,
    private readonly tenant: string,
  ) {
    for (const photo of photos) this.add(photo);
    const atHome = this.places.filter(({ country }) => country?.id === tenant);
    this.home = maxBy(atHome, ({ photoCount }) => photoCount);
  }

  countryOf(photo: LocatedPhoto): Country | undefined {
    return this.placeOfPhoto.get(photo.id)?.country;
  }

  /** In kilometres; absent when no home or none of the places is known. */
  averageDistanceToHome(photos: readonly LocatedPhoto[]): number | undefined {
    const { home } = this;
    const positions = photos.map(positionOf).filter((position) => position !== undefined);
    if (!home || positions.length === 0) return undefined;
    return meanBy(positions, (each) => kilometresBetween(directionOf(each), home.direction));
  }

  private add(photo: LocatedPhoto): void {
    const position = positionOf(photo);
    if (!position) return;
    const place = this.placeAt(position);
    place.photoCount++;
    this.placeOfPhoto.set(photo.id, place);
  }

  private placeAt(position: Position): Place {
    const direction = directionOf(position);
    const known = this.places.find(
      (place) => kilometresBetween(place.direction, direction) <= PLACE_RADIUS,
    );
    if (known) return known;
    const place = { direction, country: this.countryAt(position, direction), photoCount: 0 };
    this.places.push(place);
    return place;
  }

  private countryAt(position: Position, direction: Direction): Country | undefined {
    const country = this.world.countryAt(position);
    const tenantCountry = this.brandCountries.withId(this.tenant);
    const isHome =
      country?.id === this.tenant ||
      tenantCountry?.borders.some((border) => border.distanceTo(direction) < HOME_REACH);
    return isHome ? tenantCountry : country;
  }
}

/** Cameras without a position write 0. */
function positionOf({ latitude, longitude }: LocatedPhoto): Position | undefined {
  return latitude && longitude ? { latitude, longitude } : undefined;
}
