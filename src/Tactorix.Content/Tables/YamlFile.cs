using Tactorix.Content.Reporting;
using YamlDotNet.Core;
using YamlDotNet.RepresentationModel;

namespace Tactorix.Content.Tables;

/// <summary>Reads YAML sources and keeps the place of everything for reports.</summary>
public static class YamlFile
{
    /// <summary>The file's one value; null when it is empty or, with a report, when it can't be read.</summary>
    public static YamlNode? Read(string path, string text, Report report)
    {
        try
        {
            var stream = new YamlStream();
            stream.Load(new StringReader(text));
            return stream.Documents.Count == 0 ? null : stream.Documents[0].RootNode;
        }
        catch (YamlException e)
        {
            var hint = e.Message.Contains("Duplicate key", StringComparison.Ordinal)
                ? ""
                : " (quote a text that begins with % > & * @ or that holds \": \")";
            report.Unreadable(new Place(path, (int)e.Start.Line), Plain(e.Message) + hint);
            return null;
        }
    }

    public static Place PlaceOf(string path, YamlNode node) => new(path, (int)node.Start.Line);

    /// <summary>Finds the value that was meant to be a text beginning with "#", which YAML takes for a comment.</summary>
    public static bool IsForgotten(YamlNode node) => node is YamlScalarNode { Style: ScalarStyle.Plain, Value: null or "" };

    private static string Plain(string message) =>
        message[(message.IndexOf("): ", StringComparison.Ordinal) is var at and >= 0 ? at + 3 : 0)..].TrimEnd('.');
}
