using System.Xml;
using Tactorix.Content.Building;
using Tactorix.Content.Reporting;

namespace Tactorix.Content.Art;

/// <summary>Draws every picture below "art/" into "drawn/": one file of sprites for each source.</summary>
internal sealed class DrawStep : IContentStep
{
    public const string Style = "art/style.svg";

    /// <summary>The suffix for a friend's or host's second, finer set of sprites, for screens with a large figure.</summary>
    public const string Big = "_big";

    private const float Enlarged = 1.75f;

    public static IReadOnlyList<string> LargeFigures { get; } = ["art/monsters/", "art/warlords/"];

    public string Version => "10";

    public IEnumerable<ContentJob> Plan(ContentFiles files) =>
    [
        .. files.Find("art/*/*.svg")
            .Select(path => new ContentJob("draw " + path, [path, Style], run => Draw(run, path)) { IsSlow = true }),
        .. LargeFigures.SelectMany(folder => files.Find(folder + "*.svg"))
            .Select(path => new ContentJob("draw large " + path, [path, Style], run => DrawLarge(run, path)) { IsSlow = true }),
    ];

    /// <summary>Where the sprites of a source lie after this step.</summary>
    public static string DrawnPath(string source) => "drawn/" + source["art/".Length..^".svg".Length];

    private static void DrawLarge(JobRun run, string path)
    {
        try
        {
            var sheet = new SvgSheet(run.ReadText(path), run.ReadText(Style));
            run.Write(
                DrawnPath(path) + Big,
                DrawnSprite.Write([.. sheet.Groups.Select(group => sheet.Draw(group, Enlarged)).OfType<DrawnSprite>()]));
        }
        catch (Exception e) when (e is XmlException or FormatException)
        {
            // Drawing it at its usual size reports the same mistake.
        }
    }

    private static void Draw(JobRun run, string path)
    {
        try
        {
            var sheet = new SvgSheet(run.ReadText(path), run.ReadText(Style));
            var groups = sheet.Groups.ToList();
            var sprites = groups.SelectSideBySide(group => sheet.Draw(group));
            foreach (var (group, _) in groups.Zip(sprites).Where(pair => pair.Second is null))
                run.Report.Warning(
                    new Place(path, ((IXmlLineInfo)group).LineNumber), $"nothing is seen of \"{group.Attribute("id")!.Value}\"");
            run.Write(DrawnPath(path), DrawnSprite.Write([.. sprites.OfType<DrawnSprite>()]));
        }
        catch (XmlException e)
        {
            run.Report.Error(new Place(path, e.LineNumber), e.Message);
        }
        catch (Exception e) when (e is FormatException or AggregateException { InnerException: FormatException })
        {
            run.Report.Error(new Place(path), (e.InnerException ?? e).Message);
        }
    }
}
