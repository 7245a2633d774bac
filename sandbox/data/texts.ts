import { readFileSync } from 'node:fs';

import { type Database } from '../store.ts';
import { type Names } from './sample.ts';

const texts = JSON.parse(readFileSync(new URL('../texts.json', import.meta.url), 'utf8')) as Record<string, Names>;

/** The interface texts, one row a text and language. */
export function addTexts(db: Database): void {
  const table = db.table('system', 'Translation');
  for (const [code, names] of Object.entries(texts))
    for (const [language, text] of Object.entries(names))
      table.insert({ Code: code, LanguageCode: language, Value: text as string });
}
