using System.Text.RegularExpressions;
using System.Xml;
using System.Xml.Linq;
using Tactorix.Content.Reporting;
using Tactorix.Content.Texts;

namespace Tactorix.Content.Blueprints;

/// <summary>Finds the text keys in blueprints and scenes that have no English text.</summary>
internal static partial class BlueprintTexts
{
    public static void Check(string source, Language english, Report report)
    {
        foreach (var file in Directory.EnumerateFiles(source, "*.xml", SearchOption.AllDirectories))
        {
            var path = Path.GetRelativePath(source, file).Replace('\\', '/');
            foreach (var (text, line) in ReadKeys(file).Where(key => !english.Has(key.Text.Split('?')[0])))
                report.Error(new(path, line), $"no English text {text}");
        }
    }

    /// <summary>A damaged file has been reported when it was loaded.</summary>
    private static List<(string Text, int Line)> ReadKeys(string file)
    {
        try
        {
            var elements = XDocument.Load(file, LoadOptions.SetLineInfo).Descendants().ToList();
            return
            [
                .. elements.Attributes().Where(attribute => IsKey(attribute.Value) || IsKeyOfNode(attribute))
                    .Select(attribute => (attribute.Value, ((IXmlLineInfo)attribute).LineNumber)),
                .. elements.Nodes().OfType<XText>().Where(text => IsKey(text.Value.Trim()))
                    .Select(text => (text.Value.Trim(), ((IXmlLineInfo)text).LineNumber)),
            ];
        }
        catch (XmlException)
        {
            return [];
        }
    }

    private static bool IsKey(string text) => Key().IsMatch(text) && !Colour().IsMatch(text);

    /// <summary>The key of a node that localises a label, even if its "#" has been forgotten: players would read it.</summary>
    private static bool IsKeyOfNode(XAttribute attribute) =>
        attribute.Value.Length > 0 && attribute.Name.LocalName is "key" or "Key"
        && (string?)attribute.Parent!.Attribute("type") is "WidgetLocalize" or "QuilletLocalize";

    [GeneratedRegex(@"^#[A-Za-z][A-Za-z0-9_]*(\?|$)")]
    private static partial Regex Key();

    [GeneratedRegex("^#([0-9A-Fa-f]{6}|[0-9A-Fa-f]{8})$")]
    private static partial Regex Colour();
}
