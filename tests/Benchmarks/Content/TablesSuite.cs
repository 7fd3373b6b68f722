/*
 * Times the compiling of tables and texts into a temporary folder, then the loading of the result.
 * The steps build on each other: the second build needs the output of the first, and the loading
 * needs the compiled files handed to GameReaders. Decoding alone is measured apart from the game's
 * own readers, which shows what the readers add.
 */
using System.Diagnostics;
using MessagePack;
using Tactorix.Config.Tables;
using Tactorix.Content.Building;
using Tactorix.Content.Checks;
using Tactorix.Content.Reporting;
using Tactorix.Content.Tables;

namespace Benchmarks.Content;

/// <summary>Compiling tables and texts, and loading them as the game does at its start.</summary>
public sealed class TablesSuite : Suite
{
    private const string Source = "content";

    public override void Run()
    {
        var folder = Directory.CreateTempSubdirectory("tables").FullName;
        // The shared cache goes to a sibling of this path, still inside the temporary folder, so
        // one deletion removes both.
        var output = Path.Combine(folder, "build");
        try
        {
            Report("compile all tables and texts", Seconds(() => Build(output)), "s", 3);
            // Uses the same output and cache as the build before it; with a new folder it would
            // measure a full compile again.
            Report("compile when nothing has changed", Seconds(() => Build(output)), "s", 1);

            var files = Directory.GetFiles(Path.Combine(output, "tables")).ToDictionary(file => Path.GetFileNameWithoutExtension(file), File.ReadAllBytes);
            Log.Handler = new Silence();
            GameReaders.Store(files);
            // Paths and record types are looked up before the timing starts. Monsters is the one
            // table whose file is asked for under another name, Monsters_1.
            var tables = Layout.All.Values.Select(layout => (layout.Record, File: ConfigsStorageManager.GetConfigFullPath(layout.Table == "Monsters" ? "Monsters_1" : layout.Table))).ToList();
            Takes("decode all tables", () => tables.ForEach(table => Decode(table.File, table.Record)), 75_000, runs: 5);

            var readers = GameReaders.MakeReaders();
            Takes($"load all tables with the game's {readers.Count} readers", () => readers.ForEach(reader => reader.ReadObjectsListFromConfig()), 150_000, runs: 5);
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }

    private static void Build(string output)
    {
        var report = new Report();
        // Mistakes in the content are only collected in the report, so they are checked afterwards
        // and thrown; otherwise the time of a failed build would pass as a result.
        new Builder(Source, output, report, TimeProvider.System, new SharedCache(output + ".shared")).Run([new TablesStep()], write: true);
        if (report.Errors.Any())
            throw new InvalidDataException($"The content has mistakes: {report.Errors.First()}");
    }

    /// <summary>
    /// The measured time includes reading the file and unzipping it, not just the deserializing.
    /// </summary>
    private static void Decode(string file, Type record) =>
        MessagePackSerializer.Deserialize(record, ConfigsReaderUtils.UnzipBytes(File.ReadAllBytes(file)));

    private static double Seconds(Action run)
    {
        var start = Stopwatch.GetTimestamp();
        run();
        return Stopwatch.GetElapsedTime(start).TotalSeconds;
    }

    private sealed class Silence : ILogHandler
    {
        public void LogFormat(LogType type, SceneObject? context, string format, params object?[] args)
        {
        }

        public void LogException(Exception e, SceneObject? context)
        {
        }
    }
}
