namespace Tactorix.Content.Reporting;

/// <summary>A place in the sources. Line 0 means the whole file.</summary>
public readonly record struct Place(string File, int Line = 0)
{
    public override string ToString() => Line == 0 ? File : $"{File}:{Line}";
}

/// <summary>An error in the content, or a warning.</summary>
public sealed record Mistake(string File, int Line, string Text, bool IsWarning)
{
    public override string ToString() => $"{new Place(File, Line)}: {(IsWarning ? "warning: " : "")}{Text}";
}

/// <summary>Collects what the steps and checks of a build find. Safe to use from several threads.</summary>
public sealed class Report
{
    private readonly List<Mistake> _mistakes = [];
    private readonly HashSet<string> _unreadable = [];
    private readonly Lock _lock = new();

    /// <summary>Everything found, sorted by file and line.</summary>
    public IReadOnlyList<Mistake> Mistakes
    {
        get
        {
            lock (_lock)
                return [.. _mistakes.Distinct()
                    .OrderBy(m => m.File, StringComparer.Ordinal)
                    .ThenBy(m => m.Line)
                    .ThenBy(m => m.Text, StringComparer.Ordinal)];
        }
    }

    public IEnumerable<Mistake> Errors => Mistakes.Where(mistake => !mistake.IsWarning);

    public IEnumerable<Mistake> Warnings => Mistakes.Where(mistake => mistake.IsWarning);

    /// <summary>Refuses the content: the build fails and its last good output stays.</summary>
    public void Error(Place place, string text) => Add(new Mistake(place.File, place.Line, text, IsWarning: false));

    /// <summary>An error that hides everything else in its file.</summary>
    public void Unreadable(Place place, string text)
    {
        lock (_lock)
            _unreadable.Add(place.File);
        Error(place, text);
    }

    public bool IsUnreadable(string file)
    {
        lock (_lock)
            return _unreadable.Contains(file);
    }

    public void Warning(Place place, string text) => Add(new Mistake(place.File, place.Line, text, IsWarning: true));

    public void Add(Mistake mistake)
    {
        lock (_lock)
            _mistakes.Add(mistake);
    }
}
