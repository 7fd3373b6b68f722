using Enginekit.Platform.Headless;

namespace Enginekit.Tests;

public class DeviceTests : EngineTest
{
    protected override EngineSettings Settings => new() { DataFolder = DataFolder };

    [Fact]
    public void The_device_keeps_its_id()
    {
        var id = Device.UniqueId;
        Assert.Equal(32, id.Length);
        Engine.Shutdown();
        Engine.Start(new HeadlessHost(), Settings);
        Assert.Equal(id, Device.UniqueId);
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
