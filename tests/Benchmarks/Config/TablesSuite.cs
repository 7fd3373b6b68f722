using System.Diagnostics;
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
    private const string Folder = "build/content/tables";

    public override void Run()
    {
        Log.Handler = new Silent();
        var output = Directory.CreateTempSubdirectory("tables").FullName;
        Report("compile all tables and texts", Compile(output), "s", 3);
        Report("compile when nothing has changed", Compile(output), "s", 1);
        Directory.Delete(output, recursive: true);

        var rest = WithoutReader();
        // Processor time: at the first reading most of it is compiling code, which a busy machine stretches at will.
        var before = Environment.CpuUsage.TotalTime;
        LoadAll(rest);
        Report("all tables, first time in the process", (Environment.CpuUsage.TotalTime - before).TotalMilliseconds, "ms", 150);
        Takes("all tables, again", () => LoadAll(rest), 20_000, runs: 3);
    }

    private static double Compile(string output)
    {
        var report = new Report();
        var start = Stopwatch.GetTimestamp();
        new Builder("content", output, report, TimeProvider.System, new SharedCache(output + "/shared")).Run([new TablesStep()], write: true);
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

    private sealed class Silent : ILogHandler
    {
        public void LogFormat(LogType type, SceneObject? context, string format, params object?[] args) { }
        public void LogException(Exception e, SceneObject? context) { }
    }
}
