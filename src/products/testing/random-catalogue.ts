import { seededRandom, type SeededRandom } from '@/core/testing/seeded-random';
import type { ProductPrice } from '@/model/valid-prices';
import type {
  ProductCategory,
  ProductGroup,
  ProductMetadata,
  ProductSelectionModel,
} from '../catalogue/catalogue-model';
import { newAttribute, newCatalogue, newCategory, newGroup, newProduct } from './catalogue-fixture';

const ATTRIBUTES = ['size', 'paper', 'finish'];
const VALUES = ['a', 'b', 'c'];

export interface RandomCatalogue {
  readonly catalogue: ProductSelectionModel;
  readonly prices: readonly ProductPrice[];
}

/** Every group has ten products, which leave some combinations of three attributes out. */
export function randomCatalogue(seed: number, groupCount: number): RandomCatalogue {
  const random = seededRandom(seed);
  const members = Array.from({ length: groupCount }, (_, index) => productsOf(index, random));
  const products = members.flat();
  const productGroups = members.map(groupOf);
  const rootCategory = categoryOf('Root', productGroups, random);
  const prices = products.map(({ key }) => ({
    productKey: key,
    prices: [{ price: 1 + random.below(900), validFrom: new Date(0), priceUnit: 'PIECE' }],
  }));
  return { catalogue: newCatalogue({ products, productGroups, rootCategory }), prices };
}

function productsOf(group: number, random: SeededRandom): ProductMetadata[] {
  const combinations = new Set<string>();
  while (combinations.size < 10) {
    combinations.add(ATTRIBUTES.map(() => random.pick(VALUES)).join(''));
  }
  return [...combinations].map((combination) => {
    const attributes = ATTRIBUTES.map((key, index) => [key, combination.charAt(index)]);
    const status = random.below(5) === 0 ? 'Inactive' : 'Active';
    return newProduct(`G${group}-${combination}`, Object.fromEntries(attributes), { status });
  });
}

function groupOf(members: readonly ProductMetadata[], index: number): ProductGroup {
  const attributes = ATTRIBUTES.map((key, position) => {
    const used = VALUES.filter((value) =>
      members.some(({ attributeValues }) => attributeValues[position]?.value === value),
    );
    return newAttribute(key, used, used.slice(-1));
  });
  const keys = members.map(({ key }) => key);
  return newGroup(`G${index}`, keys, attributes);
}

/** Spreads the groups over a tree in which names repeat at different places. */
function categoryOf(
  name: string,
  groups: readonly ProductGroup[],
  random: SeededRandom,
): ProductCategory {
  const own = Math.min(groups.length, 1 + random.below(4));
  const rest = groups.slice(own);
  const half = Math.ceil(rest.length / 2);
  const parts = [rest.slice(0, half), rest.slice(half)].filter(({ length }) => length > 0);
  return newCategory(
    name,
    groups.slice(0, own).map(({ productGroupId }) => productGroupId),
    parts.map((part, index) => categoryOf(`Part ${index} & more`, part, random)),
  );
}
