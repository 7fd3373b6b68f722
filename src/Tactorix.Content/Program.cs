using System.Globalization;
using Tactorix.Content;
using Tactorix.Content.Blueprints;
using Tactorix.Content.Reporting;

const string Source = "content";
const string Output = "build/content";

CultureInfo.DefaultThreadCurrentCulture = CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;

return args switch
{
    ["build"] => Compile(ContentCompiler.Build),
    ["check"] => Compile(ContentCompiler.Check),
    ["blueprints"] => BlueprintsCommand.Run(Source, Output),
    _ => Usage(),
};

static int Compile(Func<string, string, Report, bool> compile)
{
    var report = new Report();
    var good = compile(Source, Output, report);
    foreach (var mistake in report.Mistakes)
        Console.WriteLine($"{Source}/{mistake}");
    if (report.Mistakes.Count > 0)
        Console.WriteLine($"{report.Errors.Count()} errors, {report.Warnings.Count()} warnings");
    return good ? 0 : 1;
}

static int Usage()
{
    Console.Error.WriteLine("build | check | blueprints");
    return 2;
}
