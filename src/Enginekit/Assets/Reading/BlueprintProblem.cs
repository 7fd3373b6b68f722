using System.Xml;

namespace Enginekit;

/// <summary>A mistake in a blueprint, a scene or a settings file, and its location.</summary>
public sealed record BlueprintProblem(string File, int Line, string Text)
{
    private static List<BlueprintProblem>? _collected;

    internal static bool Collecting => _collected != null;

    public override string ToString() => Line > 0 ? $"{File}({Line}): {Text}" : $"{File}: {Text}";

    /// <summary>Problems are added to the current collection, or logged as errors if there is none.</summary>
    internal static void Collect(List<BlueprintProblem>? into) => _collected = into;

    internal static void Report(string file, IXmlLineInfo? at, string text)
    {
        var problem = new BlueprintProblem(file, at?.LineNumber ?? 0, text);
        if (_collected == null)
            Log.Error(problem);
        else
            _collected.Add(problem);
    }
}
