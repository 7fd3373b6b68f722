using System.Numerics;

namespace Tactorix.Ui.Framework.Layout;

/// <summary>Makes parts of a window larger on screens that are squarer than 2:1, up to its own factor at 4:3.</summary>
/// <remarks>Not used yet. For windows that are small on square screens. Those of today use <c>PopupFit</c>.</remarks>
public abstract class WindowScalerCore : SceneNode
{
    protected abstract float Largest { get; }

    protected abstract Transform[] Scaled { get; }

    public void CalculateScale()
    {
        var scale = new Vector3(float.Lerp(1, Largest, ResizeUtils.GetScaleScreenRatioPart()));
        foreach (var part in Scaled)
            part.LocalScale = scale;
    }

    protected override void OnEnabled() => CalculateScale();
}

/// <inheritdoc/>
public sealed class WindowScaler : WindowScalerCore
{
    // From the blueprint.
    private readonly float scale3By4 = 1;
    private readonly Transform[] objectsToScale = [];

    protected override float Largest => scale3By4;

    protected override Transform[] Scaled => objectsToScale;
}

/// <inheritdoc/>
public sealed class CNVSWindowScaler : WindowScalerCore
{
    // From the blueprint.
    private readonly float _maxScale = 1;
    private readonly Transform[] _objectsForScale = [];

    protected override float Largest => _maxScale;

    protected override Transform[] Scaled => _objectsForScale;
}
