using System.Numerics;

namespace Tactorix.Meta.Tutorial;

/// <summary>Takes places from what one camera draws to what another one does.</summary>
public static class CameraTools
{
    /// <summary>The first camera that draws the layer.</summary>
    public static Camera? FindCamera(int layer)
    {
        for (var i = 0; i < Camera.All.Count; i++) // asked in every frame, so without an enumerator
        {
            if ((Camera.All[i].CullingMask & 1 << layer) != 0)
                return Camera.All[i];
        }
        return null;
    }

    /// <summary>The place in the destination's world that looks the same on the screen.</summary>
    public static Vector3 ConvertCameraCoordinates(int sourceLayer, int destinationLayer, Vector3 sourcePosition) =>
        NeedCamera(destinationLayer).ScreenToWorld(NeedCamera(sourceLayer).WorldToScreen(sourcePosition));

    public static Bounds ConvertBoundsToScreenSpace(Bounds bounds, Camera camera) =>
        Around(camera.WorldToScreen(bounds.Center), camera.WorldToScreen(bounds.Max));

    public static Bounds ConvertBoundsToWorldSpace(Bounds bounds, Camera camera) =>
        Around(camera.ScreenToWorld(bounds.Center), camera.ScreenToWorld(bounds.Max));

    internal static Camera NeedCamera(int layer) => FindCamera(layer).Live()
        ?? throw new InvalidOperationException($"No camera draws the layer {layer}");

    private static Bounds Around(Vector3 center, Vector3 corner) =>
        new(center with { Z = 0 }, new(2 * (corner.X - center.X), 2 * (corner.Y - center.Y), 1));
}
