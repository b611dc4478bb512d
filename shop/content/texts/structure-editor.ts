import type { Texts } from './text.ts';

export const texts: Texts = {
  'STRUCTURE.CHAPTER.ADD': {
    de: 'Kapitel hinzufügen',
    cs: 'Přidat kapitolu',
    sk: 'Pridať kapitolu',
  },
  'STRUCTURE.CHAPTER.ADD_IMAGES': { de: 'Fotos', cs: 'Fotky', sk: 'Fotky' },
  'STRUCTURE.CHAPTER.NOF_IMGS': {
    de: '{nof_selected_images} von {nof_images} {nof_images, plural, =1 {Foto} other {Fotos}} im Buch',
    cs: 'Fotky v knize: {nof_selected_images}/{nof_images}',
    sk: 'Fotky v knihe: {nof_selected_images}/{nof_images}',
  },
  'STRUCTURE.CHAPTER.REMOVE.DESCRIPTION': {
    de: 'Mit dem Kapitel verschwinden auch seine Fotos aus dem Buch. Was in deiner Galerie liegt, bleibt dort.',
    cs: 'Spolu s kapitolou zmizí z knihy i její fotky. Co máš v galerii, tam zůstane.',
    sk: 'Spolu s kapitolou zmiznú z knihy aj jej fotky. Čo máš v galérii, tam zostane.',
  },
  'STRUCTURE.CHAPTER.REMOVE.NAME': {
    de: 'Kapitel löschen',
    cs: 'Smazat kapitolu',
    sk: 'Zmazať kapitolu',
  },
  'STRUCTURE.CHAPTER.REMOVE.ONLY_IN_CLOUD': {
    de: 'Manche davon hat nur noch dieses Projekt.',
    cs: 'Některé z nich už má jen tenhle projekt.',
    sk: 'Niektoré z nich už má len tento projekt.',
  },
  'STRUCTURE.CHAPTER.REMOVE.STAYS_ON_COVER': {
    de: 'Was du davon für den Umschlag gewählt hast, bleibt dort.',
    cs: 'Co z nich máš na obálce, tam zůstane.',
    sk: 'Čo z nich máš na obálke, tam zostane.',
  },
  'STRUCTURE.CHAPTER.REMOVE.TITLE': {
    de: 'Kapitel löschen?',
    cs: 'Smazat kapitolu?',
    sk: 'Zmazať kapitolu?',
  },
  'STRUCTURE.CHAPTER.START': { de: 'Beginn', cs: 'Začátek', sk: 'Začiatok' },
  'STRUCTURE.CHAPTER.TITLE': { de: 'Kapitel {name}', cs: 'Kapitola {name}', sk: 'Kapitola {name}' },
  'STRUCTURE.PLACE': {
    de: 'Platz {place} von {count}',
    cs: 'Místo {place} z {count}',
    sk: 'Miesto {place} z {count}',
  },
  'STRUCTURE.SHOW_UNUSED': {
    de: 'Weggelassene Fotos zeigen',
    cs: 'Ukázat vynechané fotky',
    sk: 'Ukázať vynechané fotky',
  },
  'STRUCTURE_EDITOR_SUPPORT.CHAPTER_MARKER_DESCRIPTION': {
    de: 'Hier beginnt ein Kapitel. Zieh die Markierung vor ein anderes Foto, und das Kapitel beginnt dort.',
    cs: 'Tady začíná kapitola. Přetáhni značku před jinou fotku a kapitola začne tam.',
    sk: 'Tu sa začína kapitola. Presuň značku pred inú fotku a kapitola sa začne tam.',
  },
  'STRUCTURE_EDITOR_SUPPORT.EDIT_DESCRIPTION': {
    de: 'Gib dem Kapitel hier einen Titel und, wenn du magst, ein eigenes Aussehen.',
    cs: 'Tady dáš kapitole název a klidně i vlastní vzhled.',
    sk: 'Tu dáš kapitole názov a pokojne aj vlastný vzhľad.',
  },
  'STRUCTURE_EDITOR_SUPPORT.GENERAL_DESCRIPTION': {
    de: 'Zieh Fotos dorthin, wo sie hingehören. Was du abwählst, bleibt hier, kommt aber nicht ins Buch.',
    cs: 'Přetáhni fotky tam, kam patří. Co odznačíš, zůstane tady, ale do knihy se nedostane.',
    sk: 'Presuň fotky tam, kam patria. Čo odznačíš, zostane tu, ale do knihy sa nedostane.',
  },
  'STRUCTURE_EDITOR_SUPPORT.GENERAL_TITLE': {
    de: 'Bring dein Buch in Ordnung',
    cs: 'Uspořádej si knihu',
    sk: 'Usporiadaj si knihu',
  },
  'STRUCTURE_EDITOR_SUPPORT.KEYS': {
    de: 'Mit der Tastatur geht es auch: Halte die Umschalttaste und drücke die Pfeiltasten.',
    cs: 'Jde to i z klávesnice: podrž Shift a mačkej šipky.',
    sk: 'Ide to aj z klávesnice: podrž Shift a stláčaj šípky.',
  },
  'STRUCTURE_EDITOR_SUPPORT.SIMILAR_DESCRIPTION': {
    de: 'Von ähnlichen Fotos siehst du das beste. Die Zahl sagt, wie viele es sind. Tippe darauf, um ein anderes zu wählen.',
    cs: 'Z podobných fotek vidíš tu nejlepší. Číslo říká, kolik jich je. Klepni na fotku a vyber si jinou.',
    sk: 'Z podobných fotiek vidíš tú najlepšiu. Číslo hovorí, koľko ich je. Ťukni na fotku a vyber si inú.',
  },
  'STRUCTURE_EDITOR_SUPPORT.SIMILAR_TITLE': {
    de: 'Ähnliche Fotos',
    cs: 'Podobné fotky',
    sk: 'Podobné fotky',
  },
};
