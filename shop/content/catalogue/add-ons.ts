import type { AddOnGroup, AddOnOption } from './model.ts';

const gold = {
  de: 'Reliefdruck in Gold',
  cs: 'Zlatý reliéfní tisk',
  sk: 'Zlatá reliéfna tlač',
};
const silver = {
  de: 'Reliefdruck in Silber',
  cs: 'Stříbrný reliéfní tisk',
  sk: 'Strieborná reliéfna tlač',
};
const copper = {
  de: 'Reliefdruck in Kupfer',
  cs: 'Měděný reliéfní tisk',
  sk: 'Medená reliéfna tlač',
};

/** Options with the same conversion key stand for one another when a project changes its product. */
export const addOnOptions: readonly AddOnOption[] = [
  {
    productKey: 'RAISED_GOLD',
    status: 'Active',
    localizedName: gold,
    conversionKey: 'raised-print-gold',
    color: '#b58d3d',
  },
  {
    productKey: 'RAISED_SILVER',
    status: 'Active',
    localizedName: silver,
    conversionKey: 'raised-print-silver',
    color: '#979da3',
  },
  {
    productKey: 'RAISED_COPPER',
    status: 'Inactive',
    localizedName: copper,
    conversionKey: 'raised-print-copper',
    color: '#ad6b45',
  },
  {
    productKey: 'RAISED_GOLD_WIDE',
    status: 'Active',
    localizedName: gold,
    conversionKey: 'raised-print-gold',
    color: '#b58d3d',
  },
  {
    productKey: 'RAISED_GOLD_CALENDAR',
    status: 'Active',
    localizedName: gold,
    conversionKey: 'raised-print-gold',
    color: '#b58d3d',
  },
];

/** Smaller letters close up under the varnish, larger ones crack. */
const printableSizes = { minFontSize: 30, maxFontSize: 200 };

export function raisedPrint(...optionKeys: readonly string[]): readonly AddOnGroup[] {
  return [
    {
      type: 'RaisedPrintAddOn',
      options: optionKeys.map((productKey) => ({
        productKey,
        type: 'RaisedPrintAddOn',
        ...printableSizes,
      })),
    },
  ];
}
