/*
 * Finds the nearest box by testing each enabled BoxCollider and lowering the accepted distance
 * with every hit.
 */
using System.Numerics;

namespace Enginekit;

public readonly record struct RayHit(Vector3 Point, float Distance, BoxCollider Collider);

public static class Rays
{
    /// <summary>The nearest box on the layers of the mask that the ray meets.</summary>
    public static bool Cast(Ray ray, float maxLength, int layerMask, out RayHit hit)
    {
        hit = default;
        var nearest = maxLength;
        BoxCollider? found = null;
        foreach (var box in BoxCollider.All)
        {
            // Layer 3 is bit 8 of the mask. A box exactly at the limit counts, and of two equally
            // near the later in the list wins.
            if ((1 << box.Item.Layer & layerMask) != 0 && box.IsHit(ray, out var distance) && distance <= nearest)
            {
                nearest = distance;
                found = box;
            }
        }
        if (found == null)
            return false;
        hit = new(ray.At(nearest), nearest, found);
        return true;
    }
}
