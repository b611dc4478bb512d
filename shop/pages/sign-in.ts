import { sampleCustomers, type SampleCustomer } from '../customers/customers.ts';
import { html, type Html } from './html.ts';
import { carriedFields, pageHtml } from './layout.ts';
import type { Visit } from './visit.ts';

export interface SignInState {
  /** Where the application waits for the session; empty when a page of the shop asks. */
  readonly returnUrl: string;
  readonly next: 'checkout' | 'profile';
  readonly email?: string;
  readonly notice?: string;
}

export function signInPage(visit: Visit, state: SignInState): string {
  const { texts } = visit;
  const hidden = carriedFields(visit, { url: state.returnUrl, next: state.next });
  const content = html`<h1>${texts.signInTitle}</h1>
    <p class="lead">${texts.signInText}</p>
    ${state.notice && html`<p class="notice" role="alert">${state.notice}</p>`}
    <form class="card stack" method="post" action="/login">
      ${hidden}
      <label
        >${texts.email}
        <input
          type="email"
          name="email"
          value="${state.email}"
          autocomplete="username"
          required
          ${!state.email && 'autofocus'}
        />
      </label>
      <label
        >${texts.password}
        <input
          type="password"
          name="password"
          autocomplete="current-password"
          required
          ${state.email && 'autofocus'}
        />
      </label>
      <button class="primary">${texts.signIn}</button>
    </form>
    <section class="samples">
      <h2>${texts.sampleTitle}</h2>
      <p>${texts.sampleText}</p>
      ${sampleCustomers.map((customer) => sampleForm(visit, customer, hidden))}
    </section>`;
  return pageHtml(visit, { title: texts.signIn, content });
}

const sampleForm = ({ texts }: Visit, customer: SampleCustomer, hidden: readonly Html[]) =>
  html`<form class="sample" method="post" action="/login">
    ${hidden}
    <input type="hidden" name="email" value="${customer.email}" />
    <input type="hidden" name="password" value="${customer.password}" />
    <div>
      <strong>${customer.firstName} ${customer.lastName}</strong>
      ${customer.isDesigner && html`<span>${texts.designer}</span>`}
      <code>${customer.email}</code>
      <code>${customer.password}</code>
    </div>
    <button aria-label="${texts.sampleSignIn(customer.firstName)}">${texts.signIn}</button>
  </form>`;
