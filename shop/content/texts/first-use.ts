import { everywhere } from '../language.ts';
import type { Texts } from './text.ts';

const bleedMore = {
  de: 'Beim Schneiden kann sich ein Bogen um einen Millimeter verschieben. Damit nirgends ein weißer Rand bleibt, drucken wir etwas über die Kante hinaus. Halte mit Gesichtern und Texten deshalb etwas Abstand zum Rand.',
  cs: 'Při řezání se arch může o milimetr posunout. Aby nikde nezůstal bílý proužek, tiskneme kousek přes okraj. Obličeje a texty proto nech trochu dál od kraje.',
  sk: 'Pri rezaní sa hárok môže o milimeter posunúť. Aby nikde nezostal biely prúžok, tlačíme kúsok cez okraj. Tváre a texty preto nechaj trochu ďalej od kraja.',
};

export const texts: Texts = {
  'FIRST_USE.BLEED.LABEL': {
    de: 'Was wird am Rand abgeschnitten?',
    cs: 'Co se na kraji odřízne?',
    sk: 'Čo sa na kraji odreže?',
  },
  'FIRST_USE.BLEED.PHOTOBOOK.DESCRIPTION': {
    de: 'Ein schmaler Streifen rund um jede Seite fällt beim Binden weg. Was wichtig ist, gehört ein Stück nach innen.',
    cs: 'Úzký proužek kolem každé stránky se při vazbě odřízne. Co je důležité, posuň kousek dovnitř.',
    sk: 'Úzky prúžok okolo každej strany sa pri väzbe odreže. Čo je dôležité, posuň kúsok dovnútra.',
  },
  'FIRST_USE.BLEED.PHOTOBOOK.MORE': bleedMore,
  'FIRST_USE.BLEED.CALENDAR.DESCRIPTION': {
    de: 'Rund um jedes Kalenderblatt wird ein schmaler Streifen abgeschnitten. Was wichtig ist, gehört ein Stück nach innen.',
    cs: 'Kolem každého listu kalendáře se odřízne úzký proužek. Co je důležité, posuň kousek dovnitř.',
    sk: 'Okolo každého listu kalendára sa odreže úzky prúžok. Čo je dôležité, posuň kúsok dovnútra.',
  },
  'FIRST_USE.BLEED.CALENDAR.MORE': bleedMore,
  'FIRST_USE.BLEED.PRINT.DESCRIPTION': {
    de: 'Beim Zuschneiden fällt ein schmaler Streifen weg. Was wichtig ist, gehört ein Stück nach innen.',
    cs: 'Při ořezu zmizí úzký proužek. Co je důležité, posuň kousek dovnitř.',
    sk: 'Pri orezaní zmizne úzky prúžok. Čo je dôležité, posuň kúsok dovnútra.',
  },
  'FIRST_USE.BLEED.PRINT.MORE': bleedMore,
  'FIRST_USE.TOUR.SIDEBAR': {
    de: 'Hier findest du deine Fotos, Rahmen, Hintergründe und Sticker. Zieh sie einfach auf die Seite.',
    cs: 'Tady najdeš svoje fotky, rámečky, pozadí a samolepky. Stačí je přetáhnout na stránku.',
    sk: 'Tu nájdeš svoje fotky, rámčeky, pozadia a nálepky. Stačí ich pretiahnuť na stranu.',
  },
  'FIRST_USE.TOUR.PROJECT_NAVIGATION': {
    de: 'Alle Seiten auf einen Blick. Ein Klick, und du bist dort.',
    cs: 'Všechny stránky na jeden pohled. Stačí kliknout a jsi tam.',
    sk: 'Všetky strany na jeden pohľad. Stačí kliknúť a si tam.',
  },
  'FIRST_USE.TOUR.TOP_MENU': {
    de: 'Speichern, rückgängig machen und die Vorschau öffnen kannst du hier.',
    cs: 'Tady uložíš, vrátíš změny a otevřeš náhled.',
    sk: 'Tu uložíš, vrátiš zmeny a otvoríš náhľad.',
  },
  'FIRST_USE.TOUR.SMART_LAYOUT': {
    de: 'Solange das eingeschaltet ist, ordnen sich deine Fotos von selbst an.',
    cs: 'Dokud je tohle zapnuté, fotky se uspořádají samy.',
    sk: 'Kým je toto zapnuté, fotky sa usporiadajú samy.',
  },
  'FIRST_USE.TOUR.FOLDED_CARD': {
    de: 'Seite 2 und 3 liegen später innen, Seite 4 ist die Rückseite deiner Karte.',
    cs: 'Strany 2 a 3 budou uvnitř, strana 4 je zadní strana přání.',
    sk: 'Strany 2 a 3 budú vnútri, strana 4 je zadná strana priania.',
  },
  'BLEED.DESCRIPTION': {
    de: 'Ein schmaler Streifen rund um jede Seite fällt beim Binden weg.',
    cs: 'Úzký proužek kolem každé stránky se při vazbě odřízne.',
    sk: 'Úzky prúžok okolo každej strany sa pri väzbe odreže.',
  },
  'BLEED.DESCRIPTION_CALENDAR': {
    de: 'Rund um jedes Kalenderblatt wird ein schmaler Streifen abgeschnitten.',
    cs: 'Kolem každého listu kalendáře se odřízne úzký proužek.',
    sk: 'Okolo každého listu kalendára sa odreže úzky prúžok.',
  },
  'BLEED.MORE.DESCRIPTION': bleedMore,
  'BLEED.MORE.DESCRIPTION_CALENDAR': bleedMore,
  'WARNINGS.PLACEMENT.TEXT_NEAR_EDGE': {
    de: 'Dieser Text liegt sehr nah am Rand und könnte angeschnitten werden.',
    cs: 'Tenhle text je hodně blízko okraje a mohl by se oříznout.',
    sk: 'Tento text je veľmi blízko okraja a mohol by sa orezať.',
  },
  'WARNINGS.PLACEMENT.RAISED_PRINT_NEAR_EDGE': {
    de: 'Ein Text mit Reliefdruck braucht mehr Abstand zum Rand. Schieb ihn bitte weiter nach innen.',
    cs: 'Text s reliéfním tiskem potřebuje větší odstup od okraje. Posuň ho prosím dál dovnitř.',
    sk: 'Text s reliéfnou tlačou potrebuje väčší odstup od okraja. Posuň ho, prosím, ďalej dovnútra.',
  },
  'WARNINGS.PLACEMENT.CALENDARIUM_CUT': {
    de: 'Ein Teil des Kalendariums würde abgeschnitten. Schieb es bitte weiter nach innen.',
    cs: 'Část kalendária by se odřízla. Posuň ho prosím dál dovnitř.',
    sk: 'Časť kalendária by sa odrezala. Posuň ho, prosím, ďalej dovnútra.',
  },
  'ONBOARDING.NEXT': { de: 'Los geht’s', cs: 'Jdeme na to', sk: 'Ideme na to' },
  'ONBOARDING.1.TITLE': {
    de: 'Deine Fotos, alle beisammen',
    cs: 'Všechny fotky pohromadě',
    sk: 'Všetky fotky pohromade',
  },
  'ONBOARDING.1.DESCRIPTION': {
    de: 'Wähl aus, was dir gefällt. Die besten Bilder finden wir gern für dich heraus.',
    cs: 'Vyber, co se ti líbí. Ty nejlepší snímky ti rádi pomůžeme najít.',
    sk: 'Vyber, čo sa ti páči. Tie najlepšie snímky ti radi pomôžeme nájsť.',
  },
  'ONBOARDING.2.TITLE': {
    de: 'Ein Buch in wenigen Minuten',
    cs: 'Kniha za pár minut',
    sk: 'Kniha za pár minút',
  },
  'ONBOARDING.2.DESCRIPTION': {
    de: 'Kapitel, Seiten, Titel: Der erste Entwurf entsteht von selbst. Den Rest bestimmst du.',
    cs: 'Kapitoly, stránky, název: první návrh vznikne sám. Zbytek je na tobě.',
    sk: 'Kapitoly, strany, názov: prvý návrh vznikne sám. Zvyšok je na tebe.',
  },
  'ONBOARDING.3.TITLE': {
    de: 'Ein Kalender für dein Jahr',
    cs: 'Kalendář pro tvůj rok',
    sk: 'Kalendár pre tvoj rok',
  },
  'ONBOARDING.3.DESCRIPTION': {
    de: 'Jeder Monat kann der erste sein. Feiertage stehen schon darin, Geburtstage trägst du dazu ein.',
    cs: 'Kalendář může začínat kterýmkoli měsícem. Státní svátky už v něm jsou, narozeniny si doplníš.',
    sk: 'Kalendár sa môže začínať ktorýmkoľvek mesiacom. Sviatky už v ňom sú, narodeniny si doplníš.',
  },
  'ONBOARDING.4.TITLE': {
    de: 'Gedruckt und gut verpackt',
    cs: 'Vytištěno a dobře zabaleno',
    sk: 'Vytlačené a dobre zabalené',
  },
  'ONBOARDING.4.DESCRIPTION': {
    de: 'Du bestellst, wir drucken, und ein paar Tage später klingelt es an der Tür.',
    cs: 'Ty objednáš, my vytiskneme a za pár dní zazvoní zvonek.',
    sk: 'Ty objednáš, my vytlačíme a o pár dní zazvoní zvonček.',
  },
  'WHATS_NEW.1_15.TITLE': {
    de: 'Willkommen bei Velmora',
    cs: 'Vítej ve Velmoře',
    sk: 'Vitaj vo Velmore',
  },
  'WHATS_NEW.1_15.DESCRIPTION': {
    de: 'Fotobücher, Kalender, Fotos, Poster und Karten: Gestalte alles an einem Ort und mach auf jedem Gerät dort weiter, wo du aufgehört hast.',
    cs: 'Fotoknihy, kalendáře, fotky, plakáty i přání: všechno navrhneš na jednom místě a na každém zařízení můžeš navázat na rozdělanou práci.',
    sk: 'Fotoknihy, kalendáre, fotky, plagáty aj priania: všetko navrhneš na jednom mieste a na každom zariadení môžeš nadviazať na rozrobenú prácu.',
  },
  'WHATS_NEW.1_15.PREVIEW_IMAGE_ID': everywhere('whats-new-1-15'),
};
