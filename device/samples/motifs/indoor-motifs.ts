import { type Film, dayFilm } from '../darkroom/film';
import { focusOn } from '../darkroom/lens';
import { type Colour, lightOf, Picture, type Frame } from '../darkroom/picture';
import { between, type Random, seededRandom } from '../darkroom/random';
import { type Lamp, Relief, type Shape } from '../relief/relief';
import {
  berry,
  cakeTop,
  citrusSlice,
  coffeeBean,
  coffeeCup,
  cookie,
  dollop,
  grapefruit,
  leaf,
  lemon,
  lemonade,
  linen,
  orange,
  pizza,
  plate,
  salami,
  strawberry,
  woodTable,
} from '../relief/tableware';
import type { Motif } from './motif';

const windowLight: Lamp = {
  direction: [-0.72, -0.5, 0.48],
  colour: [1.5, 1.3, 1.02],
  shade: [0.22, 0.25, 0.31],
  shadow: 0.95,
  softness: 0.12,
  dapple: 0.35,
};

const gardenLight: Lamp = { ...windowLight, direction: [0.5, -0.55, 0.67], dapple: 0.6 };

const tableFilm: Film = { ...dayFilm, glow: 0.09, vignette: 0.3 };

const darkWood = woodTable(lightOf('#8a5f3c'), lightOf('#3f2816'), 4);
const oak = woodTable(lightOf('#c9a176'), lightOf('#85603c'), 3);
const greyWood = woodTable(lightOf('#c4bcae'), lightOf('#847c70'), 5);
const whiteCloth = linen(lightOf('#e6dfd2'));
const blueCloth = linen(lightOf('#7f93a3'));

const green = leaf(lightOf('#3f6b2a'));
const mint = leaf(lightOf('#4d8a3c'));
const blueberry = berry(lightOf('#2c3466'), lightOf('#7d8cb8'), 0.2);
const raspberry = berry(lightOf('#b02745'), lightOf('#d56a7f'), 0.15);
const cherry = berry(lightOf('#7a1020'), lightOf('#a01c2c'), 0.9);
const tomato = berry(lightOf('#c8321c'), lightOf('#dc5a30'), 0.8);

/** Lays things on the table; places and sizes are shares of the longer side, from the middle. */
class Table {
  readonly relief: Relief;
  private readonly long: number;

  constructor(frame: Frame, top: Shape) {
    this.relief = new Relief(frame.width, frame.height);
    this.long = Math.max(frame.width, frame.height);
    this.relief.lay({ x: frame.width / 2, y: frame.height / 2, size: this.long }, top);
  }

  put(shape: Shape, x: number, y: number, size: number, turn = 0, reach = 1): void {
    const { width, height } = this.relief;
    this.relief.lay(
      {
        x: width / 2 + x * this.long,
        y: height / 2 + y * this.long,
        size: size * this.long,
        turn,
        reach,
      },
      shape,
    );
  }

  ring(shape: Shape, x: number, y: number, radius: number, count: number, size: number): void {
    for (let index = 0; index < count; index++) {
      const angle = (index / count) * Math.PI * 2;
      this.put(shape, x + Math.cos(angle) * radius, y + Math.sin(angle) * radius, size, angle);
    }
  }

  scatter(
    random: Random,
    shape: Shape,
    x: number,
    y: number,
    spread: number,
    count: number,
    size: number,
  ) {
    for (let index = 0; index < count; index++) {
      const angle = random() * Math.PI * 2;
      const away = Math.sqrt(random()) * spread;
      const grown = size * between(random, 0.85, 1.15);
      this.put(shape, x + Math.cos(angle) * away, y + Math.sin(angle) * away, grown, random() * 6);
    }
  }
}

const onTable =
  (
    top: Shape,
    seed: number,
    set: (table: Table, random: Random) => void,
    lamp = windowLight,
  ): Motif =>
  (frame) => {
    const table = new Table(frame, top);
    set(table, seededRandom(seed));
    const picture = new Picture(frame.width, frame.height);
    table.relief.lightOnto(picture, lamp);
    focusOn(picture, { x: 0.46, y: 0.5, radius: 0.26, blur: 0.006 });
    return { picture, film: tableFilm };
  };

function layCake(table: Table, cream: Colour, fruit: Shape, other: Shape): void {
  table.put(plate(), 0, 0, 0.3);
  table.put(cakeTop(cream, lightOf('#c98f52')), 0, 0, 0.235);
  table.ring(dollop(lightOf('#fbf4e8')), 0, 0, 0.19, 14, 0.027);
  table.ring(fruit, 0, 0, 0.125, 11, 0.036);
  table.ring(other, 0, 0, 0.062, 7, 0.022);
  table.put(fruit, 0, 0, 0.036, 0.6);
  table.put(mint, 0.035, -0.035, 0.03, -0.7);
}

export const indoorMotifs = {
  morningCoffee: onTable(darkWood, 1, (table, random) => {
    table.put(plate(), -0.12, -0.01, 0.2);
    table.put(coffeeCup, -0.12, -0.01, 0.12, -0.5, 1.5);
    table.put(cookie, 0.22, 0.09, 0.078);
    table.put(cookie, 0.3, 0.0, 0.075, 2);
    table.scatter(random, coffeeBean, 0.26, -0.2, 0.09, 15, 0.012);
  }),
  breakfastInTheGarden: onTable(
    whiteCloth,
    2,
    (table, random) => {
      table.put(plate(), -0.2, 0.06, 0.17);
      table.ring(strawberry, -0.2, 0.06, 0.07, 6, 0.034);
      table.scatter(random, blueberry, -0.2, 0.06, 0.035, 9, 0.014);
      table.put(plate(), 0.2, -0.08, 0.14);
      table.put(coffeeCup, 0.2, -0.08, 0.085, 0.7, 1.5);
      table.put(lemonade(lightOf('#f0b43c')), 0.17, 0.2, 0.068);
      table.put(mint, -0.36, -0.2, 0.05, 0.6);
      table.put(mint, -0.31, -0.23, 0.045, 1.9);
    },
    gardenLight,
  ),
  citrus: onTable(greyWood, 3, (table, random) => {
    table.put(citrusSlice(orange), -0.2, -0.09, 0.12, 0.2);
    table.put(citrusSlice(grapefruit), 0.05, 0.07, 0.135, 0.5);
    table.put(citrusSlice(lemon), 0.28, -0.08, 0.09, 0.1);
    table.put(citrusSlice(orange), 0.33, 0.17, 0.1, 0.9);
    table.put(citrusSlice(lemon), -0.26, 0.18, 0.085, 0.6);
    table.put(green, -0.05, -0.19, 0.075, 0.4);
    table.put(green, 0.13, -0.2, 0.065, 2.6);
    table.scatter(random, blueberry, -0.08, 0.24, 0.05, 7, 0.014);
  }),
  berryCake: onTable(blueCloth, 4, (table) =>
    layCake(table, lightOf('#f7ead6'), strawberry, blueberry),
  ),
  cherryCake: onTable(
    oak,
    5,
    (table, random) => {
      layCake(table, lightOf('#6b3a22'), cherry, raspberry);
      table.scatter(random, cherry, 0.37, 0.17, 0.05, 5, 0.02);
    },
    gardenLight,
  ),
  pizzaForEveryone: onTable(
    oak,
    6,
    (table, random) => {
      table.put(pizza, -0.02, 0, 0.285);
      table.scatter(random, salami, -0.02, 0, 0.2, 12, 0.036);
      table.scatter(random, mint, -0.02, 0, 0.2, 8, 0.032);
      table.scatter(random, tomato, 0.4, -0.2, 0.05, 5, 0.026);
      table.put(green, 0.38, 0.22, 0.05, 0.6);
    },
    gardenLight,
  ),
  lemonadeBreak: onTable(
    greyWood,
    7,
    (table, random) => {
      table.put(lemonade(lightOf('#f2cf5a')), -0.17, -0.05, 0.105);
      table.put(lemonade(lightOf('#e78a6a')), 0.1, 0.07, 0.105);
      table.put(citrusSlice(lemon), -0.2, -0.02, 0.055, 0.3);
      table.put(citrusSlice(grapefruit), 0.13, 0.1, 0.06, 0.3);
      table.put(citrusSlice(lemon), 0.32, -0.14, 0.08);
      table.scatter(random, mint, 0.32, 0.19, 0.05, 4, 0.045);
    },
    gardenLight,
  ),
  cookiesAndCoffee: onTable(whiteCloth, 8, (table, random) => {
    table.put(plate(lightOf('#5d7482')), -0.08, 0, 0.24);
    for (const [x, y] of [
      [-0.16, -0.06],
      [0.01, -0.05],
      [-0.08, 0.09],
      [-0.07, -0.01],
    ] as const) {
      table.put(cookie, x, y, 0.082, random() * 6);
    }
    table.put(coffeeCup, 0.3, -0.1, 0.09, 0.4, 1.5);
  }),
} satisfies Record<string, Motif>;
