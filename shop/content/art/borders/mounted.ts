import type { Size } from '../../geometry/model.ts';
import { seededRandom } from '../random.ts';
import { filled, linear, n } from '../svg.ts';
import { type Border, type DrawBorder, inside, stroked, underFrame } from './border.ts';

type Side = 'top' | 'right' | 'bottom' | 'left';
type Colors = Readonly<Record<Side, string>>;

const card = '#fbf9f4';

const ring = (size: Size, from: number, to: number, color: string): string =>
  `<path d="${inside(size, from)}${inside(size, to)}" fill="${color}" fill-rule="evenodd"/>`;

/** The four bars of a frame, mitred at the corners, where nothing may shine through. */
function bars(size: Size, from: number, to: number, colors: Colors): string {
  const { width: w, height: h } = size;
  const [right, bottom, farRight, farBottom] = [w - to, h - to, w - from, h - from];
  const shapes: Readonly<Record<Side, string>> = {
    top: `M${from} ${from}H${farRight}L${right} ${to}H${to}Z`,
    right: `M${farRight} ${from}V${farBottom}L${right} ${bottom}V${to}Z`,
    bottom: `M${farRight} ${farBottom}H${from}L${to} ${bottom}H${right}Z`,
    left: `M${from} ${farBottom}V${from}L${to} ${to}V${bottom}Z`,
  };
  const drawn = (['top', 'bottom', 'left', 'right'] as const).map(
    (side) => `<path d="${shapes[side]}" fill="${colors[side]}"/>`,
  );
  return ring(size, from, to, colors.left) + drawn.join('');
}

/** Light from above leaves the shadow of a frame on what it holds. */
function shadow({ width, height }: Size, at: number, depth: number): string {
  const dark = [
    [0, '#1e1712', 0.34],
    [1, '#1e1712', 0],
  ] as const;
  const [across, down] = [width - 2 * at, height - 2 * at];
  return (
    filled(linear(dark), (fill) => `<path d="M${at} ${at}h${across}v${depth}H${at}Z" ${fill}/>`) +
    filled(
      linear(dark, [0, 0, 1, 0]),
      (fill) => `<path d="M${at} ${at}v${down}h${depth}V${at}Z" ${fill}/>`,
    )
  );
}

/** Where the card is cut at a slant. */
const cut: Colors = { top: '#d6d0c4', right: '#f4f1ea', bottom: '#fffefb', left: '#e0dbd0' };

const passepartout: DrawBorder = (size) => ({
  drawing:
    ring(size, 0, 76, card) + bars(size, 74, 80, cut) + stroked(inside(size, 1), '#d9d3c7', 2),
  mask: underFrame,
});

const gallery: DrawBorder = (size) => ({
  drawing:
    ring(size, 16, 80, card) +
    bars(size, 0, 18, { top: '#3a3735', right: '#1f1d1c', bottom: '#2a2826', left: '#302d2b' }) +
    shadow(size, 18, 9) +
    bars(size, 78, 83, cut),
  mask: underFrame,
});

/** Lines along the bars, as the tree has grown. */
function grain({ width, height }: Size, bar: number): string {
  const random = seededRandom(4);
  const lines = Array.from({ length: 11 }, (_, index) => {
    const at = 3 + (index / 11) * (bar - 5) + random() * 2;
    const [right, bottom] = [width - at, height - at];
    const swing = (random() - 0.5) * 5;
    const along = (length: number) => n(length / 2);
    return `M${n(at)} ${n(at)}q${along(right - at)} ${n(swing)} ${n(right - at)} 0q${n(swing)} ${along(bottom - at)} 0 ${n(bottom - at)}q${along(at - right)} ${n(swing)} ${n(at - right)} 0q${n(swing)} ${along(at - bottom)} 0 ${n(at - bottom)}`;
  });
  return stroked(lines.join(''), '#7c5430', 1.4, 'stroke-opacity=".38"');
}

const oak: DrawBorder = (size) => ({
  drawing:
    bars(size, 0, 46, { top: '#cfa678', right: '#b98d5e', bottom: '#c39768', left: '#c89e70' }) +
    grain(size, 46) +
    stroked(
      `M0 0L46 46M${size.width} 0l-46 46M0 ${size.height}l46-46M${size.width} ${size.height}l-46-46`,
      '#6d4826',
      1.4,
      'stroke-opacity=".55"',
    ) +
    bars(size, 42, 46, { top: '#8f673f', right: '#dcb98d', bottom: '#e4c39a', left: '#9c734a' }) +
    shadow(size, 46, 13),
  mask: underFrame,
});

/** The corners of cream paper that hold photos in albums. */
function albumCorners(size: Size): Border {
  const { width, height } = size;
  const corner = (x: number, y: number, turn: number) =>
    `<g transform="translate(${x} ${y})rotate(${turn})"><path d="M10 89L89 10" stroke="#1e1712" stroke-opacity=".28" stroke-width="7"/><path d="M0 0H98L0 98Z" fill="#eadfcb"/><path d="M7 74V7H74" fill="none" stroke="#c9b897" stroke-width="2.4"/></g>`;
  const corners = [
    corner(0, 0, 0),
    corner(width, 0, 90),
    corner(width, height, 180),
    corner(0, height, 270),
  ];
  return { drawing: ring(size, 0, 16, '#fdfbf7') + corners.join(''), mask: underFrame };
}

/** A strip of paper tape holds the photo at its upper edge. */
function tape(size: Size): Border {
  const { width, height } = size;
  const top = 34;
  const [left, right] = [width / 2 - 92, width / 2 + 92];
  const teeth = (down: 1 | -1) => `l5 ${down * 5}l-5 ${down * 5}`.repeat(6);
  const strip = `M${left} 2H${right}${teeth(1)}H${left}${teeth(-1)}Z`;
  const photo = (distance: number) =>
    `M${distance} ${top + distance}V${height - distance}H${width - distance}V${top + distance}Z`;
  return {
    drawing: `<path d="${photo(0)}${photo(18)}" fill="#fdfbf7" fill-rule="evenodd"/>${stroked(photo(1), '#d9d3c7', 2)}<path transform="rotate(-2 ${width / 2} 32)" d="${strip}" fill="#d9b98f" fill-opacity=".82"/>`,
    mask: `<path d="${photo(8)}"/>`,
  };
}

export const mounted = { passepartout, gallery, oak, albumCorners, tape };
