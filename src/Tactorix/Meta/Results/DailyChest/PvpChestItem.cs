/*
 * Draws the chest as an icon when locked, and otherwise as a figure that rests, loops or opens.
 * Init keeps the reward and passes the state on once the figure calls back; SetState then switches
 * the parts. AnimateClaim returns a promise that either the end of the opening or OnDisabled
 * fulfils. A tap shows a hint whose contents depend on the state and the reward last set.
 */
using System.Numerics;
using Tactorix.Config.GameConstants;
using Tactorix.Config.Texts;
using Tactorix.Economy.Rewards;
using Tactorix.Player.Leagues;
using Tactorix.Player.Rewards;
using Tactorix.Ui.Effects.Chests;
using Tactorix.Ui.Framework.Buttons;
using Tactorix.Ui.Tooltips;

namespace Tactorix.Meta.Results.DailyChest;

/// <summary>The day's chest itself. A tap lists what may be in it.</summary>
public sealed class PvpChestItem : SceneNode
{
    // From the blueprint.
    private SpriteWidget _icon = null!;
    private SceneItem _button = null!;
    private SceneItem _raysEffect = null!;
    private AnimatedChest _animatedChest = null!;
    private ElementSettings _claimSettings = new(), _defaultSettings = new();

    private State _currentState;
    private ServerReward? _reward;
    private Deferred? _opened;

    /// <summary>The earliest time at which the next chest can be won.</summary>
    private DateTime NextWin => _reward is { IsClaimed: true }
        && PvpConstantsDataHelper.NextDailyReward(_reward.ClaimTime) is var next && next > DateTimeModule.ServerNow
            ? next
            : DateTimeModule.ServerNow;

    public enum State
    {
        Locked = 0,
        ReadyToCollect = 1,
        Idle = 2,
    }

    public void Init(string animationName, State state, ServerReward? reward)
    {
        _reward = reward;
        // Forced, because the figure has just been set up again and must be drawn even if the
        // state is the same. It also lets a first Locked through, which equals the initial value
        // of _currentState.
        _animatedChest.Init(animationName, () => SetState(state, force: true));
    }

    /// <param name="scaleAnim">Not used.</param>
    public void SetState(State state, bool force, bool scaleAnim = false)
    {
        if (!force && state == _currentState)
            return;
        _currentState = state;
        _raysEffect.SetActive(state == State.ReadyToCollect);
        _icon.Owner.SetActive(state == State.Locked);
        _animatedChest.Owner.SetActive(state != State.Locked);
        _animatedChest.ApplyAlpha(1);
        if (state == State.Idle)
            _animatedChest.AnimateStatic();
        else if (state == State.ReadyToCollect)
            _animatedChest.AnimateIdleLooped();
        (state == State.ReadyToCollect ? _claimSettings : _defaultSettings).Apply(Transform);
    }

    public State GetCurrentState() => _currentState;

    /// <summary>Resolves when the chest is open, or has left the screen before that.</summary>
    public IPromise AnimateClaim()
    {
        // The field lets OnDisabled end the opening; the local makes the callback end this one,
        // even if a later claim has replaced the field.
        var opened = _opened = new();
        // A figure that is not set up cannot play, so the claim goes straight on to the rewards.
        if (_animatedChest.Inited)
            _animatedChest.AnimateOpen(opened.End);
        else
            opened.End();
        return opened.Surely(this);
    }

    /// <summary>
    /// GetExtras is also what TryClaim adds to the chest, so the hint includes what the running
    /// activities give.
    /// </summary>
    public void OnButtonClick() =>
        HintUtil.ShowRewardViewHint(_button, [.. GetContents(), .. DailyPvpChest.GetExtras()], Localization.Localize("#daily_pvp_rewards"));

    protected override void OnCreated() => ButtonEventListener.AddFunctionToButton(_button, OnButtonClick);

    protected override void OnDisabled()
    {
        // Ends an opening that was cut short, so that whoever waits for AnimateClaim can go on.
        if (_opened != null && BaseDeferred.IsPending(_opened))
            Initializer.WaitForOneFrame(_opened.End); // not while its window is being switched off
    }

    private List<IReward> GetContents()
    {
        // A chest that has been won lists its own contents; a reward that has no such list stands
        // for itself.
        if (_currentState == State.ReadyToCollect && _reward?.Reward is { } won)
            return RewardUtils.GetChestRewardsList(won) ?? [won];
        // Otherwise the current league's chest is shown, tied by Promise to the day it could be
        // won. That is the end of the wait if the last chest is claimed and the wait still runs,
        // and now in all other cases. Without a league or a chest the list is empty.
        return LeagueModule.instance.GetCurrentLeague()?.GetDailyChest() is { } chest
            ? RewardUtils.GetChestRewardsList(DailyRewardInfo.Promise(RewardFactory.CreateReward(RewardType.chest, chest.Id, 1), NextWin))!
            : [];
    }

    public sealed record ElementSettings
    {
        /// <summary>
        /// Needs its own default, since a plain Vector3 is zero and would shrink the chest to
        /// nothing.
        /// </summary>
        public Vector3 localScale { get; init; } = Vector3.One;
        public Vector3 localPosition { get; init; }

        public void Apply(Transform transform)
        {
            transform.LocalScale = localScale;
            transform.LocalPosition = localPosition;
        }
    }
}
