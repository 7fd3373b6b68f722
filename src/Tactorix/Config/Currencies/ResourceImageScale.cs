using System.Numerics;

namespace Tactorix.Config.Currencies;

/// <summary>How a screen places the icon of one resource. Blueprints fill it.</summary>
public sealed class ResourceImageScale
{
    public ResourceType type;
    public Vector2 scale;
    public Vector3 position;
    public Vector3 rotation;
}
