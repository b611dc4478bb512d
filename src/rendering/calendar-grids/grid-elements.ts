/** The elements of a grid's template are known by their ids. */
export function findElement(svg: Element, id: string): SVGElement | undefined {
  return svg.querySelector<SVGElement>(`#${id}`) ?? undefined;
}

export function requireElement(svg: Element, id: string): SVGElement {
  const element = findElement(svg, id);
  if (element) return element;
  throw new Error(`The calendar grid ${svg.id} has no element ${id}`);
}

export function requireNumber(element: Element, attribute: string): number {
  const value = Number.parseFloat(element.getAttribute(attribute) ?? '');
  if (Number.isFinite(value)) return value;
  throw new Error(`The element ${element.id} of a calendar grid needs a number as ${attribute}`);
}

/** Most texts of a template may be missing. */
export function writeText(svg: Element, id: string, text: string): void {
  const element = findElement(svg, id);
  if (element) element.textContent = text;
}
