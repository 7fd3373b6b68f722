using System.Numerics;
using Tactorix.Battle.Data.Synergies;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Synergies;
using Tactorix.Battle.Simulation.Units;
using Tactorix.Battle.View.Effects;
using Tactorix.Ui.Framework.Canvases;

namespace Tactorix.Battle.Screens.Hud;

/// <summary>Shows that an army's host has a synergy of his own. While it is pressed, those whom it reaches glow.</summary>
public sealed class WarlordSynergyElement : SceneNode
{
    private static readonly int SynergyActivation = Animator.Hash("SynergyActivation");
    private static readonly int SynergyInfoOn = Animator.Hash("SynergyInfoOn");
    private static readonly int SynergyInfoOff = Animator.Hash("SynergyInfoOff");

    // From the blueprint.
    public WarlordSynergyImage synergyImage = null!;
    public BoxCollider elementCollider = null!;
    public Animator _synergyAnimator = null!;
    public CNVSButtonListener hintSource = null!;

    private ISynergyController? _synergyController;
    private ISynergyEffectController? _synergyEffectController;
    private ArmySide _armySide;
    private IReadOnlyList<IFieldUnit> _synergyUnits = [];
    private bool _synergyInfoOn;

    /// <summary>What the host does.</summary>
    public WarlordSynergyData? Data { get; private set; }

    /// <param name="synergyController">Null outside battles, where nobody can glow.</param>
    public void Init(ISynergyController? synergyController, ISynergyEffectController? synergyEffectController, WarlordSynergyData warlordSynergyData, ArmySide armySide) =>
        (_synergyController, _synergyEffectController, Data, _armySide) = (synergyController, synergyEffectController, warlordSynergyData, armySide);

    public void SetSynergyColor(bool setActive) => synergyImage.SetSynergyColor(setActive);

    public void AnimateActivateSynergy() => _synergyAnimator.Play(SynergyActivation);

    /// <summary>Whether a point of the windows' world lies on it.</summary>
    public bool Collided(Vector3 globalPos) => MyUtil.Collided(elementCollider, globalPos);

    /// <summary>Lets those glow whom the host's skills reach now.</summary>
    public void SetUnitsHighlighted(bool setHighlighted)
    {
        foreach (var unit in _synergyUnits)
            unit.GetAnimator()?.SetSynergyHighlighted(false);
        _synergyUnits = [];
        if (!setHighlighted || _synergyController == null || _synergyEffectController == null)
            return;
        var skills = _synergyController.GetWarlordSynergyActiveSkills(_armySide);
        _synergyUnits = [.. _synergyEffectController.GetActiveWarlordSynergyUnits(_synergyController.GetFieldController(), skills, _armySide)];
        foreach (var unit in _synergyUnits)
            unit.GetAnimator()?.SetSynergyHighlighted(true);
    }

    // TODO: say what the host does, once there are tooltips.
    protected override void OnStarted() => hintSource.onPress = ShowInfo;

    protected override void OnDisabled() => ShowInfo(false);

    private void ShowInfo(bool show)
    {
        if (show == _synergyInfoOn)
            return;
        _synergyInfoOn = show;
        _synergyAnimator.Play(show ? SynergyInfoOn : SynergyInfoOff);
        SetUnitsHighlighted(show);
    }
}
