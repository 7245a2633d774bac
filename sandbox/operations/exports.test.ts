/*
 * Runs the export addresses against a test client and compares the sheets that come back with the
 * rows in the client's own store. The tests share one client, opened and signed in before the
 * first of them, and the reports they create stay in its store. They therefore find their own
 * report by the id that the POST returns, or by the newest history entry. Sheets are looked up by
 * name, which is the chart's name or, for a general report, the report's name.
 */
import { TestClient } from "../test-client.ts";

describe("Exports of reports", () => {
  const client = new TestClient();
  beforeAll(async () => {
    await client.open();
    await client.signIn("admin@example.com");
  });
  afterAll(() => client.close());

  it("show the values of the stored products, and can be had again", async () => {
    const products = client.db.source("system", "Product").all().slice(0, 2);
    const links = products.map(({ Id }) => ({ ProductId: Id }));
    const report = {
      ReportName: "Hızlar",
      ChartName: "Ortalama hız",
      ChartTypeId: 1,
      ReportDataProcessTypeId: 1,
      ParameterId: 4,
      DatePeriodDays: 3,
    };
    const [{ Id: id }] = await client.rows("POST system/ProductReports?", { ...report, ProductReportToProduct: links });
    const sheets = await client.sheets(`GET system/ProductReports/Export(key=${id})?processType=max&reportFeatureId=`);
    const [headings, ...rows] = sheets["Ortalama hız"];
    // The columns must follow the order in which the products were linked, after the column of
    // times.
    expect(headings).toEqual(["Tarih ve saat", ...products.map(({ Name }) => Name)]);
    expect(rows.length).toBeGreaterThan(10);

    const history = "GET system/ProductReports/GetExportHistory?$expand=Report&$orderby=CreatedTime desc&$top=1";
    const [entry] = await client.rows(history);
    expect(entry).toMatchObject({ Report: { ReportName: "Hızlar" } });
    const reports = client.db.table("system", "ProductReport");
    // The export stored its plan, so a change to the report must not reach the repeated download.
    // A plan built anew from the report would name the sheet "renamed".
    reports.update(reports.find(id)!, { ChartName: "renamed" });
    expect(await client.sheets(`GET system/ProductReports/DownloadExportedFile(key=${entry["Id"]})`)).toEqual(sheets);
  });

  it("tell seconds as hours, as the pages do", async () => {
    const IDLE_TIME = 22;
    const [{ Id: product }] = client.db.source("system", "Product").where("$kind", "excavator");
    const shares = { ReportName: "Rölanti", ChartName: "Rölanti", ChartTypeId: 5, ReportDataProcessTypeId: 3 };
    const of = { ParameterId: IDLE_TIME, DatePeriodDays: 7, ProductReportToProduct: [{ ProductId: product }] };
    const [{ Id: id }] = await client.rows("POST system/ProductReports?", { ...shares, ...of });
    const sheets = await client.sheets(`GET system/ProductReports/Export(key=${id})?processType=max&reportFeatureId=`);
    const reported = client.db
      .source("history", "ParameterHistory")
      .where(["ProductId", "ParameterId"], [product, IDLE_TIME]);
    const most = Math.max(...reported.map(({ Value }) => Number(Value)));
    // Chart type 5 has no time axis, so the sheet is a heading row and then one row of name and
    // value for the series. The pattern skips the headings and the name.
    const [, [, hours]] = sheets["Rölanti"];
    expect(hours).toBeGreaterThan(0);
    // Cells are rounded to hundredths of an hour, so a value may end slightly above the exact
    // quotient; 0.01 covers that.
    expect(hours).toBeLessThanOrEqual(most / 3600 + 0.01);
  });

  it("show the machines and figures of the chart", async () => {
    const report = client.db.source("system", "ProductReport").where("ReportName", "Şube Makineleri Çalışma Saati")[0];
    const sheets = await client.sheets(`GET system/ProductReports/Export(key=${report["Id"]})?processType=max`);
    const [[, ...names], ...rows] = sheets["Şube Makineleri Çalışma Saati"];
    const types = names.map((name) => client.db.source("system", "Product").where("Name", name)[0]["ProductTypeId"]);
    // Comparing sets also fails when the chart has no machines, since an empty set differs from
    // one that holds the type.
    expect(new Set(types)).toEqual(new Set([report["ProductTypeId"]]));
    // A point a day: the hours that were worked on it.
    expect(rows.length).toBeLessThanOrEqual(31);
    // A machine without a figure at a time that another one has leaves a null cell, which counts
    // as 0 here.
    for (const [, ...hours] of rows) for (const value of hours) expect(value ?? 0).toBeLessThanOrEqual(24);
  });

  it("list the bare values of general reports within the asked dates, newest first", async () => {
    const [{ Id: product, Name: name }] = client.db.source("system", "Product").all();
    const [{ Id: id }] = await client.rows("POST system/GeneralReports", {
      Name: "Sayaç",
      GeneralReportToProduct: [{ ProductId: product }],
      GeneralReportToParameter: [{ ParameterId: 95 }],
    });
    // The window is one day long, from three days ago to two days ago, so newer values must be
    // missing from the sheet.
    const [start, end] = [3, 2].map((days) => new Date(Date.now() - days * 86_400_000));
    const dates = `minDate=${start.toISOString()}&maxDate=${end.toISOString()}`;
    const sheets = await client.sheets(`GET system/GeneralReports/Export(key=${id})?isPeriodic=false&${dates}`);
    const [headings, ...rows] = sheets["Sayaç"];
    expect(headings).toEqual(["Ürün", "Seri kodu", "Parametre", "Değer", "Cihaz tarihi"]);
    expect(rows[0]).toEqual([name, expect.anything(), "Çalışma Saati", expect.any(Number), expect.anything()]);
    // Cells hold local time without an offset; adding +03:00 makes them comparable with the UTC
    // bounds.
    const times = rows.map((row) => Date.parse(`${row.at(-1)}+03:00`));
    expect(times).toEqual([...times].sort((a, b) => b - a));
    // The start has milliseconds. A cell told in whole seconds can read up to 999 ms too early,
    // never too late, so only this end needs slack.
    expect(times.at(-1)).toBeGreaterThanOrEqual(start.getTime() - 1000);
    expect(times[0]).toBeLessThanOrEqual(end.getTime());
    const history = `GET system/GeneralReports/GetExportHistory?$filter=(ExportType eq 'LCOD_LBL_MANUEL') and ReportId eq ${id}`;
    expect(await client.rows(history)).toHaveLength(1);
  });
});
