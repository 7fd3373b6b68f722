using System.Globalization;

namespace Tactorix.Tools.Fights;

/// <summary>A range in which figures should lie. It writes them, and remembers those that don't.</summary>
internal sealed class Goal(double least, double most)
{
    private readonly List<double> _figures = [];

    public int Misses { get; private set; }

    public string Verdict => string.Create(
        CultureInfo.InvariantCulture,
        $"{_figures.Min():0.0} to {_figures.Max():0.0}, {(Misses == 0 ? "holds" : $"MISSED {Misses} times (!)")}");

    /// <summary>Six letters, the last of which is "!" for a figure outside the range.</summary>
    public string Judge(double figure)
    {
        var holds = figure >= least && figure <= most;
        _figures.Add(figure);
        Misses += holds ? 0 : 1;
        return string.Create(CultureInfo.InvariantCulture, $"{figure,5:0.0}{(holds ? ' ' : '!')}");
    }

    public override string ToString() => string.Create(CultureInfo.InvariantCulture, $"{least} to {most}");
}
