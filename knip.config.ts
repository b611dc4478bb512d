import type { KnipConfig } from 'knip';

/** Asks what the application itself needs; the other run asks the tests as well. */
const isForProduction = process.argv.includes('--production');

/**
 * Entries with an exclamation mark belong to the application. What is marked `@public` in the code
 * belongs to the common vocabulary, whether or not anybody uses it yet.
 */
export default {
  entry: [
    'device/**/*.worker.ts!',
    'src/ui/playground/main.ts!',
    'src/**/benchmark.ts!',
    'shop/{main,content/content,content/check-texts,content/art/photographs/take}.ts!',
    'shop/seeding/seed-worker.ts!',
    'tools/**/*.{ts,mjs}!',
    'src/analysis/layout/testing/sample-layouts.ts',
    '{src,device}/**/*.spec.ts',
    '{shop,tools}/**/*.test.ts',
    'e2e/**/*.spec.ts',
  ],
  project: [
    '{src,device,shop,tools,e2e}/**/*.{ts,mjs}!',
    '!{src,device,shop,tools}/**/{testing/**,*.spec.ts,*.test.ts}!',
    '!e2e/**!',
  ],
  paths: { '@/*': ['./src/*'] },
  include: ['files', 'exports', 'types'],
  ignoreIssues: {
    // Vocabulary as well, and nothing else in the file.
    'src/core/platform-services/context-menu-api.ts': ['files'],
    'src/core/predicate.ts': ['files'],
    'src/products/catalogue/product-errors.ts': ['files'],
    'src/products/configuration/generic-product-configurer.ts': ['files'],
    'src/ui/pipes/distinct-until-changed.ts': ['files'],
    // Its template reads them.
    'src/photos/editor/crop-option.ts': ['exports'],
  },
  // Tests may reach into a file for what only that file uses.
  ignoreExportsUsedInFile: isForProduction,
} satisfies KnipConfig;
