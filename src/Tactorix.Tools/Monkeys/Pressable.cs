using System.Numerics;

namespace Tactorix.Tools.Monkeys;

/// <summary>Something on the screen that a click would reach just now.</summary>
internal sealed record Pressable(string Path, Vector2 At)
{
    public static List<Pressable> FindAll()
    {
        var nodes = new List<SceneNode>();
        SceneItem.FindNodes(nodes);
        var screen = new Rect(0, 0, Screen.Width, Screen.Height);
        return
        [
            .. from node in nodes
               where node is IClick or IPress or IPointerClick or IPointerDown && node.Enabled
                   && node.Owner.ActiveInHierarchy && ServedGame.CameraOf(node.Owner) != null
               let at = ServedGame.PlaceOf(node.Owner)
               where screen.Contains(at) && PointerDispatch.ItemAt(at).Live() is { } hit
                   && (IsBackdrop(node) || ServedGame.IsWithin(hit, node.Owner))
               let path = ServedGame.PathOf(node.Owner)
               orderby path, at.X, at.Y
               select new Pressable(path, IsBackdrop(node) ? Vector2.One : at),
        ];
    }

    /// <summary>The dimming behind a pop-up is covered in its middle, but can be clicked in a corner.</summary>
    private static bool IsBackdrop(SceneNode node) => PointerDispatch.ItemAt(Vector2.One) == node.Owner;
}
