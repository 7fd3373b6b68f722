/*
 * Extends screen nodes with lookups for tests. A path that doesn't exist throws in At, on which
 * Shows and TextAt are built, so a false from Shows means hidden and not misspelt. Shown collects
 * only active nodes.
 */
namespace Tactorix.Screens.Tests.Results;

/// <summary>What a screen shows, found by the paths of its blueprint.</summary>
internal static class Reading
{
    public static SceneItem At(this SceneNode screen, string path) =>
        screen.Transform.Child(path).Live()?.Owner ?? throw new ArgumentException($"{screen.Name} has no {path}");

    public static bool Shows(this SceneNode screen, string path) => screen.At(path).ActiveInHierarchy;

    public static string TextAt(this SceneNode screen, string path) =>
        screen.At(path).Get<CanvasText>().Live()?.Text ?? screen.At(path).Get<LabelWidget>()!.Text;

    public static List<T> Shown<T>(this SceneNode screen)
        where T : SceneNode
    {
        var found = new List<T>();
        screen.Owner.GetAllInChildren(found, inactive: false);
        return found;
    }
}
