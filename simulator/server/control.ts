/*
 * Turns requests under /control into looks at the simulator or changes to it. serveControl reads
 * the call, picks the handler by method and path, and sends what it returns as JSON. Handlers that
 * change something work directly on the shared simulator object and answer with an empty object,
 * so a caller reads the state again to see the effect.
 */
import type {IncomingMessage, ServerResponse} from 'node:http';
import {parse} from 'valibot';
import {readVerdicts} from './assessment/Assessments.ts';
import {listSets} from './assessment/routes.ts';
import {CoachActSchema, describeChat} from './chat.ts';
import {readFaults} from './faults.ts';
import {type Call, Refusal, type Routes, readCall, sendJson} from './http.ts';
import type {RecordKind, WorldRecord} from './records.ts';
import {SEEDS} from './seeds.ts';
import {createSensorRoutes, describeSensor} from './sensorRoutes.ts';
import type {Simulator} from './simulator.ts';

const KINDS: readonly RecordKind[] = ['request', 'log', 'event', 'sdk'];
/**
 * Counts for each kind on its own, so many requests cannot push the few events out of the state;
 * with four kinds that makes 240 records at most.
 */
const LISTED_RECORDS = 60;

/**
 * A missing id becomes 0, and text that is no number becomes NaN, which equals no id.
 */
const readId = ({query}: Call): number => Number(query.get('id'));

/** Through this the control panel and the browser tests look into the simulated world and turn it. */
const createControlRoutes = (simulator: Simulator): Routes => {
  const {records} = simulator;
  const listOf = (kind: string | null): WorldRecord[] =>
    records.list.filter(record => record.kind === kind);

  return {
    'GET /control/state': () => ({
      messages: simulator.world.outbox.messages,
      faults: simulator.faults,
      verdicts: simulator.world.assessments.verdicts,
      sensors: simulator.surroundings.sensors.map(describeSensor),
      pace: simulator.clock.pace,
      chats: simulator.world.chats.open.map(describeChat),
      records: KINDS.flatMap(kind =>
        listOf(kind)
          .slice(0, LISTED_RECORDS)
          .map(({detail: _, ...record}) => record),
      ),
    }),

    ...createSensorRoutes(simulator),

    'GET /control/people': () => SEEDS,

    /** What faults can be ordered for, as "METHOD /path". */
    'GET /control/requests': () => simulator.knownRequests,

    /** With every detail, newest first. */
    'GET /control/records': ({query}) => listOf(query.get('kind')),

    'GET /control/record': call => {
      // The state leaves out each record's detail; this is where a single one is read in full.
      const record = records.list.find(({id}) => id === readId(call));
      if (!record) {
        throw new Refusal(404, 'This record is gone');
      }
      return record;
    },

    'POST /control/faults': ({body}) => {
      // readFaults throws before anything is assigned, so a bad body leaves the old faults in
      // place. A new fault replaces the whole entry of its request: a delay set earlier is gone
      // unless it is sent again.
      simulator.faults = {...simulator.faults, ...readFaults(body)};
      return {};
    },

    /** Ends the fault of one request, or all. */
    'DELETE /control/faults': ({query}) => {
      // Takes one entry out and keeps the others. If the query names no request with a fault, all
      // of them end.
      const {[query.get('request') ?? '']: ended, ...others} = simulator.faults;
      simulator.faults = ended ? others : {};
      return {};
    },

    /** What somebody does in the coach's place. */
    'POST /control/coach': ({query, body}) => {
      // Without a chat for this user the body is not even parsed, and the answer is the same empty
      // object.
      simulator.world.chats
        .find(Number(query.get('user')))
        ?.actAsCoach(parse(CoachActSchema, body));
      return {};
    },

    /** Every recording of the assessment, as "FULL_SQUAT_Any_R". */
    'GET /control/assessment-sets': listSets,

    /** Chooses what becomes of some of them. */
    'POST /control/verdicts': ({body}) => {
      Object.assign(simulator.world.assessments.verdicts, readVerdicts(body));
      return {};
    },

    'POST /control/end-sessions': () => {
      simulator.world.endAllSessions();
      return {};
    },

    'POST /control/reset': () => {
      simulator.reset();
      return {};
    },
  };
};

export const serveControl = async (
  simulator: Simulator,
  request: IncomingMessage,
  response: ServerResponse,
): Promise<void> => {
  const call = await readCall(request);
  // The table is built for every request, so records is looked up afresh each time.
  const route = createControlRoutes(simulator)[`${call.method} ${call.path}`];
  if (!route) {
    throw new Refusal(404, `There is no control ${call.method} ${call.path}`);
  }
  // The handler runs before any header is written, so its Refusal can still become a proper
  // answer. It has to return the body itself: a promise would be sent as {}.
  sendJson(response, 200, route(call));
};
