/** What newer firmware tells about sitting and standing. */
export interface FwMssState {
  state: 'ACTIVE' | 'SITTING';
  sittingTimerSeconds: number;
  activeTimerSeconds: number;
  /** The sensor reminds after so much sitting. */
  reminderMinutes: number;
  postureProgressPct: number;
  /** ms */
  receivedAt: number;
}

interface FwMssPacket extends Omit<FwMssState, 'receivedAt'> {
  /** For the log. */
  text: string;
}

const SHORTEST_PACKET = 4;

/**
 * Byte 0 holds the activity, 1-2 the average motion in hundredths, 3 how sure the sensor is, 4-7 the
 * seconds of sitting, 8 the reminder, 9 whether it vibrates, 10 the posture progress, 11-14 the
 * seconds of activity. Packets may end early; what they leave out stays as it was.
 */
export function decodeFwMssState(
  bytes: Uint8Array,
  previous: FwMssState | undefined,
): FwMssPacket | undefined {
  if (bytes.length < SHORTEST_PACKET) {
    return undefined;
  }
  const view = new DataView(bytes.buffer, bytes.byteOffset, bytes.byteLength);
  const readByte = (position: number) =>
    bytes.length > position ? view.getUint8(position) : undefined;
  const readSeconds = (position: number) =>
    bytes.length >= position + 4 ? view.getUint32(position, true) : undefined;

  const state = view.getUint8(0) === 0 ? 'SITTING' : 'ACTIVE';
  const sittingTimer = readSeconds(4);
  const reminder = readByte(8);
  const isVibrating = readByte(9);
  const progress = readByte(10);
  const activeTimer = readSeconds(11);

  const text = [
    `[BAC6_FW_MSS] state=${state}`,
    `avgMotion=${(view.getUint16(1, true) / 100).toFixed(2)}`,
    `confirmPct=${view.getUint8(3)}%`,
    sittingTimer !== undefined && `sittingTimer=${sittingTimer}s`,
    reminder !== undefined && `fwReminderMin=${reminder}`,
    isVibrating !== undefined && `vibActive=${isVibrating}`,
    progress !== undefined && `posturePct=${progress}`,
    activeTimer !== undefined && `activeTimer=${activeTimer}s`,
  ]
    .filter(Boolean)
    .join(' ');

  return {
    state,
    sittingTimerSeconds: sittingTimer ?? previous?.sittingTimerSeconds ?? 0,
    activeTimerSeconds: activeTimer ?? previous?.activeTimerSeconds ?? 0,
    reminderMinutes: reminder ?? previous?.reminderMinutes ?? 0,
    postureProgressPct: progress ?? previous?.postureProgressPct ?? 0,
    text,
  };
}
