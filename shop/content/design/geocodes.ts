import { createRequire } from 'node:module';
import type { Tenant } from '../../content-types.ts';
import { localeOf } from '../language.ts';

type Arc = readonly (readonly [number, number])[];
type Ring = readonly number[];

interface CountryShape {
  /** ISO 3166-1 numeric code; disputed areas have none. */
  readonly id?: string;
  readonly type: 'Polygon' | 'MultiPolygon';
  readonly arcs: readonly Ring[] | readonly (readonly Ring[])[];
}

interface Atlas {
  readonly transform: {
    readonly scale: readonly [number, number];
    readonly translate: readonly [number, number];
  };
  readonly arcs: readonly Arc[];
  readonly objects: { readonly countries: { readonly geometries: readonly CountryShape[] } };
}

interface Vertex {
  readonly latitude: number;
  readonly longitude: number;
}

type Polygon = readonly Vertex[];

interface Geocode {
  readonly id: string;
  readonly name: string;
  readonly geometry: {
    readonly coordinates: {
      readonly polygonset: readonly { readonly polygon: Polygon }[];
    };
  };
}

const load = createRequire(import.meta.url);
const coarse = load('world-atlas/countries-110m.json') as Atlas;
const fine = load('world-atlas/countries-50m.json') as Atlas;

/** ISO 3166-1 numeric and alpha-3 codes, run together. */
const codes =
  '004AFG 008ALB 010ATA 012DZA 020AND 024AGO 028ATG 031AZE 032ARG 036AUS 040AUT 044BHS 048BHR 050BGD 051ARM 052BRB 056BEL 064BTN 068BOL 070BIH 072BWA 076BRA 084BLZ 090SLB 096BRN 100BGR 104MMR 108BDI 112BLR 116KHM 120CMR 124CAN 132CPV 140CAF 144LKA 148TCD 152CHL 156CHN 158TWN 170COL 174COM 178COG 180COD 188CRI 191HRV 192CUB 196CYP 203CZE 204BEN 208DNK 212DMA 214DOM 218ECU 222SLV 226GNQ 231ETH 232ERI 233EST 238FLK 242FJI 246FIN 250FRA 260ATF 262DJI 266GAB 268GEO 270GMB 275PSE 276DEU 288GHA 296KIR 300GRC 304GRL 308GRD 320GTM 324GIN 328GUY 332HTI 336VAT 340HND 348HUN 352ISL 356IND 360IDN 364IRN 368IRQ 372IRL 376ISR 380ITA 384CIV 388JAM 392JPN 398KAZ 400JOR 404KEN 408PRK 410KOR 414KWT 417KGZ 418LAO 422LBN 426LSO 428LVA 430LBR 434LBY 438LIE 440LTU 442LUX 450MDG 454MWI 458MYS 462MDV 466MLI 470MLT 478MRT 480MUS 484MEX 492MCO 496MNG 498MDA 499MNE 504MAR 508MOZ 512OMN 516NAM 524NPL 528NLD 540NCL 548VUT 554NZL 558NIC 562NER 566NGA 578NOR 583FSM 584MHL 585PLW 586PAK 591PAN 598PNG 600PRY 604PER 608PHL 616POL 620PRT 624GNB 626TLS 630PRI 634QAT 642ROU 643RUS 646RWA 659KNA 662LCA 670VCT 674SMR 678STP 682SAU 686SEN 688SRB 690SYC 694SLE 702SGP 703SVK 704VNM 705SVN 706SOM 710ZAF 716ZWE 724ESP 728SSD 729SDN 732ESH 740SUR 748SWZ 752SWE 756CHE 760SYR 762TJK 764THA 768TGO 776TON 780TTO 784ARE 788TUN 792TUR 795TKM 800UGA 804UKR 807MKD 818EGY 826GBR 834TZA 840USA 854BFA 858URY 860UZB 862VEN 882WSM 887YEM 894ZMB';

/** Islands that lie nearer to another country than to the one they belong to. */
const farIslands = '060GBR 136GBR 234DNK 248FIN 258FRA 531NLD 533NLD 831GBR 832GBR 833GBR';

/** The atlas follows the Rhine, but the old town of Constance lies on the other bank. */
const constance: Polygon = [
  { latitude: 47.673, longitude: 9.15 },
  { latitude: 47.673, longitude: 9.19 },
  { latitude: 47.656, longitude: 9.183 },
  { latitude: 47.653, longitude: 9.175 },
  { latitude: 47.656, longitude: 9.167 },
  { latitude: 47.664, longitude: 9.15 },
];

interface CountryCode {
  /** ISO 3166-1 numeric. */
  readonly code: string;
  /** ISO 3166-1 alpha-3. */
  readonly id: string;
}

const countryCodes: readonly CountryCode[] = `${codes} ${farIslands}`
  .split(' ')
  .map((pair) => ({ code: pair.slice(0, 3), id: pair.slice(3) }));

const homeCountries = ['AUT', 'DEU', 'CZE', 'SVK'];
/** Where customers travel, the borders tell neighbouring towns apart and know the islands. */
const finelyDrawn = new Set(
  'ALB AUT BEL BIH CHE CYP CZE DEU DNK ESP EST FRA GRC HRV HUN ITA LIE LTU LUX LVA MCO MLT MNE NLD POL PRT SMR SVK SVN TUR'.split(
    ' ',
  ),
);

function decodedArc({ transform }: Atlas, arc: Arc): readonly Vertex[] {
  let [x, y] = [0, 0];
  const degrees = (value: number) => Math.round(value * 1000) / 1000;
  return arc.map(([dx, dy]) => {
    x += dx;
    y += dy;
    return {
      latitude: degrees(y * transform.scale[1] + transform.translate[1]),
      longitude: degrees(x * transform.scale[0] + transform.translate[0]),
    };
  });
}

/** A ring names its arcs; a negative number means the arc is walked backwards. */
function ringVertices(atlas: Atlas, ring: Ring): Polygon {
  return ring.flatMap((index) => {
    const arc = atlas.arcs[index < 0 ? ~index : index] ?? [];
    const vertices = decodedArc(atlas, arc);
    // The last vertex of an arc is the first one of the next.
    return (index < 0 ? vertices.toReversed() : vertices).slice(0, -1);
  });
}

function outerRings(shape: CountryShape): readonly Ring[] {
  const polygons = (shape.type === 'Polygon' ? [shape.arcs] : shape.arcs) as readonly Ring[][];
  return polygons.flatMap(([outer]) => (outer ? [outer] : []));
}

/**
 * A line that crosses 180° would seem to run back around the whole earth. It goes on beyond 180°
 * instead, and stands a second time on the other side.
 */
function unrolled(polygon: Polygon): readonly Polygon[] {
  let turn = 0;
  const continued = polygon.map(({ latitude, longitude }, index) => {
    const step = longitude - (polygon.at(index - 1)?.longitude ?? longitude);
    if (Math.abs(step) > 180) turn -= Math.sign(step) * 360;
    return { latitude, longitude: longitude + turn };
  });
  const beyond = continued.find(({ longitude }) => Math.abs(longitude) > 180);
  // What does not come back to its start goes around a pole.
  if (!beyond || turn !== 0) return [polygon];
  const back = Math.sign(beyond.longitude) * 360;
  return [continued, continued.map((each) => ({ ...each, longitude: each.longitude - back }))];
}

function bordersOf({ code, id }: CountryCode): readonly Polygon[] {
  const atlases = finelyDrawn.has(id) ? [fine] : [coarse, fine];
  for (const atlas of atlases) {
    const shape = atlas.objects.countries.geometries.find((country) => country.id === code);
    if (!shape) continue;
    const polygons = outerRings(shape).map((ring) => ringVertices(atlas, ring));
    return polygons.filter(({ length }) => length >= 3).flatMap(unrolled);
  }
  throw new Error(`The atlas has no country ${code}`);
}

function geocodesOf(countries: readonly CountryCode[], tenant: Tenant): Geocode[] {
  return countries.map((country) => geocodeOf(country, bordersOf(country), tenant));
}

function geocodeOf(
  { code, id }: CountryCode,
  borders: readonly Polygon[],
  tenant: Tenant,
): Geocode {
  const names = new Intl.DisplayNames(localeOf[tenant].replace('_', '-'), { type: 'region' });
  const region = new Intl.Locale(`und-${code}`).region ?? code;
  const polygonset = borders.map((polygon) => ({ polygon }));
  return { id, name: names.of(region) ?? id, geometry: { coordinates: { polygonset } } };
}

function extent({ geometry }: Geocode): number {
  const latitudes = geometry.coordinates.polygonset.flatMap(({ polygon }) =>
    polygon.map((vertex) => vertex.latitude),
  );
  return Math.max(...latitudes) - Math.min(...latitudes);
}

/** The countries whose borders decide what counts as being at home. */
export function homeGeocodes(tenant: Tenant): { readonly geocodelist: readonly Geocode[] } {
  const home = countryCodes.filter(({ id }) => homeCountries.includes(id));
  return { geocodelist: geocodesOf(home, tenant) };
}

/** Small countries stand first, so that one lying inside another is found before it. */
export function worldGeocodes(tenant: Tenant): { readonly geocodelist: readonly Geocode[] } {
  const countries = [
    ...geocodesOf(countryCodes, tenant),
    geocodeOf({ code: '276', id: 'DEU' }, [constance], tenant),
  ];
  const bySize = countries.map((country) => ({ country, size: extent(country) }));
  return {
    geocodelist: bySize.sort((a, b) => a.size - b.size).map(({ country }) => country),
  };
}
