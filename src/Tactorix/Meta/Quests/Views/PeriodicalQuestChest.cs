/*
 * Shows a chest in one of three states: locked, ready to collect or collected. The marks and the
 * cost colour change at once, but the chest's pose has to wait until the animated chest has
 * loaded. Init therefore sets the marks and starts the loading, whose callback goes through
 * SetState to set the pose. Clicks are passed on through OnClick, with the chest itself as the
 * argument.
 */
using System.Numerics;
using Tactorix.Config.Texts;
using Tactorix.Ui.Effects.Chests;
using Tactorix.Ui.Framework.CanvasButtons;
using static Tactorix.Meta.Quests.Views.QuestsChestsVisualController;

namespace Tactorix.Meta.Quests.Views;

/// <summary>One chest along the bar of quest points.</summary>
public sealed class PeriodicalQuestChest : SceneNode
{
    private const float PopScale = 1.2f, PopSeconds = 0.4f;

    // From the blueprint.
    private CanvasText costLabel = null!;
    private CNVSButtonListener _button = null!;
    private SceneItem _raysEffect = null!;
    private AnimatedChest _animatedChest = null!;
    private SceneItem _reachedSeal = null!;
    private SceneItem _collectedMark = null!;
    private Color _reachedCostColor;
    private Color _lockedCostColor;

    private State _currentState;
    private Vector3 _origScale = Vector3.One;
    private Tween? _pop;

    public event Action<PeriodicalQuestChest>? OnClick;

    public string Id { get; set; } = "";

    /// <summary>
    /// Drops the first two characters, so "a_box" becomes "box". A name shorter than that throws.
    /// </summary>
    public static string GetChestAnimation(string spriteName) => spriteName[2..];

    public State GetCurrentState() => _currentState;

    public void Init(string id, string spriteName, string cost, State state)
    {
        Id = id;
        Localization.Localize(costLabel, cost);
        ShowMarks(state);
        // Reads _currentState when the chest has loaded, not the state parameter, so a SetState
        // call made meanwhile isn't undone. The force is needed because the state equals the
        // current one, which would otherwise end SetState early.
        _animatedChest.Init(GetChestAnimation(spriteName), () => SetState(_currentState, force: true, scaleAnim: false));
    }

    public void SetState(State state, bool force, bool scaleAnim)
    {
        if (!force && state == _currentState)
            return;
        ShowMarks(state);
        // A pop may be cut short halfway. Without the reset of the scale, the next one would leave
        // from a chest that is already enlarged.
        _pop?.Kill();
        Transform.LocalScale = _origScale;
        // The chest grows to 1.2 times its size and back, and takes its new pose only after that.
        if (state == State.ReadyToCollect && scaleAnim)
            _pop = Tween.Scale(Transform, _origScale * PopScale, PopSeconds).SetLoops(2, backAndForth: true).OnComplete(Pose);
        else
            Pose();
    }

    protected override void OnStarted()
    {
        _origScale = Transform.LocalScale;
        ButtonEventListener.SetFunctionToButton(_button, () => OnClick?.Invoke(this));
    }

    private void ShowMarks(State state)
    {
        _currentState = state;
        _raysEffect.SetActive(state == State.ReadyToCollect);
        _reachedSeal.SetActive(state != State.Locked);
        _collectedMark.SetActive(state == State.Collected);
        costLabel.Color = state == State.Locked ? _lockedCostColor : _reachedCostColor;
    }

    private void Pose()
    {
        if (!_animatedChest.Inited)
            return; // the pose is set once the chest has been loaded
        if (_currentState == State.Locked)
            _animatedChest.AnimateStatic();
        else if (_currentState == State.ReadyToCollect)
            _animatedChest.AnimateIdleLooped();
        else
            _animatedChest.AnimateEmpty();
    }
}
