import type {
  CustomDesignApi,
  CustomDesignPreview,
  CustomDesignScreenshot,
  CustomDesignsToImport,
  StoredCustomDesignContainer,
  StoredCustomDesignFile,
} from '@/core/platform-services/custom-design-api';

interface StoredDesigns {
  readonly container: StoredCustomDesignContainer;
  readonly screenshots: ReadonlyMap<string, CustomDesignScreenshot>;
}

/** A computer that keeps custom designs for as long as the page lives. */
export class CustomDesignHost implements CustomDesignApi {
  readonly stored = new Map<string, StoredDesigns>();
  /** What the customer chooses for an import. */
  chosen: CustomDesignsToImport = { customDesignsToImport: [], duplicatedDesignsToImport: [] };

  async saveCustomDesign(
    container: StoredCustomDesignContainer,
    screenshots: ReadonlyMap<string, CustomDesignScreenshot>,
    baseFileName: string,
  ) {
    const path = `${baseFileName}-${this.stored.size}`;
    this.stored.set(path, { container, screenshots });
    return { path };
  }

  async getCustomDesignPreview({ customDesignPath, previewFileName }: CustomDesignPreview) {
    const { screenshots } = this.stored.get(customDesignPath) ?? {};
    return screenshots?.get(previewFileName)?.dataURL.split(',')[1];
  }

  async loadCustomDesignsFromFolder() {
    return [...this.stored].map(([path, { container: customDesignContainer }]) => ({
      path,
      customDesignContainer,
    }));
  }

  async deleteCustomDesignFromPath(path: string) {
    this.stored.delete(path);
  }

  async getUniqueCustomDesignsToImport() {
    return this.chosen;
  }

  async importCustomDesigns<File extends StoredCustomDesignFile>(designs: readonly File[]) {
    return designs.map((design) => {
      const path = `imported-${design.path}`;
      const container = design.customDesignContainer;
      this.stored.set(path, { container, screenshots: new Map() });
      return { ...design, path };
    });
  }
}
