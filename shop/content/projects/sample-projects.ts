import type { ContentContext, ContentProject, Tenant } from '../../content-types.ts';
import type { ProjectModel } from '../../projects/project-model.ts';
import { colorCombinations } from '../design/colors.ts';
import { textFor } from '../language.ts';
import type { Text } from '../texts/text.ts';
import { automaticBook } from './automatic-book.ts';
import type { Design } from './automatic-projects.ts';
import { photosOf } from './customer-photos.ts';
import { inEarlierVersion } from './earlier-version.ts';
import { bookByHand, postcard } from './manual-designs.ts';
import { printOrder } from './print-order.ts';
import { yearCalendar } from './year-calendar.ts';

interface Sample {
  readonly name: Text;
  readonly colors: keyof typeof colorCombinations;
  readonly make: (design: Design, tenant: Tenant) => ProjectModel;
  readonly daysLeft?: number;
}

/** Also some that the shop no longer knows everything of. */
const samples: readonly Sample[] = [
  {
    name: { de: 'Unser Jahr', cs: 'Náš rok', sk: 'Náš rok' },
    colors: 'paper',
    make: (design) =>
      automaticBook(design, {
        productKey: 'PB_A4P',
        cover: 'fjordFromAbove',
        photos: photosOf('02', '05', '07', '08', '10', '12'),
      }),
  },
  {
    name: { de: 'Unser Sommer', cs: 'Naše léto', sk: 'Naše leto' },
    colors: 'paper',
    make: (design) => bookByHand(design, 'PB_A4L', photosOf('07', '08')),
  },
  {
    name: { de: 'Kalender für Oma', cs: 'Kalendář pro babičku', sk: 'Kalendár pre babku' },
    colors: 'sand',
    make: (design, tenant) => yearCalendar(design, tenant, 'CAL_A4P', design.year + 2),
  },
  {
    name: {
      de: 'Abzüge vom Gartenfest',
      cs: 'Fotky ze zahradní slavnosti',
      sk: 'Fotky zo záhradnej oslavy',
    },
    colors: 'white',
    make: (design) => printOrder(design, photosOf('08')),
  },
  {
    name: { de: 'Küchenkalender', cs: 'Kalendář do kuchyně', sk: 'Kalendár do kuchyne' },
    colors: 'white',
    make: (design, tenant) => yearCalendar(design, tenant, 'ECAL_A4P', design.year + 1),
    daysLeft: 3,
  },
  {
    name: { de: 'Winter in den Bergen', cs: 'Zima na horách', sk: 'Zima na horách' },
    colors: 'sky',
    make: (design) =>
      inEarlierVersion(
        automaticBook(design, {
          productKey: 'PB_A4L',
          cover: 'snowyLake',
          photos: photosOf('02', '10'),
        }),
      ),
  },
  {
    name: { de: 'Norwegen', cs: 'Norsko', sk: 'Nórsko' },
    colors: 'white',
    make: (design) => ({
      ...automaticBook(design, {
        productKey: 'PB_A4P',
        cover: 'sailingDay',
        photos: photosOf('07'),
      }),
      productKey: 'PB_OLD',
      productVariantKey: 'PB_OLD_26',
    }),
  },
  {
    name: { de: 'Oma wird 80', cs: 'Babičce je 80', sk: 'Babka má 80' },
    colors: 'apricot',
    make: (design) =>
      automaticBook(design, {
        productKey: 'PB_A4P',
        cover: 'grandmother',
        photos: photosOf('08'),
        raisedPrint: 'RAISED_ROSE',
      }),
  },
  {
    name: { de: 'Grüße aus dem Wald', cs: 'Pozdrav z lesa', sk: 'Pozdrav z lesa' },
    colors: 'white',
    make: (design) => postcard(design, 'autumnForest', 'clipart-mushroom'),
  },
];

export const sampleProjects = ({ tenants, now }: ContentContext): readonly ContentProject[] =>
  tenants.flatMap(({ tenant }) =>
    samples.map(({ name, colors, make, daysLeft }, index) => {
      const title = textFor(tenant, name);
      const look = { ...colorCombinations[colors], font: 'lv-Lora', margin: 10 };
      const design = { name: title, title, look, year: now.getFullYear() - 1 };
      return { tenant, model: make(design, tenant), daysSinceChange: 1 + 4 * index, daysLeft };
    }),
  );
