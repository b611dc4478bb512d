import type { ContentCategory } from '../../content-types.ts';
import type { Texts } from '../texts/text.ts';

/** A category without a place of its own comes last. */
export const bundleCategories: readonly ContentCategory[] = [
  { name: 'TRAVEL', sortIndex: 10 },
  { name: 'CHILDREN', sortIndex: 12 },
  { name: 'CELEBRATION', sortIndex: 20 },
  { name: 'SEASONS', sortIndex: 22 },
  { name: 'PAPER', sortIndex: 24 },
  { name: 'SKY', sortIndex: 27 },
  { name: 'NATURE', sortIndex: 30 },
  { name: 'CALM', sortIndex: 40 },
  { name: 'PATTERN', sortIndex: 50 },
  { name: 'ARROWS', sortIndex: 60 },
  { name: 'WORDS', sortIndex: 70 },
  { name: 'FRAMES', sortIndex: 80 },
  { name: 'ALBUM', sortIndex: 83 },
  { name: 'SHAPES', sortIndex: 86 },
];

export const categoryNames: Texts = {
  TRAVEL: { de: 'Reisen', cs: 'Cestování', sk: 'Cestovanie' },
  CHILDREN: { de: 'Kinder', cs: 'Děti', sk: 'Deti' },
  CELEBRATION: { de: 'Feiern', cs: 'Oslavy', sk: 'Oslavy' },
  SEASONS: { de: 'Jahreszeiten', cs: 'Roční období', sk: 'Ročné obdobia' },
  PAPER: { de: 'Papier', cs: 'Papír', sk: 'Papier' },
  SKY: { de: 'Himmel', cs: 'Obloha', sk: 'Obloha' },
  NATURE: { de: 'Natur', cs: 'Příroda', sk: 'Príroda' },
  CALM: { de: 'Ruhig', cs: 'Klidné', sk: 'Pokojné' },
  PATTERN: { de: 'Muster', cs: 'Vzory', sk: 'Vzory' },
  ARROWS: { de: 'Pfeile und Striche', cs: 'Šipky a čáry', sk: 'Šípky a čiary' },
  WORDS: { de: 'Worte', cs: 'Slova', sk: 'Slová' },
  FRAMES: { de: 'Rahmen', cs: 'Rámečky', sk: 'Rámčeky' },
  ALBUM: { de: 'Fotoalbum', cs: 'Fotoalbum', sk: 'Fotoalbum' },
  SHAPES: { de: 'Formen', cs: 'Tvary', sk: 'Tvary' },
  MONTH_OPEN: {
    de: 'Luftiges Monatsblatt',
    cs: 'Vzdušná měsíční tabulka',
    sk: 'Vzdušná mesačná tabuľka',
  },
  MONTH_FRAMED: {
    de: 'Monatsblatt mit Rahmen',
    cs: 'Měsíční tabulka s rámečkem',
    sk: 'Mesačná tabuľka s rámčekom',
  },
  // Where the control page puts what designers have exported from the editor.
  STUDIO: { de: 'Aus dem Studio', cs: 'Ze studia', sk: 'Zo štúdia' },
};
