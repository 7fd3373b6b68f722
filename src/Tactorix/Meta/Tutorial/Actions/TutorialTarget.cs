using System.Numerics;
using Tactorix.Analytics;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Meta.Tutorial.Actions;

/// <summary>
/// An item that a lesson points at. It is looked up and measured each time. It may be hidden for a while, as when its window closes or
/// another one covers it; one that has gone for good is reported once.
/// </summary>
internal sealed class TutorialTarget(ObjectRelativePosition reference, Margin? gap, string reportId)
{
    private const float WdgtToCnvsCoefficient = 0.72f;
    private const float CanvasHeight = 900;

    private SceneItem? _last = reference.GetObject();

    /// <summary>It has been found, and may be hidden by now.</summary>
    public bool IsKnown => _last != null;

    /// <summary>In the world of the widgets: canvas things as their sizes look there, others as their own camera sees them.</summary>
    public Bounds? Box() => Find().Live() is { } item ? Box(item) : null;

    /// <summary>The box as the camera of another layer would see it in the same place of the screen.</summary>
    public Bounds? BoxFor(int layer) => Find().Live() is not { } item ? null
        : item.Transform is RectTransform ? Box(item)
        : CameraTools.ConvertBoundsToWorldSpace(OnScreen(item), CameraTools.NeedCamera(layer));

    public Bounds? BoxOnScreen() => Find().Live() is { } item ? OnScreen(item) : null;

    /// <summary>Null while it can't be seen.</summary>
    public SceneItem? Find()
    {
        if (!IsShown(_last) && reference.Find().Live() is { } found)
            _last = found; // shown again, or recreated
        if (IsShown(_last))
            return IsCovered(_last!) ? null : _last;
        if (ReferenceEquals(_last, null) || _last != null)
            return null;
        _last = null;
        TutorialUtils.LogTutorErrorMessage($"Path: {reference.Path}");
        Locator.GetService<IErrorReports>()?.SendReportLogs(
            reportId, "Tutorial_LimitedAreaAction", $"There is no {reference.Path}", sendToBugsnag: true, checkTime: true);
        return null;
    }

    /// <summary>Lists give their entries to others, with other names, while the player scrolls.</summary>
    private bool IsShown(SceneItem? item) =>
        item.Live() is { ActiveInHierarchy: true } shown && reference.Path!.EndsWith(shown.Name, StringComparison.Ordinal);

    /// <summary>
    /// Whether it has been scrolled off the screen, or another window lies over it, such as a pop-up or a message: the player must be able
    /// to close that first.
    /// </summary>
    private static bool IsCovered(SceneItem item)
    {
        if (item.GetInParents<WindowScript>().Live() is not { } own || CameraTools.FindCamera(item.Layer).Live() is not { } camera)
            return false;
        var middle = item.Transform is RectTransform rect
            ? rect.ToWorld(new(rect.Rect.Center, 0))
            : WidgetTools.AbsoluteBounds(item.Transform).Center;
        var at = camera.WorldToScreen(middle);
        return at.X < 0 || at.Y < 0 || at.X > Screen.Width || at.Y > Screen.Height
            || PointerDispatch.ItemAt(new(at.X, at.Y)).Live()?.GetInParents<WindowScript>().Live() is { } front && front != own;
    }

    private Bounds Box(SceneItem item) =>
        Widen(item.Transform is RectTransform rect ? OnCanvas(rect) : WidgetTools.AbsoluteBounds(item.Transform));

    private Bounds OnScreen(SceneItem item) => CameraTools.ConvertBoundsToScreenSpace(Box(item), CameraTools.NeedCamera(item.Layer));

    private Bounds OnCanvas(RectTransform target)
    {
        var root = (RectTransform)WindowManager.instance.cnvsRoot;
        var own = LayoutTools.RelativeBounds(target, target);
        var size = root.ToLocal(target.ToWorld(own.Max)) - root.ToLocal(target.ToWorld(own.Min));
        var center = target.Position + reference.Shift;
        return new(center with { Z = 0 }, Vector3.Abs(size) * (CanvasHeight / root.Rect.Height * WdgtToCnvsCoefficient));
    }

    private Bounds Widen(Bounds box) => gap == null
        ? box with { Center = box.Center with { Z = 0 } }
        : new(
            new(box.Center.X + (gap.Right - gap.Left) / 2, box.Center.Y + (gap.Top - gap.Bottom) / 2, 0),
            box.Size + new Vector3(gap.Left + gap.Right, gap.Top + gap.Bottom, 0));
}
