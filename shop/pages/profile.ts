import type { Order } from '../cart/orders.ts';
import type { Customer } from '../customers/customers.ts';
import { backToDesigning, priceRow } from './checkout.ts';
import { html } from './html.ts';
import { carriedFields, longDate, money, pageHtml } from './layout.ts';
import type { Visit } from './visit.ts';

export function profilePage(visit: Visit, customer: Customer, orders: readonly Order[]): string {
  const { texts } = visit;
  const content = html`<h1>${texts.greeting(customer.firstName)}</h1>
    <p class="lead">${customer.firstName} ${customer.lastName}</p>
    <section class="stack">
      <h2>${texts.orders}</h2>
      ${
        orders.length > 0
          ? orders.map((order) => orderCard(visit, order))
          : html`<p>${texts.noOrders}</p>`
      }
      ${backToDesigning(visit, 'primary')}
    </section>
    ${designerSwitch(visit, customer)}`;
  return pageHtml(visit, { title: texts.profile, content, isWide: true });
}

const orderCard = (visit: Visit, { number, orderedAt, total, entries }: Order) =>
  html`<article class="card stack">
    <h3>${visit.texts.orderNumber(number)}</h3>
    <p>${longDate(visit, orderedAt)}</p>
    ${entries.map(
      (entry) =>
        html`<table>
          <caption>
            ${entry.quantity > 1 && html`${entry.quantity} × `}${entry.name || visit.texts.unnamed}
          </caption>
          ${entry.lines.map((line) => priceRow(visit, line))}
        </table>`,
    )}
    <p>${visit.texts.total} <strong>${money(visit, total)}</strong></p>
  </article>`;

const designerSwitch = (visit: Visit, { isDesigner }: Customer) =>
  html`<form class="card stack" method="post" action="/profile">
    ${carriedFields(visit)}
    <h2>${visit.texts.designerTools}</h2>
    <p>${visit.texts.designerToolsText}</p>
    <button name="designer" value="${isDesigner ? 'off' : 'on'}">
      ${isDesigner ? visit.texts.turnOff : visit.texts.turnOn}
    </button>
  </form>`;
