/*
 * Runs one command of the content compiler, chosen by matching the arguments, and returns the exit
 * code: 0 for success, 1 for a failure and 2 for arguments it doesn't know. Build and check share
 * Compile, which prints the mistakes that the compiler collected in a Report.
 */
using System.Globalization;
using Tactorix.Content;
using Tactorix.Content.Blueprints;
using Tactorix.Content.Building;
using Tactorix.Content.Reporting;
using Tactorix.Content.Tables;

const string Source = "content";
const string Output = "build/content";

// Set before any work, and as the default for new threads too, so that numbers are read and
// written alike on each machine.
CultureInfo.DefaultThreadCurrentCulture = CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;

// With its error output redirected, "build --progress" falls through to the plain build, which
// draws no progress line.
return args switch
{
    ["build", "--progress"] when !Console.IsErrorRedirected =>
        Compile((source, output, report) => ContentCompiler.Build(source, output, report, Console.Error)),
    ["build"] or ["build", "--progress"] => Compile(ContentCompiler.Build),
    ["check"] => Compile(ContentCompiler.Check),
    ["show", var table] => Show(table, null),
    ["show", var table, var key] => Show(table, key),
    ["blueprints"] => CheckBlueprints(),
    _ => Usage(),
};

static int Compile(Func<string, string, Report, bool> compile)
{
    var report = new Report();
    var good = compile(Source, Output, report);
    Print(report);
    return good ? 0 : 1;
}

static int CheckBlueprints()
{
    var report = new Report();
    // The turn is taken only once Build has returned, and is held until the blueprints are
    // checked.
    if (ContentCompiler.Build(Source, Output, report)) // they are checked as the game gets them
        using (BuildTurn.Take(Output))
            return BlueprintsCommand.Run(Source, Output);
    Print(report);
    return 1;
}

static int Show(string name, string? key)
{
    if (!Layout.All.ContainsKey(name))
    {
        Console.Error.WriteLine($"There is no table {name}{Words.DidYouMean(name, Layout.All.Keys)}");
        return 1;
    }
    // Mistakes are printed after the rows and don't change the exit code.
    var report = new Report();
    TablePrinter.Print(ContentCompiler.Load(Source, report).Table(name), key, Console.Out);
    Print(report);
    return 0;
}

static void Print(Report report)
{
    foreach (var mistake in report.Mistakes)
        Console.WriteLine($"{Source}/{mistake}");
    if (report.Mistakes.Count > 0)
        Console.WriteLine($"{report.Errors.Count()} errors, {report.Warnings.Count()} warnings");
}

static int Usage()
{
    Console.Error.WriteLine("""
        build [--progress]  brings build/content up to date
        check               finds mistakes in all but the blueprints, writes nothing
        blueprints          builds, and checks that every blueprint can be made
        show <Table> [key]  prints the rows that the game gets, and where each cell comes from
        """);
    return 2;
}
