using System.Globalization;
using Tactorix.Battle.Data.Modes;

namespace Tactorix.Desktop;

/// <summary>
/// What any command that opens a window understands: <c>--frames N --shot FILE --size WxH --server ADDRESS --mode MODE --window
/// --all</c>, and words of its own.
/// </summary>
internal sealed record Options
{
    /// <summary>Ends by itself after so many frames, each a sixtieth of a second long; null runs until the window is closed.</summary>
    public int? Frames { get; private init; }

    /// <summary>Whether frames last as long as they say even when their number is given: a server keeps real time.</summary>
    public bool KeepsTime { get; init; }

    /// <summary>Where the last frame is saved.</summary>
    public string? Shot { get; private init; }

    /// <summary>Shows a window where a command would only write files.</summary>
    public bool Window { get; private init; }

    /// <summary>A game server that runs already; null for an own one.</summary>
    public Uri? Server { get; private init; }

    /// <summary>The folder of the player's and the own server's files; null for the usual one.</summary>
    public string? Data { get; init; }

    /// <summary>What to play.</summary>
    public ModeType Mode { get; private init; } = ModeType.Classic;

    /// <summary>Everything that there is of a kind, on sheets that are larger by themselves.</summary>
    public bool All { get; private init; }

    public (int Width, int Height) Size { get; private init; } = (1280, 720);
    public IReadOnlyList<string> Words { get; private init; } = [];

    /// <exception cref="FormatException">An option is unknown or lacks its value.</exception>
    public static Options Parse(IReadOnlyList<string> args)
    {
        var options = new Options();
        var words = new List<string>();
        for (var i = 0; i < args.Count; i++)
        {
            if (!args[i].StartsWith("--", StringComparison.Ordinal))
            {
                words.Add(args[i]);
                continue;
            }
            if (args[i] == "--window")
            {
                options = options with { Window = true };
                continue;
            }
            if (args[i] == "--all")
            {
                options = options with { All = true, Size = (2560, 1440) };
                continue;
            }
            var value = i + 1 < args.Count ? args[i + 1] : throw new FormatException($"{args[i]} is no option, or lacks its value");
            options = args[i++] switch
            {
                "--frames" => options with { Frames = Number(value) },
                "--mode" when Enum.TryParse<ModeType>(value, ignoreCase: true, out var mode)
                    && mode is >= ModeType.Casual and <= ModeType.Rush =>
                    options with { Mode = mode },
                "--mode" => throw new FormatException($"no such matches are played: {value}"),
                "--data" => options with { Data = Path.GetFullPath(value) },
                "--shot" => options with { Shot = value },
                "--server" when Uri.TryCreate(value, UriKind.Absolute, out var server) && server.Scheme is "http" or "https" =>
                    options with { Server = server },
                "--server" => throw new FormatException($"a server looks like http://127.0.0.1:5080, not {value}"),
                "--size" when value.Split('x') is [var width, var height] => options with { Size = (Number(width), Number(height)) },
                "--size" => throw new FormatException($"a size looks like 1280x720, not {value}"),
                _ => throw new FormatException($"there is no option {args[i - 1]}"),
            };
        }
        return options with { Words = words };
    }

    private static int Number(string text) =>
        int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out var n) && n > 0
            ? n
            : throw new FormatException($"'{text}' should be a number above 0");
}
