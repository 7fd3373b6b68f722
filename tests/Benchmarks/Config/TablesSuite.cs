using System.Diagnostics;
using System.Globalization;
using System.Reflection;
using Tactorix.Config.Tables;
using Tactorix.Content.Building;
using Tactorix.Content.Reporting;
using Tactorix.Content.Tables;
using Tactorix.Serialization.Tables;
using Tactorix.Startup;

namespace Benchmarks.Config;

/// <summary>How long tables and texts take to compile, and the compiled tables in build/content to load at the game's start.</summary>
public sealed class TablesSuite : Suite
{
    /// <summary>Makes the program measure one load and end: whatever has run before in a process would make it look quicker.</summary>
    public const string FirstLoad = "first-load-of-tables";

    private const string Folder = "build/content/tables";

    public override void Run()
    {
        Log.Handler = new QuietLog();
        var output = Directory.CreateTempSubdirectory("tables").FullName;
        Report("compile all tables and texts", Compile(output), "s", 3);
        Report("compile when nothing has changed", Compile(output), "s", 1);
        Directory.Delete(output, recursive: true);

        // More than half of it compiles the 2,100 methods that read some seventy tables. The wait for the hub has a goal of its own.
        Report("all tables, first time in a process", Enumerable.Range(0, 5).Min(_ => InFreshProcess()), "ms", 300);
        var rest = WithoutReader();
        Takes("all tables, again", () => LoadAll(rest), 20_000, runs: 3);
    }

    private static double InFreshProcess()
    {
        var start = new ProcessStartInfo(Environment.ProcessPath!, [typeof(TablesSuite).Assembly.Location, FirstLoad])
        {
            RedirectStandardOutput = true,
        };
        start.Environment["DOTNET_TieredCompilation"] = "1"; // as in the game: this program compiles everything at its best at once
        using var fresh = Process.Start(start)!;
        return double.Parse(fresh.StandardOutput.ReadToEnd(), CultureInfo.InvariantCulture);
    }

    public static void PrintFirstLoad()
    {
        Log.Handler = new QuietLog();
        var readers = ProcessorTime(() => TableReaders.ReadCompiled(Folder));
        var rest = WithoutReader();
        var others = ProcessorTime(() => rest.ForEach(decode => decode()));
        Console.WriteLine((readers + others).TotalMilliseconds.ToString(CultureInfo.InvariantCulture));
    }

    /// <summary>At the first reading most of the time goes into compiling code, which a busy machine stretches at will.</summary>
    private static TimeSpan ProcessorTime(Action run)
    {
        var before = Environment.CpuUsage.TotalTime;
        run();
        return Environment.CpuUsage.TotalTime - before;
    }

    private static double Compile(string output)
    {
        var report = new Report();
        var start = Stopwatch.GetTimestamp();
        new Builder("content", output, report, TimeProvider.System, new SharedCache(output + "/shared"))
            .Run([new TablesStep()], write: true);
        return report.Errors.Any()
            ? throw new InvalidDataException($"The content has mistakes: {report.Errors.First()}")
            : Stopwatch.GetElapsedTime(start).TotalSeconds;
    }

    private static void LoadAll(List<Action> rest)
    {
        TableReaders.ReadCompiled(Folder);
        foreach (var decode in rest)
            decode();
    }

    /// <summary>Tables whose readers are still to come cost at least their decoding.</summary>
    private static List<Action> WithoutReader()
    {
        var read = TableReaders.TablesOf(TableReaders.Make());
        var decode = typeof(ConfigsReaderUtils).GetMethod(nameof(ConfigsReaderUtils.ReadXmlObjectFromZipFile))!;
        return
        [
            .. from record in typeof(TableAttribute).Assembly.GetTypes()
               from table in record.GetCustomAttributes<TableAttribute>()
               let file = $"{Folder}/{table.Name}.bin"
               where !read.Contains(table.Name) && File.Exists(file)
               let reader = decode.MakeGenericMethod(record).CreateDelegate<Func<string, object>>()
               select (Action)(() => reader(file)),
        ];
    }
}
