import type { ContentPage } from '../content-types.ts';
import { localeOf, localised, tenants } from './language.ts';
import type { Text } from './texts/text.ts';

interface Section {
  readonly heading?: Text;
  readonly paragraphs: readonly Text[];
  readonly isInCart?: boolean;
}

interface PageText {
  readonly slug: string;
  readonly title: Text;
  readonly sections: readonly Section[];
}

const address: Text = {
  de: 'Lumavo Fotowerkstatt GmbH, Lindengasse 18, 1070 Wien',
  cs: 'Lumavo Fotodílna s.r.o., Lipová 18, 602 00 Brno',
  sk: 'Lumavo Fotodielňa s.r.o., Lipová 18, 811 02 Bratislava',
};

const pages: readonly PageText[] = [
  {
    slug: 'imprint',
    title: { de: 'Impressum', cs: 'O provozovateli', sk: 'O prevádzkovateľovi' },
    sections: [
      { paragraphs: [address] },
      {
        heading: { de: 'Wer wir sind', cs: 'Kdo jsme', sk: 'Kto sme' },
        paragraphs: [
          {
            de: 'Wir drucken Fotobücher, Kalender, Fotos, Poster und Karten, seit 2009 und bis heute im eigenen Haus.',
            cs: 'Tiskneme fotoknihy, kalendáře, fotky, plakáty a přání. Začali jsme v roce 2009 a dodnes tiskneme ve vlastní dílně.',
            sk: 'Tlačíme fotoknihy, kalendáre, fotky, plagáty a priania. Začali sme v roku 2009 a dodnes tlačíme vo vlastnej dielni.',
          },
        ],
      },
    ],
  },
  {
    slug: 'terms',
    title: {
      de: 'Allgemeine Geschäftsbedingungen',
      cs: 'Obchodní podmínky',
      sk: 'Obchodné podmienky',
    },
    sections: [
      {
        heading: { de: 'Bestellung', cs: 'Objednávka', sk: 'Objednávka' },
        paragraphs: [
          {
            de: 'Mit dem Absenden der Bestellung beauftragst du uns, dein Projekt so zu drucken, wie es in der Vorschau aussieht. Du bekommst sofort eine Bestätigung per E-Mail.',
            cs: 'Odesláním objednávky nás pověřuješ, abychom tvůj projekt vytiskli tak, jak vypadá v náhledu. Potvrzení ti hned přijde e-mailem.',
            sk: 'Odoslaním objednávky nás poveruješ, aby sme tvoj projekt vytlačili tak, ako vyzerá v náhľade. Potvrdenie ti hneď príde e-mailom.',
          },
        ],
      },
      {
        heading: {
          de: 'Wenn etwas nicht stimmt',
          cs: 'Když něco není v pořádku',
          sk: 'Keď niečo nie je v poriadku',
        },
        paragraphs: [
          {
            de: 'Ist ein Produkt beschädigt oder falsch gedruckt, drucken wir es neu. Schick uns innerhalb von 30 Tagen ein Foto davon.',
            cs: 'Když je produkt poškozený nebo špatně vytištěný, vytiskneme ho znovu. Pošli nám do 30 dnů jeho fotku.',
            sk: 'Keď je produkt poškodený alebo zle vytlačený, vytlačíme ho znova. Pošli nám do 30 dní jeho fotku.',
          },
        ],
      },
    ],
  },
  {
    slug: 'privacy',
    title: { de: 'Datenschutz', cs: 'Ochrana osobních údajů', sk: 'Ochrana osobných údajov' },
    sections: [
      {
        heading: {
          de: 'Deine Fotos gehören dir',
          cs: 'Tvoje fotky jsou tvoje',
          sk: 'Tvoje fotky sú tvoje',
        },
        paragraphs: [
          {
            de: 'Fotos bleiben auf deinem Gerät, bis du ein Projekt in der Cloud speicherst oder bestellst. Wir verwenden sie nur, um dein Produkt herzustellen.',
            cs: 'Fotky zůstávají v tvém zařízení, dokud projekt neuložíš do cloudu nebo neobjednáš. Používáme je jen k výrobě tvého produktu.',
            sk: 'Fotky zostávajú v tvojom zariadení, kým projekt neuložíš do cloudu alebo neobjednáš. Používame ich len na výrobu tvojho produktu.',
          },
        ],
      },
      {
        heading: {
          de: 'Statistik nur, wenn du willst',
          cs: 'Statistika jen s tvým souhlasem',
          sk: 'Štatistika len s tvojím súhlasom',
        },
        paragraphs: [
          {
            de: 'Was in der App passiert, zählen wir nur, wenn du zustimmst. Du kannst das in den Einstellungen jederzeit ändern.',
            cs: 'Co se v aplikaci děje, počítáme jen s tvým souhlasem. V nastavení ho můžeš kdykoli změnit.',
            sk: 'Čo sa v aplikácii deje, počítame len s tvojím súhlasom. V nastaveniach ho môžeš kedykoľvek zmeniť.',
          },
        ],
      },
    ],
  },
  {
    slug: 'payment',
    title: { de: 'Bezahlung', cs: 'Platba', sk: 'Platba' },
    sections: [
      {
        paragraphs: [
          {
            de: 'Du zahlst mit Karte, per Überweisung oder auf Rechnung. Abgebucht wird erst, wenn dein Paket das Haus verlässt.',
            cs: 'Zaplatíš kartou, převodem nebo na fakturu. Peníze strhneme až ve chvíli, kdy balíček opustí dílnu.',
            sk: 'Zaplatíš kartou, prevodom alebo na faktúru. Peniaze strhneme až vo chvíli, keď balík opustí dielňu.',
          },
        ],
      },
    ],
  },
  {
    slug: 'shipping',
    title: {
      de: 'Versand und Lieferzeit',
      cs: 'Doprava a dodací lhůta',
      sk: 'Doprava a dodacia lehota',
    },
    sections: [
      {
        heading: { de: 'Wie lange dauert es?', cs: 'Jak dlouho to trvá?', sk: 'Ako dlho to trvá?' },
        paragraphs: [
          {
            de: 'Fotos sind nach zwei bis drei Werktagen bei dir, Kalender und Karten nach drei bis fünf, Fotobücher nach vier bis sechs.',
            cs: 'Fotky máš doma za dva až tři pracovní dny, kalendáře a přání za tři až pět, fotoknihy za čtyři až šest.',
            sk: 'Fotky máš doma za dva až tri pracovné dni, kalendáre a priania za tri až päť, fotoknihy za štyri až šesť.',
          },
        ],
      },
      {
        isInCart: true,
        heading: { de: 'Was kostet es?', cs: 'Kolik to stojí?', sk: 'Koľko to stojí?' },
        paragraphs: [
          {
            de: 'Der Versand kostet 4,90 €, ab 50 € Bestellwert nichts.',
            cs: 'Doprava stojí 99 Kč, od 1 200 Kč je zdarma.',
            sk: 'Doprava stojí 3,90 €, od 50 € je zadarmo.',
          },
        ],
      },
    ],
  },
  {
    slug: 'help',
    title: { de: 'Häufige Fragen', cs: 'Časté otázky', sk: 'Časté otázky' },
    sections: [
      {
        heading: {
          de: 'Geht meine Arbeit verloren, wenn ich die App schließe?',
          cs: 'Přijdu o práci, když aplikaci zavřu?',
          sk: 'Prídem o prácu, keď aplikáciu zavriem?',
        },
        paragraphs: [
          {
            de: 'Nein. Velmora speichert laufend mit und bietet dir beim nächsten Start an, dort weiterzumachen.',
            cs: 'Ne. Velmora průběžně ukládá a při příštím spuštění ti nabídne pokračovat.',
            sk: 'Nie. Velmora priebežne ukladá a pri ďalšom spustení ti ponúkne pokračovať.',
          },
        ],
      },
      {
        heading: {
          de: 'Wie viele Fotos brauche ich für ein Buch?',
          cs: 'Kolik fotek potřebuji na knihu?',
          sk: 'Koľko fotiek potrebujem na knihu?',
        },
        paragraphs: [
          {
            de: 'Ab etwa 30 Fotos wird ein Buch schön voll. Mit 100 bis 200 Fotos erzählt es eine ganze Reise.',
            cs: 'Zhruba od 30 fotek je kniha pěkně plná. Se 100 až 200 fotkami vypráví celou cestu.',
            sk: 'Približne od 30 fotiek je kniha pekne plná. So 100 až 200 fotkami rozpráva celú cestu.',
          },
        ],
      },
      {
        heading: {
          de: 'Warum warnt ihr vor zu kleinen Fotos?',
          cs: 'Proč upozorňujete na malé fotky?',
          sk: 'Prečo upozorňujete na malé fotky?',
        },
        paragraphs: [
          {
            de: 'Groß gedruckt wirkt ein Foto mit wenigen Bildpunkten unscharf. Zieh es kleiner oder nimm das Original statt einer verschickten Kopie.',
            cs: 'Fotka s malým počtem bodů je ve velkém tisku neostrá. Zmenši ji, nebo použij originál místo přeposlané kopie.',
            sk: 'Fotka s malým počtom bodov je vo veľkej tlači neostrá. Zmenši ju, alebo použi originál namiesto preposlanej kópie.',
          },
        ],
      },
    ],
  },
  {
    slug: 'products',
    title: {
      de: 'Unsere Produkte im Detail',
      cs: 'Naše produkty podrobně',
      sk: 'Naše produkty podrobne',
    },
    sections: [
      {
        heading: { de: 'Papier', cs: 'Papír', sk: 'Papier' },
        paragraphs: [
          {
            de: 'Mattes Naturpapier fühlt sich warm an und spiegelt nicht. Satin-Fotopapier lässt Farben leuchten und liegt schwerer in der Hand.',
            cs: 'Matný přírodní papír je na dotek teplý a neodráží světlo. Saténový fotopapír rozzáří barvy a je v ruce pevnější.',
            sk: 'Matný prírodný papier je na dotyk teplý a neodráža svetlo. Saténový fotopapier rozžiari farby a je v ruke pevnejší.',
          },
        ],
      },
    ],
  },
  {
    slug: 'feedback',
    title: { de: 'Was fehlt dir?', cs: 'Co ti chybí?', sk: 'Čo ti chýba?' },
    sections: [
      {
        paragraphs: [
          {
            de: 'Schreib uns an feedback@lumavo.example, was du gern gestalten würdest. Wir lesen jede Nachricht, und manches davon gibt es ein paar Monate später.',
            cs: 'Napiš nám na feedback@lumavo.example, co by tě bavilo navrhovat. Čteme každou zprávu a leccos z toho za pár měsíců nabídneme.',
            sk: 'Napíš nám na feedback@lumavo.example, čo by ťa bavilo navrhovať. Čítame každú správu a všeličo z toho o pár mesiacov ponúkneme.',
          },
        ],
      },
    ],
  },
  {
    slug: 'print-formats',
    title: {
      de: 'Ganzes Foto oder festes Format?',
      cs: 'Celá fotka, nebo pevný formát?',
      sk: 'Celá fotka, alebo pevný formát?',
    },
    sections: [
      {
        paragraphs: [
          {
            de: 'Beim ganzen Foto passt sich das Papier deinem Bild an, nichts wird abgeschnitten. Beim festen Format werden alle Fotos gleich groß, dafür fällt am Rand manchmal etwas weg.',
            cs: 'U celé fotky se papír přizpůsobí snímku a nic se neořízne. U pevného formátu jsou všechny fotky stejně velké, zato se na kraji někdy kousek ztratí.',
            sk: 'Pri celej fotke sa papier prispôsobí snímke a nič sa neoreže. Pri pevnom formáte sú všetky fotky rovnako veľké, zato sa na kraji niekedy kúsok stratí.',
          },
        ],
      },
    ],
  },
  {
    slug: 'raised-print',
    title: { de: 'Reliefdruck', cs: 'Reliéfní tisk', sk: 'Reliéfna tlač' },
    sections: [
      {
        paragraphs: [
          {
            de: 'Wir überziehen deine Texte mit einer glänzenden Schicht in Gold oder Silber. Sie hebt sich ab, man sieht und spürt sie.',
            cs: 'Tvoje texty pokryjeme lesklou vrstvou ve zlaté nebo stříbrné barvě. Vystupuje z papíru, je vidět i cítit pod prstem.',
            sk: 'Tvoje texty pokryjeme lesklou vrstvou v zlatej alebo striebornej farbe. Vystupuje z papiera, vidno ju aj cítiť pod prstom.',
          },
        ],
      },
    ],
  },
  {
    slug: 'contact',
    title: { de: 'Kontakt', cs: 'Kontakt', sk: 'Kontakt' },
    sections: [
      {
        paragraphs: [
          {
            de: 'Wir sind Montag bis Freitag von 8 bis 17 Uhr für dich da, am schnellsten per E-Mail an hallo@lumavo.example.',
            cs: 'Jsme tu pro tebe od pondělí do pátku od 8 do 17 hodin, nejrychleji e-mailem na ahoj@lumavo.example.',
            sk: 'Sme tu pre teba od pondelka do piatka od 8. do 17. hodiny, najrýchlejšie e-mailom na ahoj@lumavo.example.',
          },
          address,
        ],
      },
    ],
  },
];

/** The pages that the application links to. */
export const websitePages: readonly ContentPage[] = tenants.flatMap((tenant) =>
  localised(tenant, pages).map((page) => ({ locale: localeOf[tenant], ...page })),
);
