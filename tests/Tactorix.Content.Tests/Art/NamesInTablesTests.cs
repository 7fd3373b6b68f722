/*
 * Checks that names written in the real tables lead to something that exists. One test collects
 * effect and sound names from the cells and compares them with the files on disk. The others
 * misspell a name in a copy of the content and look for the error: pictures and packages are
 * checked against the short lists of FewNames, figures by a whole build.
 */
using System.Text.RegularExpressions;
using Tactorix.Content.Art;
using Tactorix.Content.Building;
using Tactorix.Content.Reporting;

namespace Tactorix.Content.Tests.Art;

public partial class NamesInTablesTests
{
    /// <summary>
    /// The game shows a stand-in for an effect that it can't find, and plays nothing for a missing sound, which is easily overlooked.
    /// </summary>
    [Fact]
    public void Every_effect_and_sound_that_fights_name_exists()
    {
        var content = ContentCompiler.Load(RealContent.Folder, new Report());
        // Sound files carry the prefix fight_ where cells write sound:, so fight_clang.yaml
        // becomes "sound:clang". Effect files are named as in the cells.
        var known = FilesIn("effects").Concat(FilesIn("sounds/fight").Select(clip => clip.Replace("fight_", "sound:"))).ToHashSet();
        var named = content.Tables
            .SelectMany(table => table.Rows)
            .SelectMany(row => row.Cells)
            .SelectMany(cell => Name().Matches(cell.Text))
            .Select(match => match.Value).ToHashSet();

        // These two guard the search itself: if the pattern or the tables yielded nothing, the set
        // would be empty and the last check would pass without having looked at anything.
        Assert.Contains("fx_hit_physic", named);
        Assert.Contains("sound:clang", named);
        named.ExceptWith(known);
        Assert.True(named.Count == 0, string.Join('\n', named));
    }

    /// <summary>
    /// The expected names show what is put before a cell's word: the sling's picture is looked up
    /// with paper_, a victory sound with host_ and a fight sound with fight_.
    /// </summary>
    [Theory]
    [InlineData("tables/Items.yaml", "i_scroll,", "i_scrol,", "Items \"scroll_common\", sprite_name: no picture \"i_scrol\"")]
    [InlineData("tables/_families.yaml", "name: sling", "name: catapult", "sprite_name: no picture \"paper_catapult\"")]
    [InlineData("tables/_skill_looks.yaml", "icon:wl_nap_time", "icon:scratch", "perform_animations: no picture \"scratch\"")]
    [InlineData("tables/Warlords.yaml", "image: nod", "image: knot", "image: no package \"knot\"")]
    [InlineData("tables/Warlords.yaml", "nod_well", "nod_wel", "victory_sounds: no package \"host_nod_wel\"; did you mean host_nod_well?")]
    [InlineData("tables/_skill_looks.yaml", "sound:snip", "sound:snap", "no package \"fight_snap\"; did you mean fight_snip?")]
    public void A_picture_that_nobody_has_drawn_is_found(string file, string old, string @new, string error)
    {
        var errors = RealContent.ErrorsAfter([new FewNames()], (file, old, @new));

        Assert.Contains(errors, found => found.Contains(error, StringComparison.Ordinal));
        // "snip" is in the list of FewNames, so an error about it would mean that the list isn't
        // used.
        Assert.DoesNotContain(errors, found => found.Contains("no picture \"snip\"", StringComparison.Ordinal));
    }

    /// <summary>No step of a build may stand in for a figure that a row names.</summary>
    [Fact]
    public void A_misspelt_figure_is_found()
    {
        string[] files = ["tables/Monsters.yaml", "tables/Dialogs.yaml"];

        var errors = RealContent.ErrorsOfBuildAfter([.. files.Select(file => (file, "forklift_fenna", "forklift_fena"))]);

        // One error for each file: a second one would be a consequence reported as a mistake of
        // its own.
        Assert.Equal(files.Length, errors.Count);
        Assert.All(files, file => Assert.Contains(errors, error =>
            error.StartsWith(file + ":", StringComparison.Ordinal)
            && error.Contains("no package \"forklift_fena\"; did you mean forklift_fenna?", StringComparison.Ordinal)));
    }

    private static IEnumerable<string> FilesIn(string folder) =>
        Directory.EnumerateFiles(Path.Combine(RealContent.Folder, folder), "*.yaml", SearchOption.AllDirectories)
            .Select(path => Path.GetFileNameWithoutExtension(path));

    /// <summary>
    /// An underscore counts as part of a word, so \b skips an "fx_" inside a longer name.
    /// </summary>
    [GeneratedRegex(@"\bfx_\w+|\bsound:\w+")]
    private static partial Regex Name();

    /// <summary>A few names in place of those of all the drawings, which take long.</summary>
    private sealed class FewNames : IContentStep
    {
        public string Version => "1";

        /// <summary>
        /// The jobs have no inputs; they write one name to a line.
        /// </summary>
        public IEnumerable<ContentJob> Plan(ContentFiles files) =>
        [
            new("sprites", [], run => run.WriteText(PictureNamesStep.Sprites, "i_scroll\nsnip")),
            new("packages", [], run => run.WriteText(PictureNamesStep.Packages, "nod\nhost_nod_well\nfight_snip")),
        ];
    }
}
