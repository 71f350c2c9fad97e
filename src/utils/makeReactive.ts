import {
  type AnnotationMapEntry,
  type AnnotationsMap,
  makeAutoObservable,
  observableRef,
} from 'mobx';

/** Reads the fields that it means. */
type FieldChoice<Store> = (store: Store) => unknown[];

interface Exceptions<Store> {
  /** Fields that nobody watches. */
  untracked?: FieldChoice<Store>;
  /** Fields whose values are replaced as a whole. */
  byReference?: FieldChoice<Store>;
}

/**
 * Lets views and reactions follow the fields and getters of a store, and binds its methods, which may change them.
 * The exceptions are named by reading them, since only so the compiler checks the names of private fields.
 */
export function makeReactive<Store extends object>(
  store: Store,
  {untracked, byReference}: Exceptions<Store> = {},
): void {
  const annotations: Record<string, AnnotationMapEntry> = {};
  const annotate = (choose: FieldChoice<Store> | undefined, annotation: AnnotationMapEntry) =>
    choose?.(
      new Proxy(store, {
        get: (_, name) => {
          annotations[String(name)] = annotation;
        },
      }),
    );
  annotate(untracked, false);
  annotate(byReference, observableRef);
  makeAutoObservable(store, annotations as AnnotationsMap<Store, never>, {autoBind: true});
}
