import {bluetooth} from '@/platform/bluetooth';
import {encode} from '@/utils/base64';
import {Listeners} from '@/utils/Listeners';
import {simulatedFiles} from '../simulatedFiles';
import type {FirmwareTransfer, TransferProgress} from './types';

/** How the simulated bootloader takes firmware. */
const SERVICE = 'fe59';
const COMMAND = {service: SERVICE, characteristic: 'f001'};
const DATA = {service: SERVICE, characteristic: 'f002'};
const BEGIN = 1;
const FINISH = 2;

const BLOCK_LENGTH = 200;
/** ms */
const CONNECTION_TIMEOUT = 10_000;

const progress = new Listeners<TransferProgress>();

/** A command with a number of 32 bits. */
const command = (id: string, code: number, argument: number) => {
  const bytes = [0, 8, 16, 24].map(shift => (argument >>> shift) & 0xff);
  return bluetooth.write(id, COMMAND, encode([code, ...bytes]));
};

/** Each part goes to the sensor by itself. It restarts after each. */
const readParts = async (filePath: string): Promise<Uint8Array[]> => {
  const content = await simulatedFiles.read(filePath.replace(/^file:\/+/, '/'));
  const {parts}: {parts: string[]} = JSON.parse(new TextDecoder().decode(content));
  return parts.map(part => new TextEncoder().encode(part));
};

const sendPart = async (id: string, part: Uint8Array, onPercent: (percent: number) => void) => {
  await bluetooth.connect(id, {timeout: CONNECTION_TIMEOUT});
  await bluetooth.discoverServices(id);
  const restart = Promise.withResolvers<void>();
  const stopWatching = bluetooth.watchDisconnection(id, () => restart.resolve());
  try {
    await command(id, BEGIN, part.length);
    for (let sent = 0; sent < part.length; sent += BLOCK_LENGTH) {
      await bluetooth.write(id, DATA, encode(part.subarray(sent, sent + BLOCK_LENGTH)));
      onPercent(Math.min(100, Math.floor(((sent + BLOCK_LENGTH) / part.length) * 100)));
    }
    await command(
      id,
      FINISH,
      part.reduce((sum, byte) => sum + byte, 0),
    );
    await restart.promise;
  } finally {
    stopWatching();
  }
};

/** The sensor that takes firmware now. */
let target: string | undefined;

/** Speaks with the simulated bootloader; its images are JSON files of the simulator's. */
export const firmwareTransfer: FirmwareTransfer = {
  start: async ({deviceAddress, filePath}) => {
    if (target) {
      throw new Error('Another transfer is running');
    }
    target = deviceAddress;
    try {
      const parts = await readParts(filePath);
      for (const [index, part] of parts.entries()) {
        await sendPart(deviceAddress, part, percent =>
          progress.tell({percent, currentPart: index + 1, partsTotal: parts.length}),
        );
      }
    } finally {
      target = undefined;
    }
  },
  stop: async () => {
    if (target) {
      await bluetooth.disconnect(target);
    }
  },
  watchProgress: progress.subscribe,
};
