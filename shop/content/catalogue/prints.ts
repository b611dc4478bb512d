import { listed } from '../language.ts';
import type { Text } from '../texts/text.ts';
import { attributes, deliveryDays } from './attributes.ts';
import { printSteps } from './first-use-steps.ts';
import type { PrintArea, Product, ProductStatus, ProductVariant } from './model.ts';

type Finish = 'gloss' | 'matt';
type Cut = 'ideal' | 'classic';

interface Print {
  readonly key: string;
  readonly status?: ProductStatus;
  readonly paperFormat: string;
  readonly finish: Finish;
  /** How often each photo comes, if not once. */
  readonly setOf?: number;
  readonly cuts: Readonly<Partial<Record<Cut, PrintArea>>>;
  readonly name: Text;
  readonly description: Text;
  readonly previewImages: readonly string[];
  readonly allowedFeatures?: readonly string[];
}

const small: Print['cuts'] = {
  ideal: { width: { from: 130, to: 150 }, height: 100 },
  classic: { width: { from: 150, to: 150 }, height: 100 },
};
const large: Print['cuts'] = {
  ideal: { width: { from: 170, to: 195 }, height: 130 },
  classic: { width: { from: 180, to: 180 }, height: 130 },
};
const square: Print['cuts'] = { classic: { width: { from: 100, to: 100 }, height: 100 } };

const finishes: Readonly<Record<Finish, Text>> = {
  gloss: { de: 'glänzend', cs: 'lesklé', sk: 'lesklé' },
  matt: { de: 'matt', cs: 'matné', sk: 'matné' },
};

const papers: Readonly<Record<Finish, Text>> = {
  gloss: {
    de: 'Glänzendes Fotopapier',
    cs: 'Lesklý fotopapír',
    sk: 'Lesklý fotopapier',
  },
  matt: { de: 'Mattes Fotopapier', cs: 'Matný fotopapír', sk: 'Matný fotopapier' },
};

const cutNames: Readonly<Record<Cut, Text>> = {
  ideal: { de: 'ganzes Foto', cs: 'celá fotka', sk: 'celá fotka' },
  classic: { de: 'festes Format', cs: 'pevný formát', sk: 'pevný formát' },
};

const printName = (size: string, finish: Finish): Text => ({
  de: `Fotos ${size} ${finishes[finish].de}`,
  cs: `Fotky ${size} ${finishes[finish].cs}`,
  sk: `Fotky ${size} ${finishes[finish].sk}`,
});

const glossy: Text = {
  de: 'Kräftige Farben und klare Kontraste auf glänzendem Papier. Der Klassiker fürs Album.',
  cs: 'Syté barvy a jasné kontrasty na lesklém papíru. Klasika do alba.',
  sk: 'Sýte farby a jasné kontrasty na lesklom papieri. Klasika do albumu.',
};
const matt: Text = {
  de: 'Weiche, spiegelfreie Oberfläche ohne Fingerabdrücke. Schön im Rahmen und an der Wand.',
  cs: 'Jemný povrch bez odlesků a otisků prstů. Hezké v rámečku i na stěně.',
  sk: 'Jemný povrch bez odleskov a odtlačkov prstov. Pekné v rámiku aj na stene.',
};

const prints: readonly Print[] = [
  {
    key: 'PRINT_10_GLOSS',
    paperFormat: '10x15',
    finish: 'gloss',
    cuts: small,
    name: printName('10 × 15', 'gloss'),
    description: glossy,
    previewImages: ['product-prints-gloss', 'product-prints-box'],
  },
  {
    key: 'PRINT_10_MATT',
    paperFormat: '10x15',
    finish: 'matt',
    cuts: small,
    name: printName('10 × 15', 'matt'),
    description: matt,
    previewImages: ['product-prints-matt', 'product-prints-box'],
  },
  {
    key: 'PRINT_13_GLOSS',
    paperFormat: '13x18',
    finish: 'gloss',
    cuts: large,
    name: printName('13 × 18', 'gloss'),
    description: glossy,
    previewImages: ['product-prints-gloss', 'product-prints-box'],
  },
  {
    key: 'PRINT_13_MATT',
    status: 'Inactive',
    paperFormat: '13x18',
    finish: 'matt',
    cuts: large,
    name: printName('13 × 18', 'matt'),
    description: matt,
    previewImages: ['product-prints-matt', 'product-prints-box'],
  },
  {
    key: 'PRINT_SQ',
    paperFormat: '10x10',
    finish: 'matt',
    setOf: 4,
    cuts: square,
    name: {
      de: 'Quadratfotos im Viererset',
      cs: 'Čtvercové fotky po čtyřech',
      sk: 'Štvorcové fotky po štyroch',
    },
    description: {
      de: 'Jedes Foto kommt viermal, 10 × 10 cm und matt: eines für dich, drei zum Verschenken.',
      cs: 'Každá fotka přijde čtyřikrát, 10 × 10 cm a matná: jedna pro tebe, tři na rozdání.',
      sk: 'Každá fotka príde štyrikrát, 10 × 10 cm a matná: jedna pre teba, tri na rozdanie.',
    },
    previewImages: ['product-prints-square', 'product-prints-box'],
    allowedFeatures: ['PNG_IMAGE_CORRECTION', 'SKIP_PROJECT_SAVE'],
  },
];

function variantOf(print: Print, cut: Cut, contentArea: PrintArea): ProductVariant {
  return {
    key: `${print.key}_${cut}`,
    attributeValues: attributes({ printCutType: cut }),
    displayInfo: {
      name: print.name,
      variantTitle: listed(print.name, cutNames[cut]),
    },
    contentArea,
  };
}

function variantsOf(print: Print): readonly ProductVariant[] {
  const cuts: readonly Cut[] = ['ideal', 'classic'];
  return cuts.flatMap((cut) => {
    const area = print.cuts[cut];
    return area ? [variantOf(print, cut, area)] : [];
  });
}

function printProduct(print: Print): Product {
  const productVariants = variantsOf(print);
  return {
    key: print.key,
    type: 'photos',
    status: print.status ?? 'Active',
    attributeValues: attributes({
      paperFormat: print.paperFormat,
      printFinish: print.finish,
      ...(print.setOf ? { photosPerSet: print.setOf } : {}),
      minimumResolution: 150,
      renderResolution: 300,
    }),
    allowedFeatures: print.allowedFeatures ?? ['PNG_IMAGE_CORRECTION', 'SAVE_PROJECT_REMINDER'],
    addOns: [],
    displayInfo: {
      name: print.name,
      description: print.description,
      previewImages: print.previewImages,
      displayAttributeValues: attributes({
        displayFormat: `${print.paperFormat.replace('x', ' × ')} cm`,
        displayPaper: papers[print.finish],
        displayDelivery: deliveryDays(2, 3),
      }),
    },
    productVariants,
    contentAreas: [],
    contentArea: productVariants[0]?.contentArea,
    contentLayouts: [],
    layoutRegions: [],
    calendariums: [],
    ftusSteps: printSteps.filter((step) => step.type === 'BLEED'),
  };
}

export const printProducts = prints.map(printProduct);
