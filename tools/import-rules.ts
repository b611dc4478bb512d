/** The floors of `src/`, from the ground up. An area may import from its own floor and below. */
export const floors: readonly (readonly string[])[] = [
  ['core'],
  ['model'],
  ['ui'],
  ['platform'],
  ['backend'],
  ['resources'],
  ['products', 'projects', 'photos', 'analysis', 'canvas', 'rendering'],
  ['photobook', 'calendar', 'single-photos', 'manual-mode', 'dashboard'],
  ['app'],
];

/** Programs of their own: nothing of the application is imported there but what is listed. */
export const programs: Readonly<Record<string, readonly string[]>> = {
  device: ['src/core', 'src/model'],
  shop: [],
  tools: ['shop'],
  e2e: ['tools', 'shop'],
};

/** Imports that break a rule for the better, each with its reason. */
export const exceptions: readonly { from: string; to: string; because: string }[] = [
  {
    from: 'shop/content/check-texts.ts',
    to: 'src/ui/offline-texts/offline-texts.ts',
    because: 'The check for missing texts must know those that the application brings along.',
  },
  ...['common', 'controls', 'dialogs'].map((area) => ({
    from: 'src/ui/playground/playground-texts.ts',
    to: `shop/content/texts/${area}.ts`,
    because: 'The page of all controls shows them in every language without a running shop.',
  })),
];
