import { DeviceError, DeviceErrorCode, fileMissing } from '../errors';
import { pathOfFileAddress } from '../files-address';
import { registerDevicePlugin } from '../register';
import { statFile } from '../storage/files';
import { WorkerLine } from '../workers/worker-line';
import { FEW_WORKERS, REST_AFTER } from '../workers/worker-pool';
import type { AnalysisTask, MeasureName } from './analysis.worker';
import type { Classification, ClassifierKind } from './classifications';

type Line = WorkerLine<AnalysisTask, unknown>;

interface ImageReference {
  readonly imageId: string;
}

const kinds: readonly ClassifierKind[] = ['aesthetic', 'content', 'face'];

/** A picture stays with the worker that decoded it. */
const lineOfImage = new Map<string, Line>();
const classifiers = new Map<string, ClassifierKind>();
const released = new Set<string>();
let lines: Line[] = [];
let rest: ReturnType<typeof setTimeout> | undefined;

function freestLine(): Line {
  clearTimeout(rest);
  lines = lines.filter(({ isStopped }) => !isStopped);
  const pictures = (line: Line): number =>
    [...lineOfImage.values()].filter((owner) => owner === line).length;
  const freest = lines.toSorted((one, other) => pictures(one) - pictures(other))[0];
  if (freest && (pictures(freest) === 0 || lines.length === FEW_WORKERS)) return freest;
  const worker = new Worker(new URL('./analysis.worker', import.meta.url), { type: 'module' });
  const started: Line = new WorkerLine(worker);
  lines.push(started);
  return started;
}

/** Pictures in work still ask for classifiers that the application has already given back. */
function restWhenEmpty(): void {
  if (lineOfImage.size > 0) return;
  for (const classifierId of released) classifiers.delete(classifierId);
  released.clear();
  clearTimeout(rest);
  rest = setTimeout(() => {
    for (const line of lines.splice(0)) line.close();
  }, REST_AFTER);
}

function lineOf(imageId: string): Line {
  const line = lineOfImage.get(imageId);
  if (line) return line;
  throw new DeviceError(DeviceErrorCode.InvalidInput, `There is no loaded image ${imageId}`);
}

const measure = (imageId: string, name: MeasureName): Promise<unknown> =>
  lineOf(imageId).run({ type: 'measure', imageId, measure: name });

async function requireContent(address: string): Promise<void> {
  const path = pathOfFileAddress(address) ?? address;
  const { size } = await statFile(path);
  if (size === 0) throw fileMissing(path);
}

export const aiWrapper = {
  async loadImage({ imagePath }: { imagePath: string }): Promise<ImageReference> {
    const imageId = crypto.randomUUID();
    const line = freestLine();
    lineOfImage.set(imageId, line);
    try {
      await line.run({ type: 'load', imageId, path: imagePath });
      return { imageId };
    } catch (error) {
      lineOfImage.delete(imageId);
      restWhenEmpty();
      throw error;
    }
  },

  async unloadImage({ imageId }: ImageReference): Promise<void> {
    const line = lineOfImage.get(imageId);
    lineOfImage.delete(imageId);
    restWhenEmpty();
    if (line && !line.isStopped) await line.run({ type: 'unload', imageId });
  },

  /** The shop's model files cannot run here; they decide whether there is a classifier at all. */
  async createClassifier({
    modelPath,
    labelsPath,
  }: {
    modelPath: string;
    labelsPath: string;
  }): Promise<{ classifierId: string }> {
    await Promise.all([requireContent(modelPath), requireContent(labelsPath)]);
    const classifierId = crypto.randomUUID();
    classifiers.set(classifierId, kinds.find((kind) => modelPath.includes(kind)) ?? 'content');
    return { classifierId };
  },

  async deleteClassifier({ classifierId }: { classifierId: string }): Promise<void> {
    released.add(classifierId);
    restWhenEmpty();
  },

  async classifyImage({
    imageId,
    classifierId,
  }: ImageReference & { classifierId: string }): Promise<Classification> {
    const kind = classifiers.get(classifierId);
    if (!kind) {
      throw new DeviceError(DeviceErrorCode.InvalidInput, `There is no classifier ${classifierId}`);
    }
    return (await lineOf(imageId).run({ type: 'classify', imageId, kind })) as Classification;
  },

  calculateFingerprint: async ({ imageId }: ImageReference) => ({
    fingerprint: await measure(imageId, 'fingerprint'),
  }),
  calculateExposure: async ({ imageId }: ImageReference) => ({
    exposure: await measure(imageId, 'exposure'),
  }),
  calculateBlurriness: async ({ imageId }: ImageReference) => ({
    blur: await measure(imageId, 'blur'),
  }),
  calculateColorfulness: async ({ imageId }: ImageReference) => ({
    colorfulness: await measure(imageId, 'colorfulness'),
  }),
};

registerDevicePlugin('AiWrapper', aiWrapper);
