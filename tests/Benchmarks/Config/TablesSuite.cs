using System.Reflection;
using Tactorix.Config.Tables;
using Tactorix.Serialization.Tables;
using Tactorix.Startup;

namespace Benchmarks.Config;

/// <summary>How long the game's tables take at the start. Reads what the content compiler has left in build/content.</summary>
public sealed class TablesSuite : Suite
{
    private const string Folder = "build/content/tables";

    public override void Run()
    {
        Log.Handler = new Silent();
        var rest = WithoutReader();
        // Processor time: at the first reading most of it is compiling code, which a busy machine stretches at will.
        var before = Environment.CpuUsage.TotalTime;
        LoadAll(rest);
        Report("all tables, first time in the process", (Environment.CpuUsage.TotalTime - before).TotalMilliseconds, "ms", 150);
        Takes("all tables, again", () => LoadAll(rest), 20_000, runs: 3);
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
