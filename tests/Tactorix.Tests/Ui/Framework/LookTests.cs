/*
 * Checks lookups by name and what happens when a name is unknown: a message is logged, and where
 * there is something to fall back on, that is used. Portraits and event looks are returned to the
 * caller, while colour presets are applied straight to a row of sprites. The preset test writes
 * its own XML asset, and the test of event pages reads the compiled tables first.
 */
using Tactorix.Config.Screens;
using Tactorix.Startup;
using Tactorix.Ui.Framework.Colors;
using Tactorix.Ui.Framework.EventLooks;
using Tactorix.Ui.Framework.Labels;
using Tactorix.Ui.Framework.Portraits;

namespace Tactorix.Tests.Ui.Framework;

/// <summary>What screens look up by name: portraits, colours, and the looks in the tables.</summary>
public class LookTests : GameTest
{
    [Fact]
    public void An_unknown_face_is_told_and_another_one_shown()
    {
        var faces = new PortraitCollectionWDGT
        {
            portraits = [new() { spriteName = "radlin", x = 10, y = -4, scale = 1.5f, fillRegion = new(-0.2f, 0.5f, 1.3f, 1) }],
        };
        var sprite = Place<SpriteWidget>();
        // The only portrait stands in for the unknown name. Its offset is multiplied by its scale,
        // 10 * 1.5 = 15 and -4 * 1.5 = -6, while z is passed through. The region is cut to the
        // range 0 to 1, so -0.2 becomes 0 and 1.3 becomes 1.
        faces.GetPortrait("wolf_7")!.ApplyToSprite(sprite, z: 2);
        ExpectLogged("No portrait for monster wolf_7");
        Assert.Equal("radlin", sprite.SpriteName);
        Assert.Equal(new(15, -6, 2), sprite.Transform.LocalPosition);
        Assert.Equal(new(0, 0.5f, 1, 1), sprite.Region);
        // With no portraits at all there is nothing to fall back on, so the result is null.
        Assert.Null(new PortraitCollection().GetPortrait("radlin"));
        ExpectLogged("No portrait for radlin");
    }

    [Fact]
    public void Presets_colour_as_far_as_they_go()
    {
        var folder = Directory.CreateDirectory(Path.Combine(ContentFolder, "resources", "Presets")).FullName;
        File.WriteAllText(Path.Combine(folder, "ColorPresetWdgt.xml"), """
            <asset type="ColorPresetWdgt">
              <data>
                <e presetName="night" colors="#ff0000">
                  <gradients><e useGradient="true" topColor="#00ff00" botColor="#0000ff"/><e useGradient="false"/></gradients>
                </e>
              </data>
            </asset>
            """);
        SpriteWidget[] sprites = [Place<SpriteWidget>(), Place<SpriteWidget>()];
        // Switched on beforehand so that useGradient="false" can be seen to clear it.
        sprites[1].Gradient = true;
        // Colours and gradients are matched to the sprites by position. The preset has one colour
        // but two gradients, so the second sprite stays white and still has its gradient switched
        // off.
        ColorPresetUtilsWdgt.ApplyPreset(sprites, "night");
        Assert.Equal(Color.Red, sprites[0].Color);
        Assert.Equal(Color.White, sprites[1].Color);
        Assert.True(sprites[0].Gradient);
        Assert.Equal(Color.Blue, sprites[0].GradientBottom);
        Assert.False(sprites[1].Gradient);
        ColorPresetUtilsWdgt.ApplyPreset(sprites, "day");
        ExpectLogged("Cant find preset for id: day");
        ColorPresetUtilsWdgt.ApplyPreset(sprites, "");
        ExpectLogged("Preset id is empty!");
    }

    [Fact]
    public void Event_pages_take_their_looks_from_the_tables()
    {
        // The tables must be read before the provider is asked for, since both presets below take
        // their data from it.
        TableReaders.ReadCompiled(BuiltContent.Tables);
        var tables = Locator.Require<IVisualHelpersDataProvider>();
        var looks = new MiniEventColorsPreset(tables);
        Assert.Equal(1.78f, looks.GetTopElementStyle("meadow")._aspectRatio);
        Assert.Equal(0.98f, looks.GetTopElementStyle("meadow")._textColor.G, 0.001f);
        Assert.Equal(["base", "wide", "wide"], new[] { 1.2f, 1.7f, 2 }.Select(ratio => looks.GetResolutionScale(ratio)!._name));
        // An unknown icon still yields usable data with a width of 96. An unknown style yields an
        // aspect ratio of 0 and a message.
        Assert.Equal(96, new MiniEventIconsPreset(tables).GetIconData("no such icon").size.X);
        Assert.Equal(0, looks.GetTopElementStyle("moon")._aspectRatio);
        ExpectLogged("Have no styleName moon");
    }

    /// <summary>
    /// The text inside square brackets is markup and keeps its small letters; only what stands
    /// outside is raised.
    /// </summary>
    [Fact]
    public void Capitals_leave_marks_alone() => Assert.Equal("[ff0000]GOLD[-] BAR", LabelCapitaliser.Capitals("[ff0000]gold[-] bar"));
}
