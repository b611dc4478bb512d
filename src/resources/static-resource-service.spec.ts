import { TestBed } from '@angular/core/testing';
import { MimeType } from '@/core/resource-kinds';
import { StaticResourceError } from './available-resources';
import { StaticResourceService } from './static-resource-service';
import { ChangingShop } from './testing/changing-shop';
import { MortalDevice } from './testing/mortal-device';

describe('StaticResourceService', () => {
  let service: StaticResourceService;

  beforeEach(async () => {
    const shop = new ChangingShop();
    shop.offer('prices', 1, MimeType.JSON);
    shop.offer('drawing', 1, MimeType.SVG);
    const device = new MortalDevice(shop);
    await device.start();
    await device.update();
    service = TestBed.inject(StaticResourceService);
  });

  it('reads a document as data, as a text and under an address', async () => {
    await expect(service.getJsonResourceContent('prices')).resolves.toBe('prices in version 1');
    await expect(service.getResourceContent('prices')).resolves.toBe('"prices in version 1"');
    const address = await service.getResourceUrl('prices');
    await expect(fetch(address).then((answer) => answer.json())).resolves.toBe(
      'prices in version 1',
    );
  });

  it.each([
    ['unknown', 'Requested resource metadata for unknown is not available'],
    ['drawing', 'Cannot interpret resource drawing as json as it is of type image/svg+xml'],
    ['all', 'Cannot find resource all'],
  ])('says why it cannot read "%s" as data', async (id, message) => {
    await expect(service.getJsonResourceContent(id)).rejects.toThrow(
      new StaticResourceError(message),
    );
  });
});
