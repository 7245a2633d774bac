import { inject, Service } from "@angular/core";
import { BehaviorSubject } from "rxjs";

import { Company as AuthCompany } from "~/models/auth";
import type { Draft } from "~/models/draft";
import { QueryBuilder } from "~/models/query/query-builder";
import { localKeys } from "~/models/storage-keys";
import type { Company, CompanyBrandInfo, CompanyThemeSettings } from "~/models/system/records";
import { AppWindow } from "~/providers/platform/app-window";
import { ThemeService } from "~/providers/platform/theme.service";
import { AuthService } from "~/providers/rest/auth.service";
import { SystemService } from "~/providers/rest/system.service";
import { AbstractService, type Outcome } from "./abstract-service";

const updateOutcome: Outcome = {
  success: "LCOD_LBL_COMPANY_UPDATED_SUCCESS",
  error: "LCOD_LBL_ERROR_UPDATING_COMPANY",
};

/** The companies and their brands. */
@Service()
export class CompanyService extends AbstractService<Company> {
  private readonly auth = inject(AuthService);
  private readonly themes = inject(ThemeService);
  private readonly window = inject(AppWindow);

  /** The code of the brand that was made current last. */
  readonly selectedTemplate$ = new BehaviorSubject<string | null>(null);

  constructor() {
    super(inject(SystemService), "Companies");
    this.themes.getThemeObservable().subscribe(() => this.window.setIcon(this.themes.shown("FaviconLogoPath")));
  }

  getBaseUrlsById(id: number): Promise<CompanyBrandInfo> {
    return this.readBody(`Companies/GetBaseUrls(key=${id})`);
  }

  /** The brand of the company that the page's address belongs to. What stands behind its path is nobody's business. */
  async getBaseUrls(url: string): Promise<CompanyBrandInfo> {
    const headers = { "Client-Url": url.split(/[?#]/)[0] };
    return (await this.restService.get<CompanyBrandInfo>("Companies/GetBaseUrls(key=0)", { headers })).body!;
  }

  /** Makes a brand current: window icon, and on a sign-in page the window's title. */
  setSelectedTemplate(template: string | null, route: string): void {
    this.selectedTemplate$.next(template);
    if (template) localStorage.setItem(localKeys.company, template);
    this.window.setIcon(iconOf(template) ?? this.themes.shown("FaviconLogoPath"));
    if (route.includes("login") && (template === "hlv" || template === "dvn")) this.window.setPage("LCOD_LBL_LOGIN");
  }

  addCompany(
    company: Draft<Company>,
    kvkkText: string,
    managerMail: string,
    contactMail: string,
  ): Promise<AuthCompany & { KvkkText: string }> {
    const { CompanyThemeSettings: _theme, ...sysCompany } = company;
    const KvkkCompany = { Id: 0, CompanyId: 0, KvkkText: kvkkText, Company: null };
    const body = { company: { ...accountOf(company, contactMail), KvkkCompany }, sysCompany, managerMail };
    return this.writeBody(() => this.auth.post(`Companies${this.singleQuery()}`, body), {
      success: "LCOD_LBL_COMPANY_ADDED_SUCCESS",
      error: "LCOD_LBL_ERROR_ADDING_COMPANY",
    });
  }

  /** Changes the company's account first, then what describes it. */
  updateCompany(company: Draft<Company>, companyId: number, kvkkText: string, contactMail?: string): Promise<Company> {
    const endPoint = `Companies/${companyId}${this.singleQuery()}`;
    const { CompanyThemeSettings, Id, CreatedTime, City, Status, LanguageCodeNavigation, ...record } = company;
    return this.write(async () => {
      const account = { company: accountOf(company, contactMail), kvkkToCompany: kvkkText };
      await this.auth.patch(`Companies/${companyId}`, account);
      return this.restService.patch(endPoint, {
        ...record,
        LanguageCode: LanguageCodeNavigation?.Code ?? record.LanguageCode,
      });
    }, updateOutcome);
  }

  addOrUpdateCompanyThemeSettings(newCompanyThemeSetting: Draft<CompanyThemeSettings>): Promise<unknown> {
    const { Company: _company, ...settings } = newCompanyThemeSetting;
    return this.writeBody(() => this.restService.post("Companies/AddOrUpdateCompanyTheme", settings), updateOutcome);
  }

  /** Every company, whatever is typed. */
  readonly autoSearch = (): Promise<Company[]> => this.find(new QueryBuilder().setSelect("*").setSkip(0));
}

/** The window's title for a brand: one customer's brand has its own. */
export function titleOf(template: string | null): string {
  return template === "hlv" ? "Halvane" : "ZEP";
}

/** The window icon of a brand that has a fixed one; all others have their theme's. */
function iconOf(template: string | null): string | undefined {
  return { hlv: "hlv_favicon.ico", dvn: "favicon.ico" }[template ?? ""];
}

function accountOf({ Name, Info, StatusId }: Draft<Company>, ContactMailAddress?: string) {
  return new AuthCompany({ Name, Info, StatusId, ContactMailAddress } as Partial<AuthCompany>);
}
