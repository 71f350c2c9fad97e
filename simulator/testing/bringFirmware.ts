import {files} from '@/platform/files';
import {simulatedFiles} from '@/platform/simulatedFiles';
import {createFirmwareImages} from '../sensor/firmwareImages';

/** Puts firmware images, by file name, where the app expects those of the sensor's maker. */
export async function bringFirmware(images = createFirmwareImages()): Promise<void> {
  for (const [name, image] of Object.entries(images)) {
    const bytes = new TextEncoder().encode(image);
    await simulatedFiles.write(`${files.documentsFolder}/${name}`, bytes);
  }
}
