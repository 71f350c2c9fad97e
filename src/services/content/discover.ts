import {gql} from '@urql/core';
import {array, type InferOutput, nullish, number, object, string} from 'valibot';
import {listOf} from '@/utils/shapes';

/** The videos to discover, by category, in the language of the request. */
export const GET_DISCOVER = gql`
  query Discover {
    mskDiscoverCategories {
      id
      name
    }
    mskDiscoverVideos(first: 50, orderBy: name_ASC) {
      id
      name
      description
      orientation
      mskDiscoverCategories {
        id
        name
      }
      duration
      thumbnail {
        url
      }
      url
      video {
        url
      }
      spanishVideo {
        url
      }
    }
    mskDiscoverPageInfos {
      title
      subtitle
    }
  }
`;

const CategorySchema = object({id: string(), name: string()});
const FileSchema = object({url: string()});

const VideoSchema = object({
  id: string(),
  name: string(),
  description: nullish(string()),
  /** "portrait", or anything else for a film in landscape. */
  orientation: nullish(string()),
  mskDiscoverCategories: array(CategorySchema),
  /** Seconds. */
  duration: nullish(number(), 0),
  thumbnail: nullish(FileSchema),
  video: nullish(FileSchema),
  spanishVideo: nullish(FileSchema),
});

export const DiscoverSchema = object({
  mskDiscoverCategories: listOf(CategorySchema),
  mskDiscoverVideos: listOf(VideoSchema),
  mskDiscoverPageInfos: array(object({title: nullish(string()), subtitle: nullish(string())})),
});

export type DiscoverContent = InferOutput<typeof DiscoverSchema>;
export type DiscoverCategory = InferOutput<typeof CategorySchema>;
export type DiscoverVideo = InferOutput<typeof VideoSchema>;
