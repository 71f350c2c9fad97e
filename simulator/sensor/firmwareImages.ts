const PART_LENGTH = 30_000;

/** By file name, the firmware that each of the maker's images would install. */
const VERSIONS: Record<string, string> = {
  'FULL_DFU.zip': 'B 2.6.7',
  'IMG_B_DFU.zip': 'B 2.6.7',
  'STANDUP_FULL_DFU.zip': 'B 2.6.8',
  'STANDUP_IMG_B_DFU.zip': 'B 2.6.8',
};

/** Whether a part is firmware that the sensor runs, and not the ground below it. */
export const isApplication = (firstLine: string): boolean => /^[AB] \d[\d.]*$/.test(firstLine);

/** A file as the simulated firmware transfer reads it. A full image brings the ground as well. */
export const createFirmwareImage = (version: string, isFull = false): string => {
  const parts = isFull ? ['ground', version] : [version];
  return JSON.stringify({parts: parts.map(part => `${part}\n`.padEnd(PART_LENGTH, '.'))});
};

/** Simulated images in place of the maker's, by file name. */
export const createFirmwareImages = (): Record<string, string> =>
  Object.fromEntries(
    Object.entries(VERSIONS).map(([file, version]) => [
      file,
      createFirmwareImage(version, file.includes('FULL')),
    ]),
  );
