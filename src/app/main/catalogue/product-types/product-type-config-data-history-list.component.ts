/*
 * Shows the generated configuration files of one product type and lets the user download, export,
 * switch or delete them. Downloading works from the row itself, while the workbook export reads
 * the configuration again by its id. Changing the state and deleting share one path: ask, write,
 * then read the list again. Whether a file is active decides which actions are open, and the icon
 * and colour of the state button follow the same test.
 */
import { Component, inject, input } from "@angular/core";

import { BaseListPageComponent } from "~/components/frames/base-list-page.component";
import type { ListDefinition } from "~/components/frames/list-definition";
import { ZepListPageComponent } from "~/components/frames/zep-list-page/zep-list-page.component";
import type { ZEPDataTableActionColumnData } from "~/components/list/zep-data-table/columns";
import { Questions } from "~/components/notices/questions/questions";
import { Abilities } from "~/models/abilities";
import type { QueryBuilder } from "~/models/query/query-builder";
import type { Response } from "~/models/response";
import { stateTexts } from "~/models/state-texts";
import type { GeneratedConfig } from "~/models/system/records";
import { GeneratedConfigService } from "~/providers/entities/generated-config.service";
import { InformationService } from "~/providers/platform/information.service";
import { followed, written } from "~/providers/rest/written";
import { Texts } from "~/providers/texts/texts";
import { ConfigFiles } from "./config-files";

/**
 * The one place that says which StatusId counts as active; the icon, its colour and the reasons
 * below all depend on it.
 */
const isActive = ({ StatusId }: GeneratedConfig): boolean => StatusId === 1;
/**
 * Makes a whyOff function from a reason. A config with StatusId 1 yields undefined, which leaves
 * the action on; one with StatusId 2 yields the reason, a text key.
 */
const ifActive = (reason: string) => (config: GeneratedConfig) => (isActive(config) ? undefined : reason);

/** The configuration files that were made for the units of a product type, the newest first. */
@Component({
  selector: "app-product-type-config-data-history-list",
  imports: [ZepListPageComponent],
  template: `<zep-list-page [page]="this" />`,
})
export class ProductTypeConfigDataHistoryListComponent extends BaseListPageComponent<GeneratedConfig> {
  readonly productTypeId = input.required<number>();

  readonly #configs = inject(GeneratedConfigService);
  readonly #files = inject(ConfigFiles);
  readonly #questions = inject(Questions);
  readonly #notices = inject(InformationService);
  readonly #texts = inject(Texts);
  readonly service = null;

  /**
   * Has to stand above list, whose initializer reads it: a private field that isn't initialized
   * yet throws when it is read. The handlers are arrow functions, so they look up the component's
   * members only when clicked.
   */
  readonly #actions: readonly ZEPDataTableActionColumnData<GeneratedConfig>[] = [
    {
      icon: "file_save",
      tooltip: "LCOD_LBL_EXPORT_PCFG",
      whyOff: ifActive("LCOD_LBL_TURN_ACTIVE_TO_DOWNLOAD"),
      onClick: (config) => this.#files.downloadFile(config),
    },
    {
      icon: "excel",
      iconColor: "green",
      tooltip: "LCOD_LBL_MULTIPLE_EXCEL_EXPORT",
      whyOff: ifActive("LCOD_LBL_TURN_ACTIVE_TO_DOWNLOAD"),
      // Passes the id alone, as the export fetches the configuration anew instead of using the
      // row.
      onClick: ({ Id }) => this.exportExcelToGeneratedConfig(Id),
    },
    {
      icon: (config) => (isActive(config) ? "check" : "close"),
      iconColor: (config) => (isActive(config) ? "green" : "red"),
      tooltip: "LCOD_LBL_CHANGE_THE_STATUS",
      authorizeAbility: Abilities.productTypeEdit,
      onClick: (config) => this.changeStatus(config),
    },
    {
      icon: "delete",
      iconColor: "red",
      tooltip: "LCOD_LBL_DELETE",
      authorizeAbility: Abilities.productTypeEdit,
      whyOff: ifActive("LCOD_LBL_TURN_ACTIVE_TO_DELETE"),
      onClick: (config) => this.removeGeneratedConfig(config),
    },
  ];

  /**
   * A plain object is enough, since nothing in it depends on the type; the id comes in only when
   * read runs.
   */
  readonly list: ListDefinition<GeneratedConfig> = {
    order: "CreatedTime desc",
    dataColumns: [
      { name: "Id", label: "LCOD_LBL_ID", fxShow: "sm", sortDisabled: true },
      { name: "PfileFormat", label: "LCOD_LBL_PFILE_FORMAT", fxShow: "sm", sortDisabled: true },
      { name: "PcfgVersion", label: "LCOD_LBL_PCFG_VERSION", fxShow: "xs", isName: true },
      { name: "Description", label: "LCOD_LBL_DESCRIPTION", fxShow: "xs" },
      { name: "CreatedTime", label: "LCOD_LBL_CREATE_TIME", fxShow: "xs", pipe: "date" },
      { name: "UpdatedTime", label: "LCOD_LBL_UPDATED_TIME", fxShow: "md", pipe: "date" },
      {
        name: "StatusId",
        label: "LCOD_LBL_STATUS",
        fxShow: "xs",
        value: ({ StatusId }) => stateTexts[StatusId],
        pipe: "translate",
        sortDisabled: true,
      },
    ],
    notExpandable: true,
    actionColumns: this.#actions,
    filterString: ["PfileFormat", "PcfgVersion"],
    filterNumber: ["Id"],
  };

  async exportExcelToGeneratedConfig(id: number): Promise<void> {
    // The workbook is made in the callback, from the configuration just read. The result tells
    // whether that worked, and a falsy one leads to the error notice below.
    const isRead = await written(this.#configs.getGeneratedConfigs(id), (config) => this.#files.exportExcel(config));
    if (!isRead) this.#notices.showSnackBar("error", this.#texts.own("recordFailed"));
  }

  changeStatus(config: GeneratedConfig): Promise<void> {
    // The write is wrapped in a function so that no request starts before the user has agreed.
    // Passing the promise itself would send it at once.
    return this.#change("LCOD_LBL_CHANGE_STATUS_TO_FILE", config, () =>
      this.#service().changeStatusToGeneratedConfig(config),
    );
  }

  removeGeneratedConfig(config: GeneratedConfig): Promise<void> {
    // The last argument marks the question as irreversible; changeStatus leaves it at false,
    // because a state can be switched back.
    return this.#change("LCOD_LBL_DELETE_CONFIRM", config, () => this.#service().removeGeneratedConfig(config), true);
  }

  protected override read(query: QueryBuilder): Promise<Response<GeneratedConfig>> {
    // Here the query handed in by the base class is set on the service before the call, whereas
    // the type's id is the only argument.
    return this.#configs.setQueryBuilder(query).getGeneratedConfigToProductType(this.productTypeId());
  }

  /**
   * Common path of both writes. PcfgVersion is shown as the record in question. If the user
   * declines, write is never called and the list stays as it is.
   */
  async #change(
    message: string,
    { PcfgVersion: record }: GeneratedConfig,
    write: () => Promise<unknown>,
    isIrreversible = false,
  ): Promise<void> {
    const isSure = await this.#questions.confirm({ title: "LCOD_LBL_CONFIRMATION", message, record, isIrreversible });
    // The list is read again as the follow-up of the write, so that the row's new state, or its
    // absence, comes from the back end and isn't patched in here.
    if (isSure) await followed(write(), () => this.getEntities());
  }

  #service(): GeneratedConfigService {
    // Sets the list's own query builder anew before each write, since read and the writes share
    // one service instance and each sets the builder on it.
    return this.#configs.setQueryBuilder(this.queryBuilder);
  }
}
