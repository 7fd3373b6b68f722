using System.Collections;
using System.Numerics;
using Tactorix.Battle.Data.Synergies;
using Tactorix.Battle.Screens.UnitInfo;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Synergies;
using Tactorix.Config.GameConstants;
using Tactorix.Match;
using Tactorix.Ui.Tooltips;
using Tactorix.Ui.Tooltips.Views;

namespace Tactorix.Battle.Screens.Hud;

/// <summary>One synergy of an army. While its tooltip is open, the units that count towards it are highlighted.</summary>
public sealed class SynergyElement : SceneNode
{
    internal static readonly int SynergyActivation = Animator.Hash("SynergyActivation");
    internal static readonly int SynergyInfoOn = Animator.Hash("SynergyInfoOn");
    internal static readonly int SynergyInfoOff = Animator.Hash("SynergyInfoOff");

    // From the blueprint.
    public Animator synergyElementAnimator = null!;
    public HintSource hintSource = null!;
    public SynergyElementCounter synergyCounter = null!;
    public RectTransform trailEffectEndPoint = null!;
    private BoxCollider elementCollider = null!;

    private ISynergyController? _synergyController;
    private ArmySide _armySide;
    private SynergyHighlight? _highlight;
    private Routine? _hintTimer;
    private bool _blockHintAnimation;

    /// <summary>Null until it is initialised.</summary>
    public SynergyExportData? Data { get; private set; }

    public void InitBattleSynergy(SynergyExportData data, ISynergyController synergyController, ArmySide armySide)
    {
        Show(data);
        _synergyController = synergyController;
        _armySide = armySide;
        hintSource.SetModelProvider<HintBattleSynergyView, HintBattleSynergyModel>(() =>
            Locator.GetService<IBattleController>()?.GetCurrentMatch()?.GetParticipants().GetLocalParticipantController() is { } local
                ? new(data, local) { DefaultArrowDirection = _blockHintAnimation ? HintArrowDirection.Left : null }
                : null);
    }

    public void InitNonBattleSynergy(SynergyExportData data)
    {
        Show(data);
        hintSource.SetModelProvider<HintSynergyView, HintCompletedWindowSynergyModel>(() => new(data));
    }

    /// <summary>Opens the tooltip automatically for some seconds.</summary>
    /// <param name="target">To the right of it there is room; null opens the tooltip beside the element.</param>
    public void ForceShowHint(RectTransform? target = null)
    {
        if (hintSource.IsShown)
            return;
        _blockHintAnimation = true;
        hintSource.Target = target;
        hintSource.TryShowHint();
        _blockHintAnimation = hintSource.IsShown;
        if (hintSource.IsShown)
            _hintTimer = RunRoutine(HideHintLater());
    }

    public void AnimateActivateSynergy() => synergyElementAnimator.Play(SynergyActivation);

    /// <summary>Returns whether a world position of the window camera is inside the element.</summary>
    public bool Collided(Vector3 globalPos) => MyUtil.Collided(elementCollider, globalPos);

    /// <param name="at">The upper left corner, relative to that of the frame.</param>
    /// <param name="withName">Whether the synergy's name fits.</param>
    public void Place(Vector2 at, Vector2 size, bool withName)
    {
        var rect = (RectTransform)Transform;
        rect.SizeDelta = size;
        rect.AnchoredPosition = at + size * new Vector2(0.5f, -0.5f);
        elementCollider.Size = new(size, 1);
        synergyCounter.ShowName(withName);
    }

    protected override void OnCreated() =>
        hintSource.SetOnStartShow(OnHintShown)
            .SetOnStartHide(OnHintHidden)
            .SetCondition(() => HintSource.PointerIsNotMasked() && !BattleMonsterInfo.IsInstantiatedAndShown());

    protected override void OnEnabled() => Transform.LocalScale = Vector3.One; // it may have been disabled or copied while it was enlarged

    private void Show(SynergyExportData data)
    {
        if (data.synergy != Data?.synergy)
            hintSource.TryHideHint();
        Data = data;
        synergyCounter.Init(data);
    }

    private IEnumerator HideHintLater()
    {
        yield return Wait.Seconds(Constants.SecondsToAutoShowSynergyHint);
        hintSource.TryHideHint();
    }

    private void OnHintShown()
    {
        if (!_blockHintAnimation)
            synergyElementAnimator.Play(SynergyInfoOn);
        // There is no battlefield while a lost match is joined again.
        if (_synergyController != null
            && Locator.GetService<IBattleController>()?.GetBattleVisualController().GetBattlefieldVisual() != null)
            _highlight = new SynergyHighlight(_synergyController, Data!.synergy, _armySide).Show();
    }

    private void OnHintHidden()
    {
        if (!_blockHintAnimation)
            synergyElementAnimator.Play(SynergyInfoOff);
        _hintTimer?.Stop();
        _highlight?.Hide();
        _blockHintAnimation = false;
        hintSource.Target = null;
        _hintTimer = null;
        _highlight = null;
    }
}
