import { hiddenFields, html } from '../pages/html.ts';
import type { ControlState } from './control-state.ts';
import { cartErrors, losableAnswers } from './switches.ts';

type Choices = Readonly<Record<string, string>>;

/** Plain forms, one for each thing the shop can do differently. */
export function controlPage(state: ControlState, notice = ''): string {
  return html`<!doctype html>
    <html lang="en">
      <head>
        <meta charset="utf-8" />
        <meta name="viewport" content="width=device-width, initial-scale=1" />
        <meta name="referrer" content="same-origin" />
        <title>Shop control · Lumavo</title>
        <link rel="icon" type="image/svg+xml" href="/assets/icon.svg" />
        <link rel="stylesheet" href="/assets/shop.css" />
      </head>
      <body>
        <main class="wide control">
          <h1>Shop control</h1>
          <p class="lead">Make the shop change its mind and see how the application takes it.</p>
          ${notice && html`<p class="notice" role="alert">${notice}</p>`} ${answers(state)}
          ${content(state)} ${products(state)} ${bundles(state)} ${projects(state)}
          <section class="card">
            <h2>Start again</h2>
            <p>Removes customers, projects, photos, orders and every change made here.</p>
            ${button({ action: 'reset' }, 'Reset to the first start')}
          </section>
        </main>
      </body>
    </html> `.text;
}

const answers = ({ switches }: ControlState) =>
  html`<section class="card">
    <h2>Answers</h2>
    ${toggle('versionNotSupported', 'The application is too old', switches.versionNotSupported)}
    ${toggle('invalidPhotoSize', 'Uploads have an invalid size', switches.invalidPhotoSize)}
    ${toggle('silent', 'No answer at all', switches.silent)}
    ${choose({ action: 'lostAnswer' }, 'Do it, but lose the answer to', switches.lostAnswer, {
      '': 'nothing',
      ...Object.fromEntries(losableAnswers.map((name) => [name, name])),
    })}
    ${choose({ action: 'cartError' }, 'The cart refuses with', switches.cartError, {
      '': 'nothing',
      ...Object.fromEntries(cartErrors.map((code) => [code, code])),
    })}
    <form method="post" action="/control">
      ${hiddenFields({ action: 'delay' })}
      <label
        >Every answer waits, in milliseconds
        <input type="number" name="value" value="${switches.delay}" min="0" max="120000" />
      </label>
      <button>Set</button>
    </form>
    ${button({ action: 'expireSessions' }, 'Expire all sessions')}
  </section>`;

const content = ({ hasLargeUpdate }: ControlState) =>
  html`<section class="card">
    <h2>New content</h2>
    <p>Devices download it at their next start.</p>
    <form method="post" action="/control">
      ${hiddenFields({ action: 'newVersion' })}
      <button name="value" value="catalogue">New catalogue</button>
      <button name="value" value="prices">New prices</button>
      <button name="value" value="texts">New texts</button>
      <button name="value" value="everything">Everything new</button>
    </form>
    ${toggle('largeUpdate', 'The update has more than 5 MB', hasLargeUpdate)}
  </section>`;

const products = ({ products, switches }: ControlState) =>
  html`<section class="card">
    <h2>Products</h2>
    ${productKeys(products, switches).map((productKey) => {
      const product = products.find(({ key }) => key === productKey);
      const change = switches.products[productKey];
      return html`<details>
        <summary>${productKey} <small>${product?.status ?? 'withdrawn'}</small></summary>
        ${choose({ action: 'availability', productKey }, 'Availability', change?.availability, {
          '': 'as seeded',
          INACTIVE: 'temporarily not available',
          WITHDRAWN: 'gone for good',
        })}
        <form method="post" action="/control">
          ${hiddenFields({ action: 'feature', productKey })}
          <label>Feature <input name="feature" list="features" required /></label>
          <button name="value" value="allow">Allow</button>
          <button name="value" value="forbid">Forbid</button>
          <button name="value" value="">As seeded</button>
        </form>
        <p><small>${product?.allowedFeatures.join(', ')}</small></p>
      </details>`;
    })}
    <datalist id="features">
      ${[...new Set(products.flatMap((product) => product.allowedFeatures))].map(
        (feature) => html`<option>${feature}</option>`,
      )}
    </datalist>
  </section>`;

const productKeys = (products: ControlState['products'], switches: ControlState['switches']) => [
  ...new Set([...products.map(({ key }) => key), ...Object.keys(switches.products)]),
];

const bundles = ({ bundles, switches }: ControlState) =>
  html`<section class="card">
    <h2>Design bundles</h2>
    ${[...Map.groupBy(bundles, ({ type }) => type)].map(
      ([type, group]) =>
        html`<details>
          <summary>${type} <small>${group.length}</small></summary>
          ${group.map((bundle) => bundleForms(bundle, switches.bundles[bundle.id]))}
        </details>`,
    )}
    <form method="post" action="/control/import" enctype="multipart/form-data">
      <label
        >Import a layout, template or calendar grid that was exported from the editor
        <input type="file" name="design" accept=".zip" required />
      </label>
      <button>Import</button>
    </form>
  </section>`;

const bundleForms = (
  { id, assetFileName, status }: ControlState['bundles'][number],
  removal: string | undefined,
) =>
  html`<details>
    <summary>${assetFileName} <small>${status}</small></summary>
    ${choose({ action: 'bundle', bundleId: id }, 'State', removal, {
      '': 'as seeded',
      SOFT_DELETED: 'no longer offered',
      DELETED: 'gone, also from projects',
    })}
    ${button({ action: 'newBundleFiles', bundleId: id }, 'New version of its files')}
  </details>`;

const projects = ({ projects }: ControlState) =>
  html`<section class="card">
    <h2>Cloud projects</h2>
    ${projects.length === 0 && html`<p>Nobody has saved a project yet.</p>`}
    ${projects.map(
      ({ id, tenant, name, contentVersion, customer }) =>
        html`<details>
          <summary>
            ${name} <small>${customer}, ${tenant}, version ${contentVersion}</small>
          </summary>
          ${button({ action: 'newerProject', projectId: id }, 'Saved by another device')}
          ${button({ action: 'deleteProject', projectId: id }, 'Deleted by another device')}
        </details>`,
    )}
  </section>`;

const button = (values: Choices, label: string) =>
  html`<form method="post" action="/control">
    ${hiddenFields(values)}
    <button>${label}</button>
  </form>`;

const toggle = (action: string, label: string, isOn: boolean) =>
  html`<form method="post" action="/control">
    ${hiddenFields({ action, value: isOn ? 'off' : 'on' })}
    <span>${label}: <strong>${isOn ? 'yes' : 'no'}</strong></span>
    <button>${isOn ? 'Back to normal' : 'Switch on'}</button>
  </form>`;

const choose = (values: Choices, label: string, current: string | undefined, choices: Choices) =>
  html`<form method="post" action="/control">
    ${hiddenFields(values)}
    <label
      >${label}
      <select name="value">
        ${Object.entries(choices).map(([value, text]) =>
          value === (current ?? '')
            ? html`<option value="${value}" selected>${text}</option>`
            : html`<option value="${value}">${text}</option>`,
        )}
      </select>
    </label>
    <button>Set</button>
  </form>`;
