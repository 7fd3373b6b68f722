using System.Numerics;

namespace Tactorix.Ui.Framework.CanvasButtons;

/// <summary>A part of the world where taps count.</summary>
public interface IMaskArea
{
    bool Contains(Vector2 coords);

    /// <summary>Draws the outline for developers.</summary>
    void DrawGizmo() { }
}

/// <summary>While there are areas, buttons take taps only inside them: tutorials point the player at one thing.</summary>
public static class RaycastMask
{
    private static readonly List<IMaskArea> ValidAreas = [];

    /// <summary>On without any area, nothing can be tapped.</summary>
    public static bool IsEnabled { get; set; }

    /// <summary>An area that is added twice must be removed twice.</summary>
    public static void AddValidArea(IMaskArea? area)
    {
        if (area == null)
            return;
        IsEnabled = true;
        ValidAreas.Add(area);
    }

    public static void RemoveValidArea(IMaskArea area) => RemoveValidAreas([area]);

    public static void RemoveValidAreas(IReadOnlyList<IMaskArea> areas)
    {
        foreach (var area in areas)
            ValidAreas.Remove(area);
        if (ValidAreas.Count == 0)
            IsEnabled = false;
    }

    /// <param name="coords">In the world, not on the screen.</param>
    public static bool IsCoordsValid(Vector2 coords)
    {
        foreach (var area in ValidAreas)
        {
            if (area.Contains(coords))
                return true;
        }
        return false;
    }

    /// <summary>Whether a tap on this point of the screen must be ignored.</summary>
    public static bool Blocks(Vector2 screenPosition)
    {
        if (!IsEnabled || Camera.Main.Live() is not { } camera)
            return false;
        var point = camera.ScreenToWorld(new(screenPosition, 0));
        return !IsCoordsValid(new(point.X, point.Y));
    }

    public static void DrawGizmos() => ValidAreas.ForEach(area => area.DrawGizmo());

    /// <summary>Everything can be tapped again.</summary>
    public static void ClearMask() => RemoveValidAreas([.. ValidAreas]);
}
