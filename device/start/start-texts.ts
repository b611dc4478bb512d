import { deviceTexts } from '../texts';

export const startText = deviceTexts({
  de: {
    elsewhereTitle: 'Velmora ist schon offen',
    elsewhere:
      'Du arbeitest gerade in einem anderen Fenster. Wenn du hier weitermachst, hält es dort an.',
    useHere: 'Hier weitermachen',
    failedTitle: 'Velmora kann gerade nicht starten',
    storageFailed:
      'Der Browser gibt den Speicher für deine Projekte nicht frei. Deine Daten sind unverändert. In einem privaten Fenster klappt es nicht, sonst hilft oft ein neuer Versuch.',
    diskFull:
      'Auf diesem Gerät ist kein Platz mehr. Deine Projekte sind sicher. Schaffe etwas Platz und versuche es dann noch einmal.',
    tryAgain: 'Noch einmal versuchen',
  },
  cs: {
    elsewhereTitle: 'Velmora už je otevřená',
    elsewhere: 'Právě pracuješ v jiném okně. Když budeš pokračovat tady, tam se práce pozastaví.',
    useHere: 'Pokračovat tady',
    failedTitle: 'Velmora se teď nemůže spustit',
    storageFailed:
      'Prohlížeč nám nedal přístup k úložišti tvých projektů. Tvoje data zůstala beze změny. V anonymním okně to nejde, jinak často pomůže nový pokus.',
    diskFull:
      'V tomto zařízení už není místo. Tvoje projekty jsou v bezpečí. Uvolni trochu místa a zkus to znovu.',
    tryAgain: 'Zkusit znovu',
  },
  sk: {
    elsewhereTitle: 'Velmora je už otvorená',
    elsewhere: 'Práve pracuješ v inom okne. Keď budeš pokračovať tu, tam sa práca pozastaví.',
    useHere: 'Pokračovať tu',
    failedTitle: 'Velmora sa teraz nemôže spustiť',
    storageFailed:
      'Prehliadač nám nedal prístup k úložisku tvojich projektov. Tvoje údaje zostali bez zmeny. V anonymnom okne to nejde, inak často pomôže nový pokus.',
    diskFull:
      'V tomto zariadení už nie je miesto. Tvoje projekty sú v bezpečí. Uvoľni trochu miesta a skús to znova.',
    tryAgain: 'Skúsiť znova',
  },
});
