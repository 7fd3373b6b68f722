using System.Numerics;
using Tactorix.Battle.Data.Synergies;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Synergies;
using Tactorix.Ui.Framework.Canvases;

namespace Tactorix.Battle.Screens.Hud;

/// <summary>One synergy of an army. While it is pressed, those who count for it glow.</summary>
public sealed class SynergyElement : SceneNode
{
    private static readonly int SynergyActivation = Animator.Hash("SynergyActivation");
    private static readonly int SynergyInfoOn = Animator.Hash("SynergyInfoOn");
    private static readonly int SynergyInfoOff = Animator.Hash("SynergyInfoOff");

    // From the blueprint.
    public BoxCollider elementCollider = null!;
    public Animator synergyElementAnimator = null!;
    public CNVSButtonListener hintSource = null!;
    public SynergyElementCounter synergyCounter = null!;
    public RectTransform trailEffectEndPoint = null!;

    private readonly Action _updateHighlight;
    private ISynergyController? _synergyController;
    private ArmySide _armySide;
    private bool _isHighlighted;

    public SynergyElement() => _updateHighlight = UpdateHighlight;

    /// <summary>Null before the first.</summary>
    public SynergyExportData? Data { get; private set; }

    public void InitBattleSynergy(SynergyExportData data, ISynergyController synergyController, ArmySide armySide)
    {
        if (_isHighlighted && data.synergy != Data?.synergy)
            SetHighlighted(false);
        (_synergyController, _armySide) = (synergyController, armySide);
        InitNonBattleSynergy(data);
    }

    public void InitNonBattleSynergy(SynergyExportData data)
    {
        Data = data;
        synergyCounter.Init(data);
    }

    public void AnimateActivateSynergy() => synergyElementAnimator.Play(SynergyActivation);

    /// <summary>Whether a point of the windows' world lies on it.</summary>
    public bool Collided(Vector3 globalPos) => MyUtil.Collided(elementCollider, globalPos);

    // TODO: say what the synergy does, once there are tooltips.
    protected override void OnStarted() => hintSource.onPress = SetHighlighted;

    protected override void OnDisabled() => SetHighlighted(false);

    private void SetHighlighted(bool highlighted)
    {
        if (highlighted == _isHighlighted || _synergyController == null)
            return;
        _isHighlighted = highlighted;
        synergyElementAnimator.Play(highlighted ? SynergyInfoOn : SynergyInfoOff);
        var board = _synergyController.GetFieldController().GetVisual();
        if (highlighted)
            board.OnReinit += _updateHighlight;
        else
            board.OnReinit -= _updateHighlight;
        UpdateHighlight();
    }

    private void UpdateHighlight()
    {
        foreach (var unit in _synergyController!.GetUnitsForSynergy(Data!.synergy, _armySide))
            unit.GetAnimator()?.SetSynergyHighlighted(_isHighlighted);
        if (_armySide == ArmySide.Left)
            _synergyController.GetFieldController().GetVisual().GetHandController()?.SetSynergyHighlighted(_isHighlighted, Data.synergy);
    }
}
