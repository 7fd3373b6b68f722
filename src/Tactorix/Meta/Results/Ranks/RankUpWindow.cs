using System.Globalization;
using Tactorix.Assets.Sounds.Library;
using Tactorix.Economy.Rewards;
using Tactorix.Economy.Rewards.Cards;
using Tactorix.Ui.Effects.Flights;
using Tactorix.Ui.Framework.CanvasButtons;
using Tactorix.Ui.Framework.Lists;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Meta.Results.Ranks;

/// <summary>Announces a new account rank with its rewards, which the player has already.</summary>
public sealed class RankUpWindow : WindowScriptCore<RankUpWindow>
{
    private const string FlightPreset = "RewardWindowResourceFly";
    private const int FlyingItems = 10;

    private readonly Queue<Action<Action>> _actionsToApplyWhenUnblock = [];

    // From the blueprint.
    private CNVSButtonListener _onCloseButton = null!;
    private CanvasText _rankNumber = null!, _rankNumberDark = null!;
    private List<RewardVisualContainer> _rewardsContainer = [];
    private Transform _flyGemsEffectTarget = null!;

    private bool _blocked;
    private Deferred? _hidden;

    public override WindowType UIType => WindowType.CNVS;

    /// <summary>Shows the rank now, or in its turn once the window is unblocked.</summary>
    public static void ShowRankUpWindow(int rankNumber, IReadOnlyList<IReward> rewards, Action? onHide)
    {
        var window = instance;
        if (window._blocked)
        {
            window._actionsToApplyWhenUnblock.Enqueue(next => ShowRankUpWindow(rankNumber, rewards, onHide + next));
            return;
        }
        window._rankNumber.Text = window._rankNumberDark.Text = rankNumber.ToString(CultureInfo.InvariantCulture);
        SetRewards(rewards);
        AudioLibrary.JourneySounds.NewRank();
        var replaced = window._hidden;
        window._hidden = ResultWindows.Show(NAME, hideOthers: false, onHide: replaced.End + onHide);
    }

    public static void SetRewards(IReadOnlyList<IReward> rewards) =>
        instance._rewardsContainer.GrowTo(rewards.Count)
            .Fill(rewards, (card, reward) => card.Init(reward, RewardUtils.VisualOptions.ShowInfo, false, false));

    /// <summary>Holds back the showings that are asked for from now on.</summary>
    public void BlockWindow() => _blocked = true;

    /// <summary>Plays what was held back, one after another.</summary>
    /// <param name="onShowComplete">Runs now, and again after each of those windows.</param>
    public void UnblockWindow(Action? onShowComplete)
    {
        _blocked = false;
        onShowComplete?.Invoke();
        if (_actionsToApplyWhenUnblock.TryDequeue(out var show))
            show(() => UnblockWindow(onShowComplete));
    }

    protected override void OnStarted() => ButtonEventListener.SetFunctionToButton(_onCloseButton, Close);

    private void Close()
    {
        if (!isShown)
            return; // it is fading away, and its rewards are in flight
        foreach (var card in _rewardsContainer)
        {
            if (card.Owner.ActiveSelf && card.CurrentReward is { RewardType: RewardType.resource } reward)
                ResourceFlyController.ShowEffect(
                    reward.ResourceType, FlyingItems, card.Transform.Position, _flyGemsEffectTarget.Position, FlightPreset);
        }
        WindowManager.HideWindow(NAME);
    }
}
