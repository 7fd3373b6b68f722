using System.Text;
using Tactorix.Content.Reporting;

namespace Tactorix.Content.Building;

/// <summary>What a job works with while it runs. May be used from several threads.</summary>
public sealed class JobRun
{
    private readonly Func<string, string> _locate;
    private readonly HashSet<string> _inputs;
    private readonly string _output;

    internal JobRun(IEnumerable<string> inputs, Func<string, string> locate, string output, TimeProvider time, Report? report = null)
    {
        _inputs = [.. inputs];
        _locate = locate;
        _output = output;
        Time = time;
        Report = report ?? new Report();
    }

    /// <summary>The job's inputs in a fixed order.</summary>
    public IEnumerable<string> Inputs => _inputs.Order(StringComparer.Ordinal);

    public Report Report { get; }

    /// <summary>The clock, for the few things that count builds, such as table revisions.</summary>
    public TimeProvider Time { get; }

    internal SortedDictionary<string, byte[]> Outputs { get; } = new(StringComparer.Ordinal);

    /// <summary>Reads an input. Only the inputs that the job has named may be read: a change of any other would go unnoticed.</summary>
    public byte[] Read(string path) => File.ReadAllBytes(Locate(path));

    public long SizeOf(string path) => new FileInfo(Locate(path)).Length;

    public string ReadText(string path) => Encoding.UTF8.GetString(Read(path)).TrimStart('\uFEFF');

    /// <summary>Writes a file of the output folder. Paths use "/".</summary>
    public void Write(string path, byte[] bytes)
    {
        if (path.Contains('\\') || path.Split('/').Any(part => part is "" or "." or ".."))
            throw new ArgumentException($"\"{path}\" is no path inside the output folder");
        lock (Outputs)
            Outputs.Add(path, bytes);
    }

    public void WriteText(string path, string text) => Write(path, Encoding.UTF8.GetBytes(text));

    /// <summary>Reads what the last good build has written to a path; null when there is none.</summary>
    public byte[]? ReadLast(string path)
    {
        var file = Path.Combine(_output, path);
        return File.Exists(file) ? File.ReadAllBytes(file) : null;
    }

    private string Locate(string path) =>
        _inputs.Contains(path) ? _locate(path) : throw new ArgumentException($"\"{path}\" is no input of this job");
}
