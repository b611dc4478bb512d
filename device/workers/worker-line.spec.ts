import { DeviceErrorCode } from '../errors';
import { WorkerLine } from './worker-line';

it.each([
  { what: 'did not arrive', isThere: false, code: DeviceErrorCode.NoConnection },
  { what: 'breaks', isThere: true, code: DeviceErrorCode.Unavailable },
])('tells of a worker whose program $what', async ({ isThere, code }) => {
  const program = URL.createObjectURL(new Blob(['throw new Error("broken")']));
  if (!isThere) URL.revokeObjectURL(program);
  const line = new WorkerLine(new Worker(program));
  await expect(line.run('task')).rejects.toMatchObject({ code });
  await expect(line.run('a later task')).rejects.toMatchObject({ code });
});
