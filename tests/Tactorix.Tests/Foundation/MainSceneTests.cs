/*
 * Builds a small main scene from XML and checks that Initializer finds the interface roots and
 * cameras in it. The text is written to the content folder, loaded through Resources and cloned,
 * after which Initializer.instance serves the look-ups.
 */
namespace Tactorix.Tests.Foundation;

public class MainSceneTests : GameTest
{
    /// <summary>
    /// A value with @ points to an item by name, one with # by id. Windows takes its camera from a
    /// child item, unlike the other roots.
    /// </summary>
    private const string Scene = """
        <item name="Main">
          <node type="Initializer" _loadingRoot="@Loading" _windowRoot="@Windows" _errorRoot="@Errors" _guiRoot="#gui"/>
          <item name="Loading"><node type="UIRoot" Camera="@Loading"/><node type="Camera"/></item>
          <item name="Windows"><node type="UIRoot" Camera="@UI_Camera"/><item name="UI_Camera"><node type="Camera"/></item></item>
          <item name="Errors"><node type="UIRoot" Camera="@Errors"/><node type="Camera"/></item>
          <item name="GUI" id="gui"><node type="UIRoot" Camera="@GUI"/><node type="Camera"/></item>
        </item>
        """;

    [Fact]
    public void It_hands_out_the_roots_of_the_interface()
    {
        Directory.CreateDirectory(Path.Combine(ContentFolder, "resources"));
        File.WriteAllText(Path.Combine(ContentFolder, "resources/Main.xml"), Scene);
        Blueprint.Clone(Resources.Load<SceneItem>("Main")!);
        var host = Initializer.instance;
        Assert.Equal([LayerName.LoadingLayer, LayerName.WindowLayer, LayerName.Error, LayerName.GUI], host.RootDict.Keys);
        Assert.Equal(["Loading", "UI_Camera", "Errors", "GUI"], host.AllCameras.Select(camera => camera.Name));
        // Position 1 belongs to the window layer, whose camera is the one shared as UiCamera.
        Assert.Same(host.AllCameras[1], Initializer.UiCamera);
        Initializer.SetUIRootActive(LayerName.Error, false);
        Assert.False(host.AllCameras[2].Owner.ActiveSelf);
        // The root goes with its owner, so the look-up below must throw instead of returning a
        // destroyed object.
        SceneObject.DestroyNow(host.AllCameras[3].Owner);
        Assert.Equal(
            "GetUIRoot. cant find root for GUI",
            Assert.Throws<InvalidOperationException>(() => Initializer.GetUIRoot(LayerName.GUI)).Message);
    }
}
