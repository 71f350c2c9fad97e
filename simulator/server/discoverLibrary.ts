/*
 * Plays a GraphQL content service with a small fixed library of films. answerContentQuery parses
 * the query, has the whole library built in one language, and lets select cut it down to the named
 * fields. Nothing is kept between calls. Arguments, variables and aliases of the query have no
 * effect.
 */
import {gql} from '@urql/core';
import {toLanguage} from './consents.ts';
import {type Call, type Fields, isFields, Refusal, readText} from './http.ts';
import type {Language} from './policies.ts';

/**
 * Both languages are required here, unlike in a video's films, where Spanish may be absent.
 */
type Texts = Record<Language, string>;

/** None of the videos is about balance yet. */
const CATEGORIES: readonly {id: string; name: Texts}[] = [
  {id: 'upper-back', name: {en: 'Upper back', es: 'Espalda alta'}},
  {id: 'lower-body', name: {en: 'Lower body', es: 'Piernas y caderas'}},
  {id: 'core-strength', name: {en: 'Core strength', es: 'Abdomen fuerte'}},
  {id: 'pain-points', name: {en: 'Pain points', es: 'Puntos de dolor'}},
  {id: 'balance', name: {en: 'Balance', es: 'Equilibrio'}},
];

/**
 * A video has no id of its own: createLibrary derives it from the place in the list, so a new one
 * belongs at the end, or the ids of those behind it shift.
 */
interface Video {
  name: Texts;
  description: Texts;
  /** By id. */
  categories: readonly string[];
  /** Files of the media folder; some films nobody has translated. */
  films: {en: string; es?: string};
  thumbnail: string;
  /**
   * Landscape when left out.
   */
  isPortrait?: boolean;
}

const VIDEOS: readonly Video[] = [
  {
    name: {en: 'Loosen your neck', es: 'Suelta el cuello'},
    description: {
      en: 'Let your head sway slowly from side to side, and your shoulders sink.',
      es: 'Mueve la cabeza despacio de un lado a otro y deja caer los hombros.',
    },
    categories: ['upper-back', 'pain-points'],
    films: {en: 'discover/neck.en.mp4', es: 'discover/neck.es.mp4'},
    thumbnail: 'discover/neck.jpg',
  },
  {
    name: {en: 'Stretch your side', es: 'Estira el costado'},
    description: {
      en: 'One hand on your hip, the other one over your head. Hold it for three breaths, then change.',
      es: 'Una mano en la cadera y la otra sobre la cabeza. Aguanta tres respiraciones y cambia de lado.',
    },
    categories: ['core-strength'],
    films: {en: 'discover/side.en.mp4', es: 'discover/side.es.mp4'},
    thumbnail: 'discover/side.jpg',
    isPortrait: true,
  },
  {
    name: {en: 'Sit down, almost', es: 'Siéntate, casi'},
    description: {
      en: 'Strong legs carry your back. Stop just above the chair, and stand up again.',
      es: 'Unas piernas fuertes sostienen tu espalda. Párate justo antes de la silla y levántate.',
    },
    categories: ['lower-body'],
    films: {en: 'discover/squat.en.mp4', es: 'discover/squat.es.mp4'},
    thumbnail: 'discover/squat.jpg',
  },
  {
    name: {en: 'Breathe with your back', es: 'Respira con la espalda'},
    description: {
      en: 'A calm breath reaches as far as your shoulder blades.',
      es: 'Una respiración tranquila llega hasta los omóplatos.',
    },
    categories: ['upper-back'],
    films: {en: 'discover/breath.en.mp4'},
    thumbnail: 'discover/breath.jpg',
  },
];

/** In seconds; all films are as long. */
const DURATION = 8;

/**
 * Ids are given before sorting, so a film keeps its id in both languages while its place changes:
 * video-1 comes second in English, as "Loosen your neck", and last in Spanish, as "Suelta el
 * cuello".
 */
const createLibrary = (language: Language, host: string | undefined): Fields => {
  // The address uses the host that the caller itself reached, so the caller can load the file from
  // there too. Without a file the result stays undefined, which becomes null for a missing Spanish
  // film.
  const toAsset = (file: string | undefined) => file && {url: `http://${host}/media/${file}`};
  const listedCategories = CATEGORIES.map(({id, name}) => ({id, name: name[language]}));
  return {
    mskDiscoverCategories: listedCategories,
    mskDiscoverVideos: VIDEOS.map(({name, description, categories, films, ...video}, index) => ({
      id: `video-${index + 1}`,
      name: name[language],
      description: description[language],
      orientation: video.isPortrait ? 'portrait' : 'landscape',
      mskDiscoverCategories: listedCategories.filter(({id}) => categories.includes(id)),
      duration: DURATION,
      thumbnail: toAsset(video.thumbnail),
      url: null,
      video: toAsset(films.en),
      spanishVideo: toAsset(films.es) ?? null,
    })).sort((a, b) => a.name.localeCompare(b.name)),
    mskDiscoverPageInfos: [
      {
        title: {en: 'Discover', es: 'Descubre'}[language],
        subtitle: {
          en: 'Short films for your back, whenever you have a minute.',
          es: 'Vídeos cortos para tu espalda, siempre que tengas un minuto.',
        }[language],
      },
    ],
  };
};

/**
 * The few parts of a parsed GraphQL node that select needs. An inline fragment has no name, a
 * plain field no selectionSet.
 */
interface Selection {
  selections: readonly {name?: {value: string}; selectionSet?: Selection}[];
}

/** Only what the query names. */
const select = (source: unknown, selection: Selection | undefined): unknown => {
  // The same selection applies to every entry of a list.
  if (Array.isArray(source)) {
    return source.map(entry => select(entry, selection));
  }
  // Ends the recursion at texts, numbers and null; a null member thus stays null even if the query
  // names fields below it.
  if (!selection || !isFields(source)) {
    return source;
  }
  return Object.fromEntries(
    selection.selections.map(({name: {value: name} = {value: 'fragment'}, selectionSet}) => {
      if (name !== '__typename' && !(name in source)) {
        throw new Refusal(400, `The content service knows no ${name}`);
      }
      // Every object goes by the same type name, so clients cannot tell entries apart by it.
      return [name, name === '__typename' ? 'Entry' : select(source[name], selectionSet)];
    }),
  );
};

/** The content service's answer to a GraphQL query, in the first language that it names. */
export const answerContentQuery = ({headers, body}: Call): Fields => {
  // Only the first definition counts, so a fragment written ahead of the query gets the whole
  // document refused.
  const [query] = gql(readText(body, 'query')).definitions;
  if (query?.kind !== 'OperationDefinition') {
    throw new Refusal(400, 'The content service answers queries only');
  }
  // The header may list several locales, but only its beginning decides: "es, en" gives Spanish,
  // "en, es" English, and no header English.
  const language = toLanguage(String(headers['gcms-locales'] ?? 'en'));
  return {data: select(createLibrary(language, headers.host), query.selectionSet)};
};
