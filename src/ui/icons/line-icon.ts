import { ElementRef, inject } from '@angular/core';
import type { IconNode } from 'lucide';

const SVG = 'http://www.w3.org/2000/svg';

const frame = {
  viewBox: '0 0 24 24',
  fill: 'none',
  stroke: 'currentColor',
  'stroke-width': '1.75',
  'stroke-linecap': 'round',
  'stroke-linejoin': 'round',
} as const;

/** Draws the icon into the element of the directive that is being created. */
export function lineIcon(drawing: IconNode): SVGElement {
  const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  const graphic = svgElement('svg', { ...frame, class: 'line-icon', 'aria-hidden': 'true' });
  graphic.append(...drawing.map(([name, attributes]) => svgElement(name, attributes)));
  host.append(graphic);
  return graphic;
}

/** The same drawing as an address, for styles that use it as a mask, and for canvases. */
export function iconAddress(drawing: IconNode, look: Attributes = { stroke: '#000' }): string {
  const shapes = drawing.map(([name, attributes]) => `<${name} ${attributeText(attributes)}/>`);
  const source = `<svg xmlns='${SVG}' ${attributeText({ ...frame, ...look })}>${shapes.join('')}</svg>`;
  return `data:image/svg+xml,${encodeURIComponent(source)}`;
}

type Attributes = IconNode[number][1];

function attributeText(attributes: Attributes): string {
  return Object.entries(attributes)
    .map(([name, value]) => `${name}='${value}'`)
    .join(' ');
}

function svgElement(name: string, attributes: Attributes): SVGElement {
  const element = document.createElementNS(SVG, name) as SVGElement;
  for (const [key, value] of Object.entries(attributes)) element.setAttribute(key, String(value));
  return element;
}
