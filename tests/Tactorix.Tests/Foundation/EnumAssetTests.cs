/*
 * Checks that an enumeration value leads to an asset by its namespace, type and name, and what is
 * built on that: pooled copies and sounds. The constructor writes small item files into the
 * content folder, so each lookup goes through real files. The last two tests deal with stamping
 * textures and with finding components.
 */
using Tactorix.Foundation.EnumAssets;

namespace Tactorix.Tests.Foundation;

public class EnumAssetTests : GameTest
{
    private enum Flag
    {
        Red,
        /// <summary>
        /// This value gets no file, so that the error for a missing asset can be checked.
        /// </summary>
        Lost,
    }

    private enum Bell
    {
        Small,
    }

    private enum Coin
    {
        /// <summary>
        /// The same name and number as Flag.Red, so only the type can tell the two assets apart.
        /// </summary>
        Red,
    }

    public EnumAssetTests()
    {
        Write("Flag");
        Write("Coin");

        void Write(string kind)
        {
            var folder = Directory.CreateDirectory(Path.Combine(ContentFolder, "resources/Tactorix/Tests/Foundation", kind)).FullName;
            // The name attribute holds the kind, which lets a test see from which folder an item
            // came.
            File.WriteAllText(Path.Combine(folder, "Red.xml"), $"<item name=\"{kind}\"/>");
        }
    }

    [Fact]
    public void Values_name_assets()
    {
        var manager = new ResourceManager();
        Assert.Same(manager.GetAsset<SceneItem>(Flag.Red), manager.GetAsset<SceneItem>(Flag.Red));
        Assert.Equal("Coin", manager.GetAsset<SceneItem>(Coin.Red).Name);
        var error = Assert.Throws<FileNotFoundException>(() => manager.Instantiate(Flag.Lost));
        Assert.Equal("Can't load resource 'Tactorix/Tests/Foundation/Flag/Lost'", error.Message);
    }

    [Fact]
    public void The_resource_manager_reuses_inactive_copies()
    {
        var manager = new ResourceManager();
        var (first, second) = (manager.GetFromPool(Flag.Red), manager.GetFromPool(Flag.Red));
        Assert.NotSame(first, second);
        // Only an inactive copy may be given out again, and only for the value it was made from:
        // Coin.Red gets another item, while Flag.Red gets this one back, active again.
        first.SetActive(false);
        Assert.NotSame(first, manager.GetFromPool(Coin.Red));
        Assert.Same(first, manager.GetFromPool(Flag.Red));
        Assert.True(first.ActiveSelf);
    }

    [Fact]
    public void Sounds_tell_their_end_unless_they_are_cut_short()
    {
        var folder = Directory.CreateDirectory(Path.Combine(ContentFolder, "resources/Tactorix/Tests/Foundation/Bell")).FullName;
        File.WriteAllText(Path.Combine(folder, "Small.qoa"), "qoaf\0\0\0\u0064\u0001\0\0\u0032"); // two seconds
        var sound = new Sound(new ResourceManager());
        var ended = 0;
        sound.Play(Bell.Small, () => ended++);
        Frames(1, 1.5f);
        // This cuts the first sound short after 1.5 of its 2 seconds, and its callback is never
        // called. The new sound is itself 1.5 seconds old at the first check and ends within the
        // last frame.
        sound.Play(Bell.Small, () => ended++);
        Frames(1, 1.5f);
        Assert.Equal(0, ended);
        Frames(1, 1);
        Assert.Equal(1, ended);
    }

    [Fact]
    public void A_stamp_lies_where_it_is_put_from_the_top_left()
    {
        Texture background = new(2, 2), stamp = new(1, 1), result = new(4, 4);
        background.SetPixels([new(0, 0, 0), new(0, 0, 0), new(0, 0, 0), new(0, 0, 0)]);
        stamp.SetPixels([new(255, 255, 255)]);
        var material = new Material(Shader.Find("Widgets/TransparentColoured")!);
        material.Set("_Color", new Color(1, 0, 0, 0.5f));
        // The position is in pixels of the background. The result is twice as large, so the stamp
        // covers columns 2 and 3 of the two upper rows, which are 10, 11, 14 and 15 when counted
        // from the bottom.
        RenderHelper.Stamp(background, stamp, material, result, 1, 0);
        var red = Enumerable.Range(0, 16).Where(i => result.GetPixels()[i].R > 0);
        Assert.Equal([10, 11, 14, 15], red); // the upper right quarter, counted from the bottom
        // Half transparent red over black gives 255 * 0.5 = 127.5, which may be rounded either
        // way.
        Assert.InRange(result.GetPixels()[15].R, 127, 128);
    }

    [Fact]
    public void Components_are_found_above()
    {
        var timer = ScenicExtensions.MakeComponent<Initializer>();
        var child = timer.AddChild<MainThreadDispatcher>();
        // The child has no Initializer of its own and gets the one above it. The item below stands
        // alone, so a new one is added.
        Assert.Same(timer, child.Owner.AddMissingComponent<Initializer>());
        Assert.NotNull(new SceneItem("Alone").AddMissingComponent<Initializer>());
    }
}
