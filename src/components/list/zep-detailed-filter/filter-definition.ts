import type { SearchFunction } from "~/components/fields/search/picker-search";
import type { NamePath } from "~/components/fields/search/record-name";
import type { FieldPath, TranslationPath } from "~/models/query/record-path";
import type { Texts } from "~/providers/texts/texts";
import type { FilterKind } from "./filter-kinds";

/** An entry of a list of states. */
export interface StatusOption {
  /** Key of the text that names it, or what gives the name. */
  value: string | ((texts: Texts) => string);
  /** What the field is compared with, or a condition of its own. A text may bring its own quotes. */
  label: string | number | boolean | (() => string);
}

interface FilterOptions {
  type: FilterKind;
  /** Key of the field's name. Date ranges without one name their two dates. */
  label?: string;
  icon?: string;
  /** The states to choose from. */
  data?: readonly StatusOption[];
  /** Finds records for pickers, by its usual search if there is no `customSearch`. */
  service?: { autoSearch?: SearchFunction<object>; search?: SearchFunction<object> };
  customSearch?: SearchFunction<object>;
  /** Where the name of a picked record stands. */
  displayName?: NamePath;
  /** Gives that name where it stands in several fields. */
  nameOf?: (record: never) => string;
  /** The field of a picked record that is compared, where it isn't called as the one it is compared with. */
  childObj?: string;
  /** The field, or the names of the picked records, are translated. */
  isTranslate?: boolean;
  changeTextActive?: string;
  changeTextPassive?: string;
  /** Finds what lies below a picked record; all of that fits, too. */
  treeSearchFunction?: (id: number) => Promise<readonly { Id: number }[]>;
  /** A second field of the same row of a list, and what it must hold. */
  limitProp?: string;
  limitValue?: string | number;
}

/** Of the operator who has a product now, for "operator". */
type OperatorName = "UserOperator/Name" | "UserOperator/Surname";

/** One field of a list's detailed filter. */
export type ZEPDetailedFilterData<T> = FilterOptions &
  (
    | { prop: FieldPath<T> | TranslationPath<T> | (keyof T & string) | OperatorName; parentProp?: undefined }
    /** The list or record that has the field, or the field that is compared with the picked records. */
    | {
        prop: string;
        parentProp: FieldPath<T> | TranslationPath<T> | (keyof T & string) | `${keyof T & string}/${string}`;
      }
  );
