import {showAssessment, updateVerdicts} from './assessment.ts';
import {updateCoach} from './coach.ts';
import {showMessages} from './messages.ts';
import {showPeople} from './people.ts';
import {followLanguage, restartApp} from './phone.ts';
import {showSensors, updatePace, updateSensors} from './sensors.ts';
import {showSwitches} from './switches.ts';
import {showTraffic, updateTraffic} from './traffic.ts';
import {showTrouble, updateFaults} from './trouble.ts';

const POLL_INTERVAL = 1000;

let shownState = '';

const update = async (): Promise<void> => {
  const text = await (await fetch('/control/state')).text();
  if (text !== shownState) {
    shownState = text;
    const {messages, records, faults, sensors, chats, verdicts, pace} = JSON.parse(text);
    showMessages(messages);
    updateTraffic(records);
    updateFaults(faults);
    updateSensors(sensors);
    updatePace(pace);
    updateVerdicts(verdicts);
    updateCoach(chats);
  }
};

/** Goes on when the simulator restarts. */
const watch = (): void => {
  update()
    .catch(() => undefined)
    .finally(() => setTimeout(watch, POLL_INTERVAL));
};

if (!isSecureContext) {
  alert('From another machine, browsers let only a part of the app work. Open it where it runs.');
}

void restartApp();
showSwitches();
followLanguage(showSwitches);
showTraffic();
showSensors();
void showPeople();
void showTrouble();
void showAssessment();
watch();
