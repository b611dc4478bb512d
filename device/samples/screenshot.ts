import { newCanvas } from '../canvas';
import type { Frame } from './darkroom/picture';

const paper = '#ffffff';
const ink = '#26302c';
const faint = '#8b948f';

/** A phone's screen with the plan of a walk. */
export function drawScreenshot({ width, height }: Frame): ImageData {
  const context = newCanvas(width, height, { willReadFrequently: true });
  context.scale(width / 390, height / 844);
  context.fillStyle = paper;
  context.fillRect(0, 0, 390, 844);
  drawMap(context);
  drawFacts(context);
  drawStatusBar(context);
  return context.getImageData(0, 0, width, height);
}

type Context = OffscreenCanvasRenderingContext2D;

function write(context: Context, text: string, x: number, y: number, size: number, colour = ink) {
  context.fillStyle = colour;
  context.font = `${size > 18 ? 600 : 400} ${size}px system-ui, sans-serif`;
  context.fillText(text, x, y);
}

function drawStatusBar(context: Context): void {
  write(context, '9:41', 28, 32, 15);
  context.fillStyle = ink;
  context.fillRect(334, 21, 24, 11);
  for (let bar = 0; bar < 4; bar++) {
    context.fillRect(302 + bar * 6, 30 - bar * 2.5, 4, 2 + bar * 2.5);
  }
}

function drawMap(context: Context): void {
  context.fillStyle = '#e6ecd9';
  context.fillRect(0, 48, 390, 452);
  for (const [colour, x, y, radius] of [
    ['#cfdfba', 90, 150, 130],
    ['#c3d7ac', 330, 390, 150],
    ['#a9cfe0', 262, 205, 62],
    ['#a9cfe0', 225, 232, 48],
  ] as const) {
    context.fillStyle = colour;
    context.beginPath();
    context.arc(x, y, radius, 0, Math.PI * 2);
    context.save();
    context.clip(new Path2D('M0 48H390V500H0Z'));
    context.fill();
    context.restore();
  }
  drawRoute(context, '#ffffff', 9);
  drawRoute(context, '#d05a34', 5);
  for (const [x, y] of [
    [52, 446],
    [318, 92],
  ] as const) {
    context.fillStyle = '#d05a34';
    context.beginPath();
    context.arc(x, y, 9, 0, Math.PI * 2);
    context.fill();
  }
}

function drawRoute(context: Context, colour: string, width: number): void {
  context.strokeStyle = colour;
  context.lineWidth = width;
  context.lineCap = 'round';
  context.stroke(
    new Path2D('M52 446C110 410 60 350 128 318S150 246 196 292S330 330 322 250S296 150 318 92'),
  );
}

function drawFacts(context: Context): void {
  write(context, '12,4 km', 28, 556, 34);
  write(context, '4 h 10 min', 28, 588, 17, faint);
  context.strokeStyle = '#5f8a6c';
  context.fillStyle = '#dfeadd';
  context.lineWidth = 3;
  const heights = [0, 12, 20, 42, 58, 54, 76, 96, 88, 104, 92, 60, 38, 30, 12];
  const line = heights.map((height, index) => `${28 + index * 24} ${762 - height}`).join('L');
  context.fill(new Path2D(`M${line}L364 772L28 772Z`));
  context.stroke(new Path2D(`M${line}`));
  write(context, '640 m', 28, 800, 14, faint);
  write(context, '1 482 m', 308, 800, 14, faint);
}
