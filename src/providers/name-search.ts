import { literal } from '~/models/literal';
import { QueryBuilder } from '~/models/query-builder';

/** The query of a picker that looks for the typed text in a record's `Name`. */
export function nameSearch(text = ''): QueryBuilder {
  return new QueryBuilder()
    .setSelect('*')
    .setSkip(0)
    .setFilter(`contains(tolower(Name), tolower(${literal(text)}))`);
}
