using System.Numerics;

namespace Tactorix.Meta.Tutorial;

/// <summary>Takes places from what one camera draws to what another one does.</summary>
public static class CameraTools
{
    /// <summary>The first camera that draws the layer.</summary>
    public static Camera? FindCamera(int layer)
    {
        foreach (var camera in Camera.All)
        {
            if ((camera.CullingMask & 1 << layer) != 0)
                return camera;
        }
        return null;
    }

    /// <summary>The place in the destination's world that looks the same on the screen.</summary>
    public static Vector3 ConvertCameraCoordinates(int sourceLayer, int destinationLayer, Vector3 sourcePosition) =>
        NeedCamera(destinationLayer).ScreenToWorld(NeedCamera(sourceLayer).WorldToScreen(sourcePosition));

    public static Bounds ConvertBoundsToScreenSpace(Bounds bounds, Camera camera) => Convert(bounds, camera.WorldToScreen);

    public static Bounds ConvertBoundsToWorldSpace(Bounds bounds, Camera camera) => Convert(bounds, camera.ScreenToWorld);

    internal static Camera NeedCamera(int layer) => FindCamera(layer).Live() ?? throw new InvalidOperationException($"No camera draws the layer {layer}");

    private static Bounds Convert(Bounds bounds, Func<Vector3, Vector3> to)
    {
        var center = to(bounds.Center);
        var corner = to(bounds.Max) - center;
        return new(center with { Z = 0 }, new(2 * corner.X, 2 * corner.Y, 1));
    }
}
