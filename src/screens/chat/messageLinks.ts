interface MessagePart {
  text: string;
  /** Where a tap on this part leads. */
  link?: string;
}

/** A link of an app, such as this one's own "velmo-msk://home". */
const APP_LINK = /^(?!http)[a-z-]{2,20}:\/\/[\w-]+([\w@.,?^=%&:/~+#-]*[\w@?^=%&/~+#-])?$/i;

/** Without the punctuation of the sentence around it. */
const WEB_LINK = /((?:https?:\/\/|\bwww\.)[^\s<>"]*[^\s<>".,:;!?'()[\]])/i;

/** A message can be one link of an app. Web links are found inside any text. */
export function findLinks(text: string): MessagePart[] {
  if (APP_LINK.test(text)) {
    return [{text, link: text}];
  }
  // `split` puts what the pattern has caught at the odd places.
  return text
    .split(new RegExp(WEB_LINK, 'gi'))
    .map((part, index) =>
      index % 2 === 0 ? {text: part} : {text: part, link: part.replace(/^www\./i, 'https://$&')},
    )
    .filter(part => part.text !== '');
}
