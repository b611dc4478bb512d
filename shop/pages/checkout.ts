import { cartTotal, largestQuantity, type CartEntry } from '../cart/cart.ts';
import { sealOf } from '../cart/orders.ts';
import type { PriceLine } from '../cart/price-lines.ts';
import { designAddress } from '../settings.ts';
import { hiddenFields, html } from './html.ts';
import { carriedFields, dateTime, money, pageHtml } from './layout.ts';
import { shippingCosts } from './stored-page.ts';
import { quantityNames } from './typed-quantities.ts';
import type { Visit } from './visit.ts';

/** Why the cart is shown in place of an order. */
export type CartNotice = 'newTotal' | 'cartChanged';

export function checkoutPage(
  visit: Visit,
  cart: readonly CartEntry[],
  notice?: CartNotice,
): string {
  const { texts } = visit;
  const content = html`<h1>${cart.length > 0 ? texts.cart : texts.cartEmpty}</h1>
    ${
      cart.length > 0
        ? [notice && noticeAbove(visit, cart, notice), cartForm(visit, cart)]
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

function noticeAbove(visit: Visit, cart: readonly CartEntry[], notice: CartNotice) {
  const { newTotal, cartChanged } = visit.texts;
  const text = notice === 'newTotal' ? newTotal(money(visit, cartTotal(cart))) : cartChanged;
  return html`<p class="notice" role="alert">${text}</p>`;
}

/** One form, so that no button forgets what was typed. Enter presses the first one. */
const cartForm = (visit: Visit, cart: readonly CartEntry[]) =>
  html`<form class="cart" method="post" action="/checkout">
    <button class="unseen" name="action" value="change" tabindex="-1" aria-hidden="true"></button>
    ${carriedFields(visit, { seal: sealOf(cart) })}
    <ul class="stack">
      ${cart.map((entry) => entryCard(visit, entry, isThereTwice(cart, entry)))}
    </ul>
    ${summary(visit, cart)}
  </form>`;

const isThereTwice = (cart: readonly CartEntry[], { name }: CartEntry) =>
  cart.filter((entry) => entry.name === name).length > 1;

const entryCard = (visit: Visit, entry: CartEntry, showsTime: boolean) =>
  html`<li class="card cart-entry">
    ${
      entry.previewUrl
        ? html`<img src="${entry.previewUrl}" alt="" />`
        : html`<div class="no-picture"></div>`
    }
    <div class="stack">
      <div>
        <h2>${entry.name || visit.texts.unnamed}</h2>
        ${showsTime && html`<small>${visit.texts.addedAt(dateTime(visit, entry.addedAt))}</small>`}
      </div>
      ${
        entry.isSold
          ? html`<table>
              ${entry.lines.map((line) => priceRow(visit, line))}
            </table>`
          : html`<p class="notice">${visit.texts.notSold}</p>`
      }
      <div class="cart-actions">
        ${entry.isSold && quantityField(visit, entry)}
        <button class="quiet" name="remove" value="${entry.projectId}" formnovalidate>
          ${visit.texts.remove}
        </button>
        ${entry.isSold && html`<strong>${money(visit, entry.total)}</strong>`}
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

function quantityField({ texts }: Visit, { projectId, quantity }: CartEntry) {
  const names = quantityNames(projectId);
  return html`<div class="cart-quantity">
    ${hiddenFields({ [names.shown]: String(quantity) })}
    <label
      >${texts.quantity}
      <input
        type="number"
        name="${names.typed}"
        value="${quantity}"
        min="1"
        max="${largestQuantity}"
        required
      />
    </label>
    <button name="action" value="change">${texts.change}</button>
  </div>`;
}

function summary(visit: Visit, cart: readonly CartEntry[]) {
  const { texts, tenant } = visit;
  const hasSold = cart.some(({ isSold }) => isSold);
  return html`<div class="summary">
    ${
      hasSold &&
      html`<p>
        ${texts.total} <strong>${money(visit, cartTotal(cart))}</strong>
        <small>${texts.taxes}</small>
        <small>${shippingCosts(tenant)}</small>
      </p>`
    }
    <div>
      ${backToDesigning(visit)}
      ${hasSold && html`<button class="primary" name="action" value="order">${texts.order}</button>`}
    </div>
  </div>`;
}
