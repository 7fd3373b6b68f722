using System.Numerics;
using Tactorix.Analytics;

namespace Tactorix.Meta.Tutorial.Actions;

/// <summary>An item on the screen that a lesson points at.</summary>
public sealed class ObjectRelativePosition
{
    /// <summary>Its names from the scene's root down, joined by "/". It is found only while it is active.</summary>
    public string? Path { get; set; }

    /// <summary>From its place, in the world's units.</summary>
    public Vector3 Shift { get; set; }

    /// <summary>Looks the object up each time. Logs an error and returns null if it is missing.</summary>
    public SceneItem? GetObject()
    {
        var found = Find();
        if (found != null)
            return found;
        TutorialUtils.LogTutorErrorMessage($"[ObjectRelativePosition] Path: {Path}");
        Locator.GetService<IErrorReports>()?.SendReportLogs(
            "Tutorial_ObjectRelativePosition", "Tutorial_ObjectRelativePosition",
            $"go == null Path: {Path}", sendToBugsnag: true, checkTime: true);
        return null;
    }

    public Vector3 GetPosition() => NeedObject().Transform.Position + Shift;

    public Vector3 GetShift() => Shift;

    /// <summary>The position at which something of that layer covers it on the screen.</summary>
    internal Vector3 GetPositionOn(int layer)
    {
        var item = NeedObject();
        return CameraTools.ConvertCameraCoordinates(item.Layer, layer, item.Transform.Position + Shift) with { Z = 0 };
    }

    internal SceneItem NeedObject() => GetObject().Live() ?? throw new InvalidOperationException($"There is no {Path}");

    /// <summary>Whether that item belongs to the object.</summary>
    internal bool Contains(SceneItem? item) =>
        item != null && Find().Live() is { } found && (item == found || item.Transform.IsBelow(found.Transform));

    /// <summary>Looks it up without logging errors, for calls in every frame.</summary>
    internal SceneItem? Find() => string.IsNullOrEmpty(Path) ? null : SceneItem.Find(Path);
}

/// <summary>How far a box reaches beyond its target on each side.</summary>
public sealed class Margin
{
    public float Left { get; set; }
    public float Right { get; set; }
    public float Top { get; set; }
    public float Bottom { get; set; }
}

public sealed class TweenEaseParameters
{
    public Ease ease { get; set; }

    /// <summary>Seconds.</summary>
    public float time { get; set; }
}

public enum HighlightShape
{
    Square = 0,
    Circle = 1,
    Rhombus = 2,
}

public enum TutorialWindowType
{
    /// <summary>Widgets.</summary>
    WDGT = 0,

    /// <summary>A canvas.</summary>
    CNVS = 1,
}
