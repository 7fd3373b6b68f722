using System.Numerics;
using Tactorix.Meta.Hub.Castle;
using Tactorix.Ui.Framework.Buttons;
using Tactorix.Ui.Framework.Windows;
using Tactorix.Ui.Framework.Windows.Covers;

namespace Tactorix.Tools.Harness;

internal sealed partial class ServedGame
{
    /// <summary>The window that the player deals with; null without any.</summary>
    public static WindowScript? TopWindow => SceneItem.FindNode<WindowManager>().Live()?.TopOpenedWindow();

    /// <summary>Runs frames until the window is shown and the buttons can be pressed.</summary>
    public T UntilShown<T>()
        where T : WindowScriptCore<T>
    {
        Until(
            () => WindowScriptCore<T>.IsInstantiatedAndShown() && !WindowScriptCore<T>.instance.isAnimating
                && !FadeManager.FadeContinues && !CloudsManager.CloudsContinues,
            what: typeof(T).Name);
        for (var frames = 0; frames < 10 && !ButtonListener.AllButtonsInteractive; frames++)
            Step();
        return WindowScriptCore<T>.instance;
    }

    public void Click(SceneNode target) => Click(target.Owner);

    /// <summary>A real click on the middle of the item. Fails when it is hidden or something else takes the click, be it an item around it.</summary>
    public void Click(SceneItem target)
    {
        Check(target.ActiveInHierarchy, $"{PathOf(target)} is hidden");
        var at = PlaceOf(target);
        var hit = PointerDispatch.ItemAt(at);
        var isBuilding = target.Get<CastleButton3D>() != null; // they take what the interface leaves
        Check(
            hit == null ? isBuilding : IsWithin(hit, target),
            $"A click on {PathOf(target)} would reach {(hit == null ? "nothing" : PathOf(hit))}");
        Click(at);
    }

    /// <summary>Clicks the item at this path below the top window; else the first shown one whose path ends like that.</summary>
    public void Click(string path)
    {
        var target = TopWindow.Live()?.Transform is { } window ? window.Child(path).Live() ?? FindShown(window, path) : null;
        Check(target != null, $"The top window has no {path}");
        Click(target!.Owner);
    }

    private static Transform? FindShown(Transform parent, string path)
    {
        if (parent.Child(path).Live() is { Owner.ActiveInHierarchy: true } found)
            return found;
        return Enumerable.Range(0, parent.ChildCount).Select(i => FindShown(parent[i], path)).FirstOrDefault(below => below != null);
    }

    /// <param name="at">In pixels.</param>
    public void Click(Vector2 at) => Do(() => Hand.Click(at));

    public void Drag(SceneItem from, SceneItem to) => Do(() => Hand.Drag(PlaceOf(from), PlaceOf(to)));

    /// <summary>The back key.</summary>
    public void Back() => Do(() => Hand.Press(Key.Escape));

    public void Type(string text) => Do(() => Hand.Type(text));

    /// <summary>The middle of an item, in pixels.</summary>
    public static Vector2 PlaceOf(SceneItem item)
    {
        var camera = CameraOf(item).Live() ?? throw new InvalidOperationException($"No camera sees {PathOf(item)}");
        var middle = item.Transform is RectTransform rect ? rect.ToWorld(new(rect.Rect.Center, 0))
            : item.Get<BoxCollider>() is { } box ? item.Transform.ToWorld(box.Center)
            : item.Transform.Position;
        var at = camera.WorldToScreen(middle);
        return new(at.X, at.Y);
    }

    public static Camera? CameraOf(SceneItem item)
    {
        return item.GetInParents<UIRoot>().Live()?.Camera.Live() is { } own && Sees(own)
            ? own
            : Camera.All.FirstOrDefault(camera => camera.Enabled && Sees(camera));

        bool Sees(Camera camera) => (camera.CullingMask & 1 << item.Layer) != 0;
    }

    public static string PathOf(SceneItem item) =>
        item.Transform.Parent.Live() is { } parent && parent.Parent != null ? $"{PathOf(parent.Owner)}/{item.Name}" : item.Name;

    public static bool IsWithin(SceneItem item, SceneItem whole) => item == whole || item.Transform.IsBelow(whole.Transform);

    private void Do(Action move)
    {
        move();
        Until(() => Hand.IsIdle);
        Step();
    }
}
