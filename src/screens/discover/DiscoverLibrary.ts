import type {Client, RequestPolicy} from '@urql/core';
import {reaction} from 'mobx';
import {safeParse} from 'valibot';
import {
  type DiscoverContent,
  DiscoverSchema,
  type DiscoverVideo,
  GET_DISCOVER,
} from '@/services/content/discover';
import type {RootStore} from '@/stores/RootStore';
import {combineEnds} from '@/utils/combineEnds';
import {makeReactive} from '@/utils/makeReactive';

type Settings = Pick<RootStore, 'language' | 'isDiscoverRefreshed' | 'setIsDiscoverRefreshed'>;

/** The videos to discover, and the category that the user looks at. */
export class DiscoverLibrary {
  /** Nothing while it loads, and after a failure. MobX observes only fields with a first value. */
  content: DiscoverContent | undefined = undefined;
  /** The id of a category. */
  currentTab = '';
  private hasFailed = false;
  private cancelRequest = () => {};

  constructor(
    private readonly client: Client,
    private readonly settings: Settings,
  ) {
    makeReactive(this, {
      untracked: store => [store.client, store.settings, store.hasFailed, store.cancelRequest],
    });
  }

  get videos(): readonly DiscoverVideo[] {
    const videos = this.content?.mskDiscoverVideos ?? [];
    return videos.filter(({mskDiscoverCategories}) =>
      mskDiscoverCategories.some(({id}) => id === this.currentTab),
    );
  }

  /** Follows the app's language. Returns what ends it. */
  start(): () => void {
    if (this.settings.isDiscoverRefreshed) {
      this.load('cache-first');
    }
    return combineEnds(
      reaction(
        () => (this.settings.isDiscoverRefreshed ? undefined : this.settings.language),
        missingLanguage => missingLanguage && this.load('network-only'),
        {fireImmediately: true},
      ),
      () => this.cancelRequest(),
    );
  }

  setCurrentTab(id: string): void {
    this.currentTab = id;
  }

  retryAfterFailure(): void {
    if (this.hasFailed) {
      this.load('network-only');
    }
  }

  /** Replaces a request that was sent while offline and may never be answered. */
  retryOnline(): void {
    if (!this.content) {
      this.load('network-only');
    }
  }

  /** In place of an earlier request, whose answer may be in another language. */
  private load(requestPolicy: RequestPolicy): void {
    this.cancelRequest();
    this.content = undefined;
    this.hasFailed = false;
    const answers = this.client.query(GET_DISCOVER, {}, {requestPolicy});
    this.cancelRequest = answers.subscribe(({data}) => this.take(data)).unsubscribe;
  }

  private take(answer: unknown): void {
    const {success, output: content} = safeParse(DiscoverSchema, answer);
    this.hasFailed = !success;
    if (!success) {
      return;
    }
    this.content = content;
    this.currentTab = content.mskDiscoverCategories[0]?.id ?? '';
    this.settings.setIsDiscoverRefreshed(true);
  }
}
