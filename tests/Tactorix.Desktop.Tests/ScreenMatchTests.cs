using Tactorix.Desktop.Matches;
using Tactorix.Tests;

namespace Tactorix.Desktop.Tests;

public sealed class ScreenMatchTests
{
    /// <summary>`./tactorix watch rush` plays more of them.</summary>
    [Fact]
    public void Hasty_clicks_bring_a_match_to_its_end()
    {
        var folder = Directory.CreateTempSubdirectory("tactorix").FullName;
        ScreenMatch.Folder = BuiltContent.Folder;
        FreshServices.Make();
        ScreenMatch.Rush(times: 1, seed: 5, frame: 0.1f, folder, (_, errors) => Assert.Empty(errors));
        FreshServices.Make();
        Directory.Delete(folder, recursive: true);
    }
}
