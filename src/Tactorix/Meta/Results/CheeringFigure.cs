using Tactorix.Ui.Effects.Skeletons;

namespace Tactorix.Meta.Results;

/// <summary>A friend beside a result, who cheers or sulks for as long as it is shown.</summary>
public sealed class CheeringFigure : SceneNode
{
    // From the blueprint.
    private AnimatedCNVSMonster _figure = null!;
    private string _name = "";
    private string _animation = "win";

    // Each time, because figures are unloaded after every match.
    protected override void OnEnabled() => Initializer.WaitForOneFrame(() =>
    {
        if (this != null && Owner.ActiveInHierarchy)
            _figure.SetAnimation(_name, showAnimated: true, manualShow: false, _animation);
    });
}
