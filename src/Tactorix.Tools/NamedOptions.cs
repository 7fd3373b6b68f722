/*
 * Turns command-line arguments into a dictionary by reading them in pairs of name and value, and
 * throws a FormatException for what it can't read.
 */
using System.Globalization;

namespace Tactorix.Tools;

/// <summary>Options as "--name value".</summary>
internal static class NamedOptions
{
    public static Dictionary<string, string> Read(IReadOnlyList<string> args, params string[] known)
    {
        var options = new Dictionary<string, string>();
        for (var i = 0; i < args.Count; i += 2)
        {
            var name = args[i].TrimStart('-');
            // Also reached by a last name without a value: three arguments fail at the third.
            if (!known.Contains(name) || i + 1 == args.Count)
                throw new FormatException($"Not understood: {args[i]}");
            // A repeated name keeps its last value.
            options[name] = args[i + 1];
        }
        return options;
    }

    public static int Number(IReadOnlyDictionary<string, string> options, string name, int usual) =>
        !options.TryGetValue(name, out var text) ? usual
        : int.TryParse(text, CultureInfo.InvariantCulture, out var number) ? number
        : throw new FormatException($"Not a whole number: {text}");
}
