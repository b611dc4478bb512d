import { cartTotal, type CartEntry } from '../cart/cart.ts';
import { sealOf } from '../cart/orders.ts';
import type { PriceLine } from '../cart/price-lines.ts';
import { designAddress } from '../settings.ts';
import { html } from './html.ts';
import { carriedFields, money, pageHtml } from './layout.ts';
import type { Visit } from './visit.ts';

export function checkoutPage(visit: Visit, cart: readonly CartEntry[], notice?: string): string {
  const { texts } = visit;
  const content = html`<h1>${cart.length > 0 ? texts.cart : texts.cartEmpty}</h1>
    ${notice && html`<p class="notice" role="alert">${notice}</p>`}
    ${
      cart.length > 0
        ? html`<ul class="stack">
              ${cart.map((entry) => entryCard(visit, entry))}
            </ul>
            ${summary(visit, cart)}`
        : html`<p class="lead">${texts.cartEmptyText}</p>
            ${backToDesigning(visit, 'primary')}`
    }`;
  return pageHtml(visit, { title: texts.cart, content, isWide: true });
}

export function thanksPage(visit: Visit, orderNumber: number): string {
  const { texts, customer } = visit;
  const title = texts.thanks(customer?.firstName ?? '');
  const content = html`<h1>${title}</h1>
    <p class="lead">${texts.ordered(orderNumber)}</p>
    ${backToDesigning(visit, 'primary')}`;
  return pageHtml(visit, { title, content });
}

export const backToDesigning = ({ texts, proceedUrl, tenant }: Visit, look = '') =>
  proceedUrl
    ? html`<a class="button ${look}" href="${proceedUrl}">${texts.keepDesigning}</a>`
    : html`<a class="button ${look}" href="${designAddress(tenant.shop.settings)}"
        >${texts.design}</a
      >`;

const entryCard = (visit: Visit, entry: CartEntry) =>
  html`<li class="card cart-entry">
    ${
      entry.previewUrl
        ? html`<img src="${entry.previewUrl}" alt="" />`
        : html`<div class="no-picture"></div>`
    }
    <div class="stack">
      <h2>${entry.name || visit.texts.unnamed}</h2>
      <table>
        ${entry.lines.map((line) => priceRow(visit, line))}
      </table>
      <div class="cart-actions">
        ${quantityForm(visit, entry)} ${removeForm(visit, entry)}
        <strong>${money(visit, entry.total)}</strong>
      </div>
    </div>
  </li>`;

export const priceRow = (visit: Visit, line: PriceLine) =>
  html`<tr>
    <td>${line.quantity > 1 && html`${line.quantity} × `}${line.name}</td>
    <td>
      ${money(visit, line.total)}
      ${
        line.regularPrice !== undefined &&
        html`<s>${visit.texts.insteadOf(money(visit, line.regularPrice * line.quantity))}</s>`
      }
    </td>
  </tr>`;

const quantityForm = (visit: Visit, { projectId, quantity }: CartEntry) =>
  html`<form method="post" action="/checkout">
    ${carriedFields(visit, { projectId })}
    <label
      >${visit.texts.quantity}
      <input type="number" name="quantity" value="${quantity}" min="1" max="99" required />
    </label>
    <button name="action" value="change">${visit.texts.change}</button>
  </form>`;

const removeForm = (visit: Visit, { projectId }: CartEntry) =>
  html`<form method="post" action="/checkout">
    ${carriedFields(visit, { projectId })}
    <button class="quiet" name="action" value="remove">${visit.texts.remove}</button>
  </form>`;

const summary = (visit: Visit, cart: readonly CartEntry[]) =>
  html`<form class="summary" method="post" action="/checkout">
    ${carriedFields(visit, { seal: sealOf(cart) })}
    <p>
      ${visit.texts.total} <strong>${money(visit, cartTotal(cart))}</strong>
      <small>${visit.texts.taxes}</small>
    </p>
    <div>
      ${backToDesigning(visit)}
      <button class="primary" name="action" value="order">${visit.texts.order}</button>
    </div>
  </form>`;
