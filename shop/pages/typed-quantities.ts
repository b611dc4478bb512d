import { setQuantity } from '../cart/cart.ts';
import type { Customer } from '../customers/customers.ts';
import type { TenantShop } from '../shop.ts';

/** A page that was left open knows old quantities, so only what was typed counts. */
export const quantityNames = (projectId: string) => ({
  typed: `quantity-${projectId}`,
  shown: `shown-${projectId}`,
});

/** Answers whether the cart's form came with quantities that it had not shown. */
export function takeTypedQuantities(
  tenant: TenantShop,
  customer: Customer,
  fields: Readonly<Record<string, string | undefined>>,
): boolean {
  const lines = Object.keys(fields).flatMap((name) => /^shown-(.+)$/.exec(name)?.[1] ?? []);
  const typed = lines.flatMap((projectId) => {
    const names = quantityNames(projectId);
    const quantity = Number(fields[names.typed]);
    const isTyped = quantity >= 1 && quantity !== Number(fields[names.shown]);
    return isTyped ? [{ projectId, quantity }] : [];
  });
  for (const { projectId, quantity } of typed) setQuantity(tenant, customer, projectId, quantity);
  return typed.length > 0;
}
