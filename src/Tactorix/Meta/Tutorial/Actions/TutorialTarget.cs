using System.Numerics;
using Tactorix.Analytics;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Meta.Tutorial.Actions;

/// <summary>
/// A thing that a lesson points at, looked up and measured anew each time. It may be hidden for a while, as when the player closes its
/// window; one that has gone for good is reported once.
/// </summary>
internal sealed class TutorialTarget(ObjectRelativePosition reference, Margin? gap, string reportId)
{
    private const float WdgtToCnvsCoefficient = 0.72f;
    private const float CanvasHeight = 900;

    private SceneItem? _last = reference.GetObject();

    /// <summary>In the world of the widgets: canvas things as their sizes look there, others as their own camera sees them.</summary>
    public Bounds? Box()
    {
        if (Find().Live() is not { } item)
            return null;
        return Widen(item.Transform is RectTransform rect ? OnCanvas(rect) : WidgetTools.AbsoluteBounds(item.Transform));
    }

    /// <summary>The box as the camera of another layer would see it in the same place of the screen.</summary>
    public Bounds? BoxFor(int layer)
    {
        if (Find().Live() is not { } item || Box() is not { } box)
            return null;
        return item.Transform is RectTransform
            ? box
            : CameraTools.ConvertBoundsToWorldSpace(CameraTools.ConvertBoundsToScreenSpace(box, CameraTools.NeedCamera(item.Layer)), CameraTools.NeedCamera(layer));
    }

    public Bounds? BoxOnScreen() =>
        Find().Live() is { } item && Box() is { } box ? CameraTools.ConvertBoundsToScreenSpace(box, CameraTools.NeedCamera(item.Layer)) : null;

    /// <summary>Null while it can't be seen.</summary>
    public SceneItem? Find()
    {
        if (reference.Find().Live() is { } item)
            return _last = item;
        if (ReferenceEquals(_last, null) || _last != null)
            return null;
        _last = null;
        TutorialUtils.LogTutorErrorMessage($"Path: {reference.Path}");
        Locator.GetService<IErrorReports>()?.SendReportLogs(
            reportId, "Tutorial_LimitedAreaAction", $"There is no {reference.Path}", sendToBugsnag: true, checkTime: true);
        return null;
    }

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
