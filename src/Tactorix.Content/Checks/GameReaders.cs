using System.Globalization;
using System.Reflection;
using System.Text.RegularExpressions;
using Enginekit;
using Tactorix.Config.GameConstants;
using Tactorix.Config.Tables;
using Tactorix.Content.Reporting;
using Tactorix.Content.Tables;
using Tactorix.Foundation.Services;
using Tactorix.Startup;

namespace Tactorix.Content.Checks;

/// <summary>
/// Loads the compiled tables with the game's own readers, in the game's order. Whatever a reader rejects or logs as an error would
/// stop the game's start, so it stops the build.
/// </summary>
internal sealed partial class GameReaders : ILogHandler
{
    private static readonly Lock _oneAtATime = new(); // the readers are process-wide

    private readonly ContentSet _content;
    private readonly Report _report;
    private string _table = "";

    private GameReaders(ContentSet content, Report report)
    {
        _content = content;
        _report = report;
    }

    /// <summary>
    /// When there are mistakes already, most readers would only repeat them, and those of constants alone have something to add.
    /// </summary>
    /// <param name="files">The compiled tables by name.</param>
    public static void Run(ContentSet content, IEnumerable<KeyValuePair<string, byte[]>> files, Report report)
    {
        lock (_oneAtATime)
        {
            var log = Log.Handler;
            var check = new GameReaders(content, report);
            Log.Handler = check;
            var folder = Directory.CreateTempSubdirectory("tables").FullName;
            try
            {
                foreach (var (name, file) in files)
                    File.WriteAllBytes(Path.Combine(folder, name + ".bin"), file);
                ConfigsStorageManager.UseCompiledTables(folder);
                check.Read(!report.Errors.Any() ? TableReaders.Make().Values : TableReaders.Make().Values.Where(check.IsOfConstants));
            }
            finally
            {
                ConfigsStorageManager.UseCompiledTables(null);
                Log.Handler = log;
                Locator.Reset();
                Directory.Delete(folder, recursive: true);
            }
        }
    }

    private bool IsOfConstants(XMLHandler reader) =>
        Layout.All.GetValueOrDefault(reader.Config_Name) is { Columns.Count: 2 } table && !_content.Table(table.Table).IsUnknown;

    private void Read(IEnumerable<XMLHandler> all)
    {
        var readers = all.ToList();
        foreach (var reader in readers)
        {
            _table = reader.Config_Name;
            try
            {
                reader.ReadObjectsListFromConfig();
            }
            catch (Exception e)
            {
                Add(e.Message);
            }
        }
        foreach (var constants in readers.OfType<ConstantsTable>())
            AskForConstants(constants);
    }

    /// <summary>Constants are parsed at their first use, which may be late in the game: read all of them now.</summary>
    private void AskForConstants(ConstantsTable constants)
    {
        const BindingFlags Accessors = BindingFlags.Public | BindingFlags.Instance | BindingFlags.Static | BindingFlags.DeclaredOnly;
        _table = constants.Config_Name;
        foreach (var accessor in constants.GetType().GetProperties(Accessors).Where(property => property.GetIndexParameters().Length == 0))
        {
            try
            {
                accessor.GetValue(constants);
            }
            catch (TargetInvocationException e)
            {
                // Any other error means that it needs a part of the game that isn't running here.
                if (e.InnerException is KeyNotFoundException or FormatException
                    && e.InnerException.Message.StartsWith(_table, StringComparison.Ordinal))
                    Add(e.InnerException.Message);
            }
        }
    }

    void ILogHandler.LogFormat(LogType type, SceneObject? context, string format, params object?[] args)
    {
        if (type is LogType.Error or LogType.Exception or LogType.Assert)
            Add(string.Format(CultureInfo.InvariantCulture, format, args));
    }

    void ILogHandler.LogException(Exception e, SceneObject? context) => Add(e.Message);

    /// <summary>The readers name the row in their messages: "Cant parse Skill clang!" or "(Skills, row 12 'clang')".</summary>
    private void Add(string message)
    {
        var lines = message.Split('\n');
        var text = lines.Length > 1 && lines[0].StartsWith("Cant parse", StringComparison.Ordinal) ? $"{lines[0]} {lines[1]}" : lines[0];
        // "Patterns" reads "RarityPatterns" and "ClassPatterns", "Quests" the four quest tables.
        var tables = _content.Tables
            .Where(table => table.Name.EndsWith(_table, StringComparison.Ordinal))
            .OrderBy(table => table.Name.Length).ToList();
        if (FindRow(tables, message) is { } row)
            _report.Error(row, $"the game can't read it: {text.Trim()}");
        else
            _report.Error(new Place($"tables/{tables[0].Name}.yaml"), $"the game can't read it: {text.Trim()}");
    }

    private static Row? FindRow(List<Table> tables, string message)
    {
        if (RowNumber().Match(message) is { Success: true } number)
            return tables
                .Find(table => table.Name == number.Groups[1].Value)?.Rows
                .ElementAtOrDefault(int.Parse(number.Groups[2].Value, CultureInfo.InvariantCulture) - 1);
        var key = RowKey().Match(message);
        return tables.SelectMany(table => table.Find(key.Groups[1].Value + key.Groups[2].Value + key.Groups[3].Value)).FirstOrDefault();
    }

    [GeneratedRegex(@"\((\w+), row (\d+) '")]
    private static partial Regex RowNumber();

    [GeneratedRegex(@"^(?:Cant parse .* (\S+)!|\w+, (\w+): .*|.* key: (\w+), .*)$", RegexOptions.Multiline)]
    private static partial Regex RowKey();
}
