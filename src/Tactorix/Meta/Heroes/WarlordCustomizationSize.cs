using System.Numerics;

namespace Tactorix.Meta.Heroes;

/// <summary>Places and sizes for those hosts whose figures don't fit the usual ones.</summary>
public sealed class WarlordCustomizationSize : SettingsAsset
{
    public List<WarlordSizeSetup> WarlordSizeSetups = [];
}

public sealed class WarlordSizeSetup
{
    public string WarlordId = "";
    public Vector3 Position;
    public Vector3 Scale = Vector3.One;

    public void Apply(Transform figure) => (figure.LocalPosition, figure.LocalScale) = (Position, Scale);
}
