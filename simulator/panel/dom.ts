type Child = Node | string;

export const element = <Tag extends keyof HTMLElementTagNameMap>(
  tag: Tag,
  properties: Partial<HTMLElementTagNameMap[Tag]> = {},
  ...children: Child[]
): HTMLElementTagNameMap[Tag] => {
  const node = Object.assign(document.createElement(tag), properties);
  node.append(...children);
  return node;
};

export const row = (...children: Child[]) => element('div', {className: 'row'}, ...children);

export const named = (name: string, ...controls: Node[]) =>
  row(element('span', {className: 'name'}, name), ...controls);

/** Buttons side by side, over the whole width. */
export const buttons = (...children: Child[]) =>
  element('div', {className: 'row even'}, ...children);

export const button = (text: string, onclick: () => void) =>
  element('button', {type: 'button', textContent: text, onclick});

/** Fills one of the page's sections. */
export const fill = (id: string, title: string, ...children: Child[]): void =>
  document.getElementById(id)?.replaceChildren(element('h2', {}, title), ...children);

const COPIED_SHOWN = 900;

/** Shows a text that a click copies. */
export const copyButton = (text: string, look = '') => {
  const copy = element('button', {
    type: 'button',
    className: `copy ${look}`,
    textContent: text,
    title: 'Copy',
  });
  copy.onclick = async () => {
    await navigator.clipboard.writeText(text);
    copy.classList.add('done');
    setTimeout(() => copy.classList.remove('done'), COPIED_SHOWN);
  };
  return copy;
};

/** One of a few values, each with its text. */
export const choice = <Value extends string | number | boolean>(
  name: string,
  options: readonly (readonly [Value, string])[],
  chosen: Value,
  choose: (value: Value) => void,
) => {
  const labels = options.map(([value, text]) => {
    const input = element('input', {type: 'radio', name, checked: value === chosen});
    input.onchange = () => choose(value);
    return element('label', {}, input, element('span', {}, text));
  });
  const group = element('div', {className: 'choice', role: 'radiogroup'}, ...labels);
  group.setAttribute('aria-label', name);
  return group;
};

/** Does what is chosen at once. Its first line says what the list is for. */
export const select = <Value>(
  title: string,
  options: readonly (readonly [string, Value])[],
  choose: (value: Value) => void,
) => {
  const list = element(
    'select',
    {ariaLabel: title},
    element('option', {}, title),
    ...options.map(([text]) => element('option', {}, text)),
  );
  list.onchange = () => {
    const [, value] = options[list.selectedIndex - 1] ?? [];
    list.selectedIndex = 0;
    if (value !== undefined) {
      choose(value);
    }
  };
  return list;
};
