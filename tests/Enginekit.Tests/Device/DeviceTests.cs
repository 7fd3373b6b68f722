/*
 * Restarts the engine on the same data folder, or on one that cannot exist, and checks that the
 * device id and the preferences survive. A last test checks which addresses reach the host's list
 * of opened pages.
 */
using Enginekit.Platform.Headless;

namespace Enginekit.Tests;

public class DeviceTests : EngineTest
{
    /// <summary>
    /// Read again at a restart, it still names the same folder, because the path is fixed once for
    /// each test object.
    /// </summary>
    protected override EngineSettings Settings => new() { DataFolder = DataFolder };

    [Theory]
    [InlineData(null)]
    [InlineData("device-id.txt")]
    [InlineData("preferences.json")]
    public void The_device_keeps_its_id_whichever_file_is_lost(string? lost)
    {
        var id = Device.UniqueId;
        Assert.Equal(32, id.Length);
        for (var start = 0; start < 2; start++) // the second needs what the first has restored
        {
            Engine.Shutdown();
            // The first start loses the named file and the second the other one, so the id
            // survives only if the first start has written the lost file again.
            if (lost != null)
                File.Delete(Path.Combine(DataFolder, start == 0 ? lost : lost == "device-id.txt" ? "preferences.json" : "device-id.txt"));
            Engine.Start(new HeadlessHost(), Settings);
            Assert.Equal(id, Device.UniqueId);
        }
    }

    [Fact]
    public void A_folder_that_cannot_be_written_keeps_nobody_from_playing()
    {
        Engine.Shutdown();
        Directory.CreateDirectory(DataFolder);
        var file = Path.Combine(DataFolder, "file");
        File.WriteAllText(file, "");
        // A path below a plain file can never become a folder. The calls that follow must neither
        // throw nor log an error, since the base class fails the test for errors left over.
        Engine.Start(new HeadlessHost(), new() { DataFolder = Path.Combine(file, "below") });
        var id = Device.UniqueId;
        Preferences.SetInt("a", 1);
        Preferences.Save();
        DeviceServices.Notifications.Schedule(new(1, default, "", ""));
        Assert.Equal(id, Device.UniqueId);
        Assert.Equal(1, Preferences.GetInt("a"));
    }

    [Theory]
    [InlineData("https://example.org/a?b=1", true)]
    [InlineData("file:///etc/passwd", false)]
    [InlineData("--help", false)]
    public void Only_web_pages_are_opened(string url, bool opened)
    {
        Device.OpenUrl(url);
        Assert.Equal(opened ? [url] : [], Host.OpenedUrls);
    }
}
