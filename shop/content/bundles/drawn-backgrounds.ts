import { landscapes } from '../art/backgrounds/landscapes.ts';
import { papers } from '../art/backgrounds/papers.ts';
import { patterns } from '../art/backgrounds/patterns.ts';
import { skies } from '../art/backgrounds/skies.ts';
import { strewnPatterns } from '../art/backgrounds/strewn-patterns.ts';
import type { Text } from '../texts/text.ts';

export interface Background {
  readonly id: string;
  readonly name: Text;
  readonly category: 'PAPER' | 'SKY' | 'NATURE' | 'CALM' | 'PATTERN';
  readonly mandatory?: boolean;
  readonly productKeyGlobs?: readonly string[];
}

export interface DrawnBackground extends Background {
  readonly draw: () => string;
}

export const drawnBackgrounds: readonly DrawnBackground[] = [
  {
    id: 'background-handmade',
    name: { de: 'Büttenpapier', cs: 'Ruční papír', sk: 'Ručný papier' },
    category: 'PAPER',
    mandatory: true,
    draw: papers.handmade,
  },
  {
    id: 'background-kraft',
    name: { de: 'Packpapier', cs: 'Balicí papír', sk: 'Baliaci papier' },
    category: 'PAPER',
    mandatory: true,
    draw: papers.kraft,
  },
  {
    id: 'background-linen',
    name: { de: 'Leinen', cs: 'Lněné plátno', sk: 'Ľanové plátno' },
    category: 'PAPER',
    mandatory: true,
    draw: papers.linen,
  },
  {
    id: 'background-washi',
    name: { de: 'Japanpapier', cs: 'Japonský papír', sk: 'Japonský papier' },
    category: 'PAPER',
    draw: papers.washi,
  },
  {
    id: 'background-album-card',
    name: { de: 'Schwarzer Fotokarton', cs: 'Černý fotokarton', sk: 'Čierny fotokartón' },
    category: 'PAPER',
    draw: papers.albumCard,
  },
  {
    id: 'background-ruled',
    name: { de: 'Liniertes Papier', cs: 'Linkovaný papír', sk: 'Linajkový papier' },
    category: 'PAPER',
    draw: papers.ruled,
  },
  {
    id: 'background-squared',
    name: { de: 'Kariertes Papier', cs: 'Čtverečkovaný papír', sk: 'Štvorčekový papier' },
    category: 'PAPER',
    draw: papers.squared,
  },
  {
    id: 'background-dotted',
    name: { de: 'Gepunktetes Papier', cs: 'Tečkovaný papír', sk: 'Bodkovaný papier' },
    category: 'PAPER',
    draw: papers.dotted,
  },
  {
    id: 'background-map',
    name: { de: 'Wanderkarte', cs: 'Turistická mapa', sk: 'Turistická mapa' },
    category: 'PAPER',
    mandatory: true,
    draw: papers.map,
  },
  {
    id: 'background-summer-sky',
    name: { de: 'Schönwetterwolken', cs: 'Letní mráčky', sk: 'Letné obláčiky' },
    category: 'SKY',
    mandatory: true,
    draw: skies.summer,
  },
  {
    id: 'background-dawn',
    name: { de: 'Morgenrot', cs: 'Ranní červánky', sk: 'Ranné zore' },
    category: 'SKY',
    draw: skies.dawn,
  },
  {
    id: 'background-sunset',
    name: { de: 'Abendrot', cs: 'Večerní červánky', sk: 'Večerné zore' },
    category: 'SKY',
    draw: skies.sunset,
  },
  {
    id: 'background-night',
    name: { de: 'Sternenhimmel', cs: 'Hvězdné nebe', sk: 'Hviezdna obloha' },
    category: 'SKY',
    mandatory: true,
    draw: skies.night,
  },
  {
    id: 'background-northern-lights',
    name: { de: 'Polarlicht', cs: 'Polární záře', sk: 'Polárna žiara' },
    category: 'SKY',
    draw: skies.northernLights,
  },
  {
    id: 'background-snow',
    name: { de: 'Schneeflocken', cs: 'Sněhové vločky', sk: 'Snehové vločky' },
    category: 'SKY',
    draw: skies.snow,
  },
  {
    id: 'background-hills',
    name: { de: 'Sanfte Hügel', cs: 'Zvlněné kopce', sk: 'Zvlnené kopce' },
    category: 'NATURE',
    mandatory: true,
    draw: landscapes.hills,
  },
  {
    id: 'background-mountains',
    name: { de: 'Berge im Dunst', cs: 'Hory v oparu', sk: 'Hory v opare' },
    category: 'NATURE',
    draw: landscapes.mountains,
  },
  {
    id: 'background-forest',
    name: { de: 'Tannenwald', cs: 'Jedlový les', sk: 'Jedľový les' },
    category: 'NATURE',
    draw: landscapes.forest,
  },
  {
    id: 'background-sea',
    name: { de: 'Ruhige See', cs: 'Klidné moře', sk: 'Pokojné more' },
    category: 'NATURE',
    mandatory: true,
    draw: landscapes.sea,
  },
  {
    id: 'background-dunes',
    name: { de: 'Sanddünen', cs: 'Písečné duny', sk: 'Piesočné duny' },
    category: 'NATURE',
    draw: landscapes.dunes,
  },
  {
    id: 'background-eucalyptus',
    name: { de: 'Zarte Zweige', cs: 'Jemné větvičky', sk: 'Jemné vetvičky' },
    category: 'NATURE',
    mandatory: true,
    draw: landscapes.eucalyptus,
  },
  {
    id: 'background-evening-lights',
    name: { de: 'Lichter am Abend', cs: 'Večerní světla', sk: 'Večerné svetlá' },
    category: 'CALM',
    mandatory: true,
    draw: skies.evening,
  },
  {
    id: 'background-cutouts',
    name: { de: 'Runde Formen', cs: 'Oblé tvary', sk: 'Oblé tvary' },
    category: 'CALM',
    mandatory: true,
    draw: strewnPatterns.cutouts,
  },
  {
    id: 'background-speckles',
    name: { de: 'Vogelei', cs: 'Ptačí vajíčko', sk: 'Vtáčie vajíčko' },
    category: 'CALM',
    draw: strewnPatterns.speckles,
  },
  {
    id: 'background-swinging',
    name: { de: 'Schwingende Linien', cs: 'Vlnité linky', sk: 'Vlnité linky' },
    category: 'CALM',
    draw: patterns.swinging,
  },
  {
    id: 'background-waves',
    name: { de: 'Leise Wellen', cs: 'Tiché vlny', sk: 'Tiché vlny' },
    category: 'CALM',
    productKeyGlobs: ['CAL_*', 'ECAL_*'],
    draw: patterns.waves,
  },
  {
    id: 'background-stripes',
    name: { de: 'Streifen', cs: 'Proužky', sk: 'Prúžky' },
    category: 'PATTERN',
    draw: patterns.stripes,
  },
  {
    id: 'background-gingham',
    name: { de: 'Vichykaro', cs: 'Kanafas', sk: 'Kanafas' },
    category: 'PATTERN',
    mandatory: true,
    draw: patterns.gingham,
  },
  {
    id: 'background-crosses',
    name: { de: 'Kreuzchen', cs: 'Křížky', sk: 'Krížiky' },
    category: 'PATTERN',
    draw: patterns.crosses,
  },
  {
    id: 'background-dots',
    name: { de: 'Punkte', cs: 'Puntíky', sk: 'Bodky' },
    category: 'PATTERN',
    draw: patterns.polkaDots,
  },
  {
    id: 'background-herringbone',
    name: { de: 'Fischgrät', cs: 'Rybí kost', sk: 'Rybia kosť' },
    category: 'PATTERN',
    draw: patterns.herringbone,
  },
  {
    id: 'background-scales',
    name: { de: 'Fischschuppen', cs: 'Rybí šupiny', sk: 'Rybie šupiny' },
    category: 'PATTERN',
    draw: patterns.scales,
  },
  {
    id: 'background-tiles',
    name: { de: 'Fliesen', cs: 'Dlaždice', sk: 'Dlaždice' },
    category: 'PATTERN',
    draw: patterns.tiles,
  },
  {
    id: 'background-argyle',
    name: { de: 'Rauten', cs: 'Kosočtverce', sk: 'Kosoštvorce' },
    category: 'PATTERN',
    draw: patterns.argyle,
  },
  {
    id: 'background-triangles',
    name: { de: 'Dreiecke', cs: 'Trojúhelníky', sk: 'Trojuholníky' },
    category: 'PATTERN',
    draw: patterns.triangles,
  },
  {
    id: 'background-rainbows',
    name: { de: 'Regenbögen', cs: 'Duhy', sk: 'Dúhy' },
    category: 'PATTERN',
    draw: patterns.rainbows,
  },
  {
    id: 'background-confetti',
    name: { de: 'Konfetti', cs: 'Konfety', sk: 'Konfety' },
    category: 'PATTERN',
    mandatory: true,
    draw: strewnPatterns.confetti,
  },
  {
    id: 'background-hearts',
    name: { de: 'Herzchen', cs: 'Srdíčka', sk: 'Srdiečka' },
    category: 'PATTERN',
    draw: strewnPatterns.hearts,
  },
  {
    id: 'background-little-stars',
    name: { de: 'Sternchen', cs: 'Hvězdičky', sk: 'Hviezdičky' },
    category: 'PATTERN',
    draw: strewnPatterns.littleStars,
  },
  {
    id: 'background-blossoms',
    name: { de: 'Streublumen', cs: 'Kvítky', sk: 'Kvietky' },
    category: 'PATTERN',
    draw: strewnPatterns.blossoms,
  },
  {
    id: 'background-crystals',
    name: { de: 'Eiskristalle', cs: 'Ledové krystaly', sk: 'Ľadové kryštály' },
    category: 'PATTERN',
    draw: strewnPatterns.crystals,
  },
  {
    id: 'background-terrazzo',
    name: { de: 'Terrazzo', cs: 'Terazzo', sk: 'Terazzo' },
    category: 'PATTERN',
    draw: strewnPatterns.terrazzo,
  },
];
