import { inject, Injectable } from '@angular/core';
import { shareSuccess } from '@/core/async/share-success';
import { StaticResourceId } from '@/core/resource-kinds';
import { StaticResourceService } from '@/resources/static-resource-service';
import { GeocodeList } from './places/geocode-list';

/** The borders of the world. They are long and stay the same until the next start. */
@Injectable({ providedIn: 'root' })
export class GeocodeLists {
  private readonly staticResourceService = inject(StaticResourceService);

  readonly load = shareSuccess(async () => ({
    geocodeListWorld: await this.read(StaticResourceId.GEOCODE_LIST_WORLD),
    geocodeListLV: await this.read(StaticResourceId.GEOCODE_LIST_LV),
  }));

  private async read(id: StaticResourceId): Promise<GeocodeList> {
    return GeocodeList.parse(await this.staticResourceService.getJsonResourceContent(id));
  }
}
