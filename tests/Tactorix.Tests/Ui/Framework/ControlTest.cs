namespace Tactorix.Tests.Ui.Framework;

/// <summary>For controls that are set up as blueprints do it.</summary>
public abstract class ControlTest : GameTest
{
    private int _made;

    protected ControlTest() => Place<Initializer>();

    /// <summary>Puts an item with this content into the scene, and returns the first such component on it or below it.</summary>
    protected T Make<T>(string content, string attributes = "")
        where T : SceneNode
    {
        var folder = Directory.CreateDirectory(Path.Combine(ContentFolder, "resources")).FullName;
        File.WriteAllText(Path.Combine(folder, $"Item{++_made}.xml"), $"<item name='Item' {attributes}>{content}</item>");
        return Blueprint.Clone(Resources.Load<SceneItem>($"Item{_made}")!).GetInChildren<T>(inactive: true)!;
    }
}
