/*
 * Plans a single job, and only when both atlases have a hash. The job reads the sprite names from
 * the atlases, writes one small blueprint per icon, and then a preset that refers to these
 * blueprints in the same order, skill pictures before badges.
 */
using Tactorix.Content.Building;

namespace Tactorix.Content.Art;

/// <summary>
/// Makes the icons that pop up over units: a blueprint for each picture of a skill and each badge of a race or class, and their list.
/// </summary>
internal sealed class SkillIconStep : IContentStep
{
    private const string Template = "Blueprints/BattleBlueprints/SkillIcon", Folder = Template + "s/";
    private const string Skills = ContentFiles.MadePrefix + "resources/Atlases/skills.atlas",
        Interface = ContentFiles.MadePrefix + "resources/Atlases/ui.atlas";

    public string Version => "2";

    public IEnumerable<ContentJob> Plan(ContentFiles files) =>
        files.HashOf(Skills) != null && files.HashOf(Interface) != null ? [new("skill icons", [Skills, Interface], Write)] : [];

    private static void Write(JobRun run)
    {
        // Only the part before the first underscore counts: "race_x" passes, "raceway_x" does not.
        var badges = AtlasStep.NamesIn(run.ReadText(Interface)).Where(name => name.Split('_')[0] is "race" or "class");
        // Each name keeps the atlas it came from, as the blueprint must refer to both. The name
        // alone decides the output path.
        var icons = AtlasStep.NamesIn(run.ReadText(Skills)).Select(name => (Name: name, Atlas: "SkillPictures"))
            .Concat(badges.Select(name => (Name: name, Atlas: "Interface"))).ToList();
        foreach (var (name, atlas) in icons)
        {
            run.WriteText($"resources/{Folder}{name}.xml", $"""
                <item name="{name}">
                  <use blueprint="{Template}" name="Pop"><set at="Bubble/Icon" type="SpriteWidget" Atlas="res:Atlases/{atlas}" SpriteName="{name}"/></use>
                </item>
                """);
        }
        // References leave out the ".xml" of the files written above, so a change to the folder or
        // naming must keep both in step.
        var entries = string.Concat(icons.Select(icon => $"    <e>res:{Folder}{icon.Name}</e>\n"));
        run.WriteText(
            "resources/Presets/SkillIcons.xml",
            $"<asset type=\"SkillIconsData\" iconShowLifetime=\"1.2\">\n  <_iconBlueprints>\n{entries}  </_iconBlueprints>\n</asset>\n");
    }
}
