import type {ComponentType} from 'react';

type Page = {default: ComponentType};

/** One file a page; a page that fails to load leaves the others alone. */
const files = require.context('./pages', false, /\.tsx$/, 'lazy');

export const pageNames = files.keys().map(file => file.replace(/^\.\/|\.tsx$/g, ''));

export const loadPage = (name: string) => files(`./${name}.tsx`) as Promise<Page>;
