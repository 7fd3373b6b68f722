using System.Text.RegularExpressions;
using Tactorix.Content.Reporting;

namespace Tactorix.Content.Tests.Art;

public partial class NamesInTablesTests
{
    /// <summary>The game shows a stand-in for an effect that it can't find, and plays nothing for a sound: nobody would notice.</summary>
    [Fact]
    public void Every_effect_and_sound_that_fights_name_exists()
    {
        var content = ContentCompiler.Load(RealContent.Folder, new Report());
        var known = FilesIn("effects").Concat(FilesIn("sounds/fight").Select(clip => clip.Replace("fight_", "sound:"))).ToHashSet();
        var named = content.Tables.SelectMany(table => table.Rows).SelectMany(row => row.Cells).SelectMany(cell => Name().Matches(cell.Text)).Select(match => match.Value).ToHashSet();

        Assert.Contains("fx_hit_physic", named);
        Assert.Contains("sound:clang", named);
        Assert.Empty(named.Except(known));
    }

    private static IEnumerable<string> FilesIn(string folder) =>
        Directory.EnumerateFiles(Path.Combine(RealContent.Folder, folder), "*.yaml", SearchOption.AllDirectories).Select(path => Path.GetFileNameWithoutExtension(path));

    [GeneratedRegex(@"\bfx_\w+|\bsound:\w+")]
    private static partial Regex Name();
}
