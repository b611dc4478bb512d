import { lettersPerFooterLine } from '../design/calendar-drawings.ts';
import {
  calendarContentAreas,
  calendarGeometry,
  type CalendarFormat,
  type PhotoRegion,
} from '../geometry/calendar-pages.ts';
import type { Size } from '../geometry/model.ts';
import { edges, untrimmed } from '../geometry/rect.ts';
import type { Text } from '../texts/text.ts';
import { raisedPrint } from './add-ons.ts';
import { attributes, deliveryDays } from './attributes.ts';
import { allFeatures } from './features.ts';
import { calendarSteps } from './first-use-steps.ts';
import type { AddOnGroup, CalendariumModel, DisplayInfo, Product } from './model.ts';

const bleed = 3;
/** White frame around photos and grid, measured from the untrimmed edge. */
const margin = 15;
const gap = 7;

type CalendarShape = 'portrait' | 'landscape' | 'square';

interface Grid {
  readonly model: CalendariumModel;
  readonly photos: PhotoRegion;
}

const sheet: Readonly<Record<CalendarShape, Size>> = {
  portrait: { width: 210, height: 297 },
  landscape: { width: 297, height: 210 },
  square: { width: 300, height: 300 },
};

type GridDesign = 'classic' | 'strip' | 'planner' | 'number';

interface GridPlace {
  /** The middle and the size of the grid, in millimetres. */
  readonly position: Omit<CalendariumModel['svgPosition'], 'rotation'>;
  readonly name: string;
  readonly photos: PhotoRegion;
}

function gridAt(
  shape: CalendarShape,
  design: GridDesign,
  { position, name, photos }: GridPlace,
): Grid {
  const svgTemplateId = `calendarium-${design}-${shape}`;
  const model = {
    id: `${design}-${shape}`,
    svgTemplateId,
    nameTranslationKey: name,
    specialDaysMaxCharsPerLine: lettersPerFooterLine(svgTemplateId, position),
    innerPageLayoutRegionSetId: photos.setId,
    svgPosition: { ...position, rotation: 0 },
  };
  return { model, photos };
}

function gridBelow(shape: CalendarShape, design: GridDesign, height: number): Grid {
  const page = untrimmed({ trim: sheet[shape], bleed });
  return gridAt(shape, design, {
    position: {
      centerX: page.width / 2,
      centerY: page.height - margin - height / 2,
      width: page.width - 2 * margin,
      height,
    },
    name: `calendarium-${design}-all-bottom`,
    photos: {
      setId: `above-${design}`,
      margins: edges(margin, margin, margin + height + gap, margin),
    },
  });
}

function gridBeside(shape: CalendarShape, design: GridDesign, width: number): Grid {
  const page = untrimmed({ trim: sheet[shape], bleed });
  return gridAt(shape, design, {
    position: {
      centerX: page.width - margin - width / 2,
      centerY: page.height / 2,
      width,
      height: page.height - 2 * margin,
    },
    name: `calendarium-${design}-all-side`,
    photos: {
      setId: `beside-${design}`,
      margins: edges(margin, margin + width + gap, margin, margin),
    },
  });
}

/** The month grids drawn from templates, each with the part of the page it leaves to the photos. */
const grids: Readonly<Record<CalendarShape, readonly Grid[]>> = {
  portrait: [
    gridBelow('portrait', 'classic', 104),
    gridBelow('portrait', 'strip', 48),
    gridBelow('portrait', 'number', 74),
    gridBelow('portrait', 'planner', 150),
  ],
  landscape: [
    gridBelow('landscape', 'strip', 31),
    gridBeside('landscape', 'classic', 98),
    gridBelow('landscape', 'number', 64),
    gridBeside('landscape', 'planner', 140),
  ],
  square: [
    gridBelow('square', 'classic', 96),
    gridBelow('square', 'strip', 31),
    gridBelow('square', 'number', 70),
    gridBelow('square', 'planner', 140),
  ],
};

interface Calendar {
  readonly key: string;
  readonly shape: CalendarShape;
  readonly displayInfo: DisplayInfo;
  readonly addOns?: readonly AddOnGroup[];
  readonly attributeValues?: Readonly<Record<string, string>>;
}

const details = (format: Text, paper: Text) =>
  attributes({
    displayFormat: format,
    displayPages: {
      de: 'Deckblatt und 12 Monate',
      cs: 'titulní list a 12 měsíců',
      sk: 'titulný list a 12 mesiacov',
    },
    displayPaper: paper,
    displayBinding: {
      de: 'Weiße Spiralbindung mit Aufhänger',
      cs: 'Bílá kroužková vazba s háčkem',
      sk: 'Biela krúžková väzba s háčikom',
    },
    displayDelivery: deliveryDays(3, 5),
  });

const premiumPaper = {
  de: 'Mattes Fotopapier, 250 g/m²',
  cs: 'Matný fotopapír, 250 g/m²',
  sk: 'Matný fotopapier, 250 g/m²',
};

const calendars: readonly Calendar[] = [
  {
    key: 'CAL_A4P',
    shape: 'portrait',
    attributeValues: { format: 'A4P' },
    addOns: raisedPrint('RAISED_GOLD_CALENDAR'),
    displayInfo: {
      name: {
        de: 'Wandkalender A4 hoch',
        cs: 'Nástěnný kalendář A4 na výšku',
        sk: 'Nástenný kalendár A4 na výšku',
      },
      description: {
        de: 'Ein Jahr lang jeden Monat ein Lieblingsfoto. Start in jedem Monat möglich. Feiertage stehen schon darin, Geburtstage trägst du dazu ein.',
        cs: 'Celý rok každý měsíc jedna oblíbená fotka. Kalendář může začínat kterýmkoli měsícem. Státní svátky už v něm jsou, narozeniny si doplníš.',
        sk: 'Celý rok každý mesiac jedna obľúbená fotka. Kalendár sa môže začínať ktorýmkoľvek mesiacom. Sviatky už v ňom sú, narodeniny si doplníš.',
      },
      previewImages: [
        'product-calendar-portrait',
        'product-calendar-kitchen',
        'product-calendar-detail',
      ],
      displayAttributeValues: details(
        { de: '21 × 29,7 cm', cs: '21 × 29,7 cm', sk: '21 × 29,7 cm' },
        premiumPaper,
      ),
    },
  },
  {
    key: 'CAL_A4L',
    shape: 'landscape',
    attributeValues: { format: 'A4L' },
    displayInfo: {
      name: {
        de: 'Wandkalender A4 quer',
        cs: 'Nástěnný kalendář A4 na šířku',
        sk: 'Nástenný kalendár A4 na šírku',
      },
      description: {
        de: 'Viel Raum für weite Landschaften, darunter schlank alle Tage des Monats. Ruhig, klar und gut lesbar.',
        cs: 'Hodně místa pro široké krajiny, pod nimi úzký pruh se všemi dny měsíce. Klidný, přehledný a dobře čitelný.',
        sk: 'Veľa miesta pre široké krajiny, pod nimi úzky pruh so všetkými dňami mesiaca. Pokojný, prehľadný a dobre čitateľný.',
      },
      previewImages: [
        'product-calendar-landscape',
        'product-calendar-kitchen',
        'product-calendar-detail',
      ],
      displayAttributeValues: details(
        { de: '29,7 × 21 cm', cs: '29,7 × 21 cm', sk: '29,7 × 21 cm' },
        premiumPaper,
      ),
    },
  },
  {
    key: 'CAL_SQ',
    shape: 'square',
    attributeValues: { format: 'SQ' },
    displayInfo: {
      name: {
        de: 'Wandkalender Quadrat',
        cs: 'Čtvercový nástěnný kalendář',
        sk: 'Štvorcový nástenný kalendár',
      },
      description: {
        de: 'Das moderne Format fürs Wohnzimmer: 30 × 30 cm, genug Platz für zwei, drei Fotos im Monat.',
        cs: 'Moderní formát do obýváku: 30 × 30 cm, dost místa na dvě až tři fotky měsíčně.',
        sk: 'Moderný formát do obývačky: 30 × 30 cm, dosť miesta na dve až tri fotky mesačne.',
      },
      previewImages: [
        'product-calendar-square',
        'product-calendar-kitchen',
        'product-calendar-detail',
      ],
      displayAttributeValues: details(
        { de: '30 × 30 cm', cs: '30 × 30 cm', sk: '30 × 30 cm' },
        premiumPaper,
      ),
    },
  },
  {
    key: 'ECAL_A4P',
    shape: 'portrait',
    attributeValues: { coverSpaceBetweenTextAndImage: '6' },
    displayInfo: {
      name: {
        de: 'Öko-Kalender A4',
        cs: 'Ekokalendář A4',
        sk: 'Ekokalendár A4',
      },
      subName: {
        de: '100 % Recyclingpapier',
        cs: '100% recyklovaný papír',
        sk: '100 % recyklovaný papier',
      },
      description: {
        de: 'Gedruckt auf Recyclingpapier mit feiner Struktur, ganz ohne Plastik. Die Farben wirken weicher, fast wie gemalt.',
        cs: 'Tištěný na recyklovaný papír s jemnou strukturou, úplně bez plastu. Barvy působí měkčeji, skoro jako malované.',
        sk: 'Tlačený na recyklovaný papier s jemnou štruktúrou, úplne bez plastu. Farby pôsobia mäkšie, skoro ako maľované.',
      },
      previewImages: ['product-calendar-eco', 'product-calendar-detail'],
      displayAttributeValues: details(
        { de: '21 × 29,7 cm', cs: '21 × 29,7 cm', sk: '21 × 29,7 cm' },
        {
          de: 'Recyclingpapier, 220 g/m²',
          cs: 'Recyklovaný papír, 220 g/m²',
          sk: 'Recyklovaný papier, 220 g/m²',
        },
      ),
    },
  },
];

function switchableFrom(key: string): string {
  return calendars
    .map((calendar) => calendar.key)
    .filter((other) => other !== key)
    .join(',');
}

function calendarProduct(calendar: Calendar): Product {
  const format: CalendarFormat = {
    productKey: calendar.key,
    trim: sheet[calendar.shape],
    bleed,
    photoRegions: grids[calendar.shape].map((grid) => grid.photos),
  };
  const addOns = calendar.addOns ?? [];
  return {
    key: calendar.key,
    type: 'calendar',
    status: 'Active',
    attributeValues: attributes({
      pages: 13,
      layoutStyleResizeFactor: 1,
      renderResolution: 300,
      minimumResolution: 120,
      defaultFontSize: 24,
      maxNumberOfImages: 500,
      maxImagesPerPageAI: 4,
      maxImagesPerPageManual: 14,
      pageLabelsGenerator: 'calendar',
      switchableProducts: switchableFrom(calendar.key),
      ...calendar.attributeValues,
    }),
    allowedFeatures: allFeatures('calendar', addOns.length > 0),
    addOns,
    displayInfo: calendar.displayInfo,
    productVariants: [],
    contentAreas: calendarContentAreas(format),
    ...calendarGeometry(format),
    calendariums: grids[calendar.shape].map((grid) => grid.model),
    ftusSteps: calendarSteps,
  };
}

export const calendarProducts = calendars.map(calendarProduct);
