using System.Xml;
using Tactorix.Content.Building;
using Tactorix.Content.Reporting;

namespace Tactorix.Content.Art;

/// <summary>Draws the face of everybody for round frames: sprites of the atlas "portraits", named like their files.</summary>
internal sealed class PortraitStep : IContentStep
{
    private const string Style = "art/style.svg";

    public string Version => "4";

    public IEnumerable<ContentJob> Plan(ContentFiles files) => AtlasStep.Figures.SelectMany(folder => files.Find($"art/{folder}*.svg"))
        .Select(path => new ContentJob("portrait " + path, [path, Style], run => Draw(run, path)) { IsSlow = true });

    private static void Draw(JobRun run, string path)
    {
        var name = Path.GetFileNameWithoutExtension(path);
        try
        {
            if (new SvgSheet(run.ReadText(path), run.ReadText(Style)).DrawFace(name) is { } face)
                run.Write("drawn/portraits/" + name, DrawnSprite.Write([face]));
        }
        catch (Exception e) when (e is XmlException or FormatException)
        {
            // Drawing the figure itself tells of the same mistake with its place.
            run.Report.Warning(new Place(path), "no portrait: the picture has mistakes");
        }
    }
}
