import {toLanguage} from './consents.ts';
import {type Call, Refusal, type Routes, readText, toFields, toList} from './http.ts';
import {getMediaUrl} from './media.ts';
import type {World} from './world.ts';

const DEFAULT_AMOUNT = 2;

/** The body's member as text, whether it was sent as a text or as a number. */
const readId = (body: unknown, name: string): string => String(toFields(body)[name] ?? '');

/** The first answer of the questionnaire says where it hurts. */
const readPainArea = (questionnaire: unknown): string | undefined => {
  const [question] = toList(questionnaire);
  const [answerId] = toList(toFields(question).answer_id);
  return answerId === undefined ? undefined : String(answerId);
};

const languageOf = ({headers}: Call) => toLanguage(String(headers.translation ?? ''));

/** The exercise program, its policies and the coach. */
export const createCareRoutes = (world: World): Routes => {
  const {carePlans, consents, tokens} = world;

  const userIdOf = (call: Call): number => world.signedIn(call).user.user_id;

  const hasExercises = (call: Call): boolean => {
    const {MSK, ZNT} = world.signedIn(call).user.subscriptions;
    return Boolean(MSK || ZNT);
  };

  return {
    'GET /consent/policies': ({query}) => consents.listPolicies(toLanguage(query.get('locale'))),

    'GET /consent': call =>
      consents.listPending(userIdOf(call), toLanguage(call.query.get('locale'))),

    'POST /consent': call => {
      consents.accept(userIdOf(call), Number(readId(call.body, 'policy_id')));
      return {};
    },

    'GET /care-plan/status': call => ({
      care_plan: hasExercises(call) ? carePlans.getStatus(userIdOf(call), languageOf(call)) : null,
    }),

    'GET /playlist': call => {
      const amount = Number(call.query.get('amount') ?? DEFAULT_AMOUNT);
      const reader = {language: languageOf(call), toUrl: (file: string) => getMediaUrl(call, file)};
      return {
        playlists: hasExercises(call) ? carePlans.getPlaylists(userIdOf(call), amount, reader) : [],
      };
    },

    'POST /playlist/feedback': call => {
      const userId = userIdOf(call);
      const feedback = toList(call.body);
      if (!feedback.every(entry => readId(entry, 'playlist_id'))) {
        throw new Refusal(400, 'Feedback belongs to a playlist');
      }
      carePlans.addFeedback(userId, feedback);
      return {};
    },

    'POST /item/action': call => {
      const userId = userIdOf(call);
      for (const event of toList(call.body)) {
        if (['complete', 'skip'].includes(readText(event, 'action'))) {
          carePlans.finishItem(userId, Number(readId(event, 'item_id')));
        }
      }
      return {};
    },

    'POST /care-plan/reset': call => {
      carePlans.resetTo(userIdOf(call), Number(readId(call.body, 'element_id')));
      return {};
    },

    'POST /care-plan/switch': call => {
      const presentationId = Number(readId(call.body, 'presentation_id'));
      const areaId = Number(readId(call.body, 'area_id'));
      carePlans.createPreset(userIdOf(call), presentationId, areaId);
      return {};
    },

    'GET /vexa/care-plan': call => {
      const userId = userIdOf(call);
      carePlans.create(userId, carePlans.answerOf(userId));
      return {};
    },

    'POST /questionnaire': call => {
      const userId = userIdOf(call);
      const answerId = readPainArea(toFields(call.body).data);
      if (answerId !== undefined && call.query.get('update_careplan') !== 'false') {
        carePlans.create(userId, answerId);
      }
      return {};
    },

    'GET /questionnaire/getinfo': call => {
      userIdOf(call);
      const answerId = call.query.get('answer_id') ?? '';
      const {name, planName} = carePlans.describe(answerId, languageOf(call));
      return {
        care_plan: planName,
        care_plan_svg: getMediaUrl(call, 'exercises/playlists/steadyLegs.svg'),
        joint_name: name,
      };
    },

    'GET /questionnaire/pain-area': call => ({answer_id: carePlans.answerOf(userIdOf(call))}),

    'GET /chat-token': call => ({token: tokens.createChatToken(userIdOf(call))}),
  };
};
