import { createButton, createElement } from '../sheet/element';
import { addSheetSection } from '../sheet/sheet';
import { deviceTexts } from '../texts';

const text = deviceTexts({
  de: {
    title: 'Mitteilungen',
    default: 'Sollen wir dir Bescheid geben, wenn deine Fotos hochgeladen sind?',
    granted: 'Wir geben dir Bescheid, wenn deine Fotos hochgeladen sind.',
    denied: 'Mitteilungen sind im Browser für diese Seite abgeschaltet.',
    allow: 'Ja, gern',
  },
  cs: {
    title: 'Oznámení',
    default: 'Máme ti dát vědět, až budou fotky nahrané?',
    granted: 'Dáme ti vědět, až budou fotky nahrané.',
    denied: 'Oznámení máš pro tuto stránku v prohlížeči vypnutá.',
    allow: 'Ano, prosím',
  },
  sk: {
    title: 'Oznámenia',
    default: 'Máme ti dať vedieť, keď budú fotky nahrané?',
    granted: 'Dáme ti vedieť, keď budú fotky nahrané.',
    denied: 'Oznámenia máš pre túto stránku v prehliadači vypnuté.',
    allow: 'Áno, prosím',
  },
});

if ('Notification' in globalThis) {
  addSheetSection({ id: 'notifications', title: () => text('title'), content: createContent });
}

function createContent(): HTMLElement {
  const content = createElement('div');
  const show = (): void => {
    const { permission } = Notification;
    content.replaceChildren(createElement('p', {}, text(permission)));
    if (permission !== 'default') return;
    const ask = createButton(text('allow'), async () => {
      await Notification.requestPermission();
      show();
    });
    content.append(createElement('div', { className: 'device-actions' }, ask));
  };
  show();
  return content;
}
