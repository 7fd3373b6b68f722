/*
 * Plans one job per sector drawing, which renders the drawing to a background image and turns its
 * listed cell points into a blueprint of positions. Make parses the drawing and its prop sheets,
 * takes the cells from the root's attribute, lets SetProps change the parsed tree in place, and
 * only then renders that tree. Malformed XML or numbers end up as an error in the job's report,
 * placed at the file being read.
 */
using System.Numerics;
using System.Xml;
using System.Xml.Linq;
using Tactorix.Content.Building;
using Tactorix.Content.Reporting;

namespace Tactorix.Content.Art;

/// <summary>
/// Turns each drawing in "sectors/" into the background of that sector's map, including its props, and the blueprint with
/// the positions of its cells.
/// </summary>
internal sealed class SectorStep : IContentStep
{
    private const int Cells = 10, PropFoot = 14;
    private const float Pixels = 1.5f, CanvasUnits = 1.25f;

    private static readonly Vector2 Middle = new(640, 360);

    public string Version => "2";

    public IEnumerable<ContentJob> Plan(ContentFiles files)
    {
        foreach (var path in files.Find("sectors/?_?.svg"))
        {
            var sector = Path.GetFileNameWithoutExtension(path);
            // The sector's first character picks its own sheet: "1_2" uses _props_1.svg. It comes
            // after the common sheet because SetProps takes the last prop of a name, so a sheet's
            // own version wins.
            string[] props = [.. files.Find("sectors/_props.svg"), .. files.Find($"sectors/_props_{sector[0]}.svg")];
            yield return new($"sector {sector}", [path, DrawStep.Style, .. props], run => Make(run, path, props, sector)) { IsSlow = true };
        }
    }

    private static void Make(JobRun run, string path, string[] propSheets, string sector)
    {
        var reading = path;
        try
        {
            var scene = Read(path);
            // ToList makes the sheets parse here, while Read sets the file to blame. Read lazily,
            // they would move the blame again after the reset below, and a bad cell or placement
            // could be reported against a prop sheet.
            var sheets = propSheets.Select(Read).ToList();
            reading = path;
            var blueprint = Blueprint(scene);
            SetProps(scene, sheets);
            run.WriteText($"resources/Blueprints/Journey/SectorMaps/{sector}.xml", blueprint);
            run.Write($"backgrounds/bg_sector_{sector}.png", PictureStep.Png(scene.ToString(SaveOptions.DisableFormatting), Pixels));
        }
        catch (Exception e) when (e is XmlException or FormatException)
        {
            run.Report.Error(new Place(reading), e.Message);
        }

        XElement Read(string file) => SvgSheet.Parse(run.ReadText(reading = file), run.ReadText(DrawStep.Style));
    }

    private static string Blueprint(XElement scene)
    {
        // Spaces separate the points, so each must be written as "x,y" without a space inside.
        var cells = ((string?)scene.Attribute("data-cells") ?? "").Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(Point).ToList();
        if (cells.Count != Cells)
            throw new FormatException($"data-cells has {cells.Count} points, not {Cells}");
        // Moves the origin to the drawing's middle and turns y upwards: the point 720,300 becomes
        // "100 75". Cell numbers start at 1 and follow the order in the attribute.
        var places = cells.Select((cell, i) => FormattableString.Invariant(
            $"  <set at=\"Cells/Cell{i + 1}\" pos=\"{(cell.X - Middle.X) * CanvasUnits} {(Middle.Y - cell.Y) * CanvasUnits}\"/>\n"));
        return $"<use blueprint=\"Blueprints/Journey/Map/SectorCellsMap\">\n{string.Concat(places)}</use>\n";
    }

    /// <summary>Replaces each &lt;prop name at scale turn flip/&gt; by that prop's drawing, standing on the point.</summary>
    private static void SetProps(XElement scene, List<XElement> sheets)
    {
        var svg = scene.Name.Namespace;
        var known = scene.Descendants().Select(IdOf).ToHashSet();
        // Ids already in the scene or in an earlier sheet are skipped, so definitions, unlike
        // props, are taken from the first place that has them.
        scene.AddFirst(new XElement(svg + "defs", sheets.Elements(svg + "defs").Elements().Where(part => known.Add(IdOf(part)))));
        // The list is fixed before the loop because ReplaceWith changes the tree being walked. A
        // prop element inside an inserted drawing is therefore not replaced.
        foreach (var place in scene.Descendants(svg + "prop").ToList())
        {
            var name = (string?)place.Attribute("name");
            var prop = sheets.Elements(svg + "g").LastOrDefault(group => IdOf(group) == $"prop_{name}")
                ?? throw new FormatException($"there is no prop \"{name}\"");
            var box = SvgSheet.Box.Parse((string?)prop.Attribute("data-box") ?? "");
            var at = Point((string?)place.Attribute("at") ?? "");
            var scale = (float?)place.Attribute("scale") ?? 1;
            var across = (bool?)place.Attribute("flip") == true ? -scale : scale;
            var foot = new Vector2(box.X + box.Width / 2, box.Y + box.Height - PropFoot);
            // SVG applies these from right to left: the foot goes to the origin, is scaled and
            // turned there, then moved to the point. With box "0 0 100 80" the foot is 50,66; at
            // 300,200 with scale 2, the box's corner 0,0 lands on 200,68.
            var transform = FormattableString.Invariant(
                $"translate({at.X} {at.Y}) rotate({(float?)place.Attribute("turn") ?? 0}) scale({across} {scale}) translate({-foot.X} {-foot.Y})");
            // The outer group holds the placement, so a transform of the prop's own survives on
            // the inner one. The id is dropped because a prop may be placed several times.
            place.ReplaceWith(new XElement(
                svg + "g", new XAttribute("transform", transform),
                new XElement(svg + "g", prop.Attributes().Where(a => a.Name != "id"), prop.Nodes())));
        }
    }

    private static string? IdOf(XElement part) => (string?)part.Attribute("id");

    private static Vector2 Point(string text) =>
        SvgSheet.Box.Numbers(text) is [var x, var y] ? new(x, y) : throw new FormatException($"\"{text}\" should be x,y");
}
