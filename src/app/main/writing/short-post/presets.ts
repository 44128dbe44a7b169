import { parsed } from '../../../components/editor/parsed';
import type { ChosenGroup } from '../../../components/editor/editor-pickers';
import type { EditorImageEntry } from '../../../utils/records';
import { decodeText } from '../../../utils/plain-text';
import { noQuote, type QuoteInfo, thumbnail } from './quote-info';

/** What the address of an editor may say. All of it is optional. */
export interface EditorQuery {
  mode?: string;
  draft_id?: string;
  institution_share_id?: string;
  id?: string;
  title?: string;
  quote_module?: string;
  image?: string;
  group?: string;
  images?: string;
  topic?: string;
  shareImg?: string;
  groupInfo?: string;
  content?: string;
}

interface Preset {
  content: string;
  /** How many characters stand before it. */
  caret: number;
  quoteInfo: QuoteInfo;
  /** The circle that the post must stay in. */
  group?: ChosenGroup;
  images: EditorImageEntry[];
}

const mostImages = 3;

/** How a short post begins that is opened from a topic, a circle, or something to quote or to show. */
export function presetOf(query: EditorQuery, takesContent: boolean): Preset {
  const isQuoting = !!query.institution_share_id || !!(query.quote_module && query.id);
  const group = groupOf(query.groupInfo) ?? (isQuoting ? groupOf(query.group) : undefined);
  const quote = isQuoting ? quoteOf(query) : noQuote;
  const topic = query.topic ? `${decodeText(query.topic)} ` : '';
  const content = (takesContent && query.content && decodeText(query.content)) || topic;
  // Behind the first label that waits for its words, or at the end.
  const label = /[:：](?=\n)/.exec(content);
  return {
    content,
    caret: label ? label.index + 1 : Infinity,
    quoteInfo: { ...quote, groupId: group?.id ?? '' },
    group,
    images: imagesOf(query.shareImg || (isQuoting ? query.images : '')),
  };
}

const quoteOf = ({ id = '', quote_module = '', title = '', image }: EditorQuery): QuoteInfo => ({
  quote_module: quote_module as QuoteInfo['quote_module'],
  quote_target_id: id,
  title: decodeText(title),
  image: image ? thumbnail(decodeText(image), 150) : '',
  groupId: '',
});

/** A broken one is none: the editor opens all the same. */
function groupOf(text: string | undefined): ChosenGroup | undefined {
  const group = parsed<Partial<ChosenGroup>>(decodeText(text ?? '')) ?? parsed<Partial<ChosenGroup>>(text);
  return group && { name: group.name ?? '', id: String(group.id ?? '') };
}

const imagesOf = (text = ''): EditorImageEntry[] =>
  decodeText(text)
    .split(',')
    .filter(Boolean)
    .slice(0, mostImages)
    .map((url, index) => ({ key: Date.now() + index, data: thumbnail(url, 210), type: 'success', url }));
