/*
 * Sells battle pass levels for gems, turning the pass and the slider into what the view shows, and
 * a purchase into rewards. ShowWindow picks the current pass, sets up the view and must come
 * before the other public methods, which read the pass and view it stores. Slider changes come
 * back through OnSliderValueChange, which recounts the price and rewards; the plus and minus
 * buttons move the slider. Once the pass is at its top level, the slider is out of use and a
 * purchase is one endless level.
 */
using System.Globalization;
using Tactorix.Analytics;
using Tactorix.Config.Currencies;
using Tactorix.Config.Texts;
using Tactorix.Economy.Rewards;
using Tactorix.Player.Leagues;
using Tactorix.Player.Wallet;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Events.BattlePass.Levels;

/// <summary>
/// The window that sells levels. <see cref="UpdateRewards"/> only keeps what is to be shown until <see cref="ReinitRewardsVisual"/>.
/// </summary>
public interface IBattlePassBuyLevelsView
{
    void Show(Action? onCompleteShow);

    void Init(Localization localization, IBattlePassBuyLevelsController buyLevelsController);

    void ResetRewards();

    void InitLocalization(string title, string descriptionRegular, string descriptionEndless, string currentLevelDescription);

    void SetState(bool isEndless);

    void ReinitRewardsVisual();

    /// <param name="currentLevel">The least that can be chosen is one more.</param>
    void InitSlider(int currentLevel, int maxLevel);

    void Hide(Action? onCompleteHide);

    float GetSliderValue();

    void SetSliderValue(float value);

    void SetPlusButtonLock(bool isLocked);

    void SetMinusButtonLock(bool isLocked);

    void SetButtonColor(bool notEnough);

    void UpdateRewards(
        IReadOnlyList<IReward> rewards, string price, string buyButtonLabel, string? currentLevelLabel, string? newLevelLabel);
}

/// <inheritdoc/>
public sealed class BattlePassBuyLevelsController(IBattlePassController battlePassController) : IBattlePassBuyLevelsController
{
    private const string _titleKey = "#battle_pass_window_title";
    private const string _descriptionKey = "#battle_pass_level_shop_description";
    private const string _descriptionEndlessKey = "#battle_pass_infinite_buy_descr";
    private const string _currentLevelDescriptionKey = "#battle_pass_buy_infinite_level";
    private const string _buyLevelsButtonKey = "#battle_pass_buy_levels_button";
    private const string _buyEndlessLevelsButtonKey = "#battle_pass_buy_infinite_buy_level";

    private IBattlePassBuyLevelsView? _buyLevelsView;
    private IBattlePass? _battlePass;
    private Action<IReadOnlyList<IReward>>? _onLevelsBought;

    private IBattlePassBuyLevelsView View => _buyLevelsView!;

    private IBattlePass Pass => _battlePass!;

    private bool IsEndless => Pass.Level >= Pass.MaxLevel;

    /// <summary>The least that one purchase reaches.</summary>
    private int FirstTarget => Pass.Level + (IsEndless ? 1 : Math.Max(1, Pass.GetData().MinLevelsToBuy));

    private int ChosenTarget => IsEndless ? FirstTarget : (int)View.GetSliderValue();

    /// <summary>
    /// With no current pass nothing opens, and neither callback is called.
    /// </summary>
    public void ShowWindow(Action<IReadOnlyList<IReward>>? onLevelsBought, Action? onCompleteShow)
    {
        _onLevelsBought = onLevelsBought;
        _battlePass = battlePassController.GetCurrentBattlePass();
        if (_battlePass == null)
            return;
        if (!BattlePassBuyLevelsWindow.IsInstantiated() || _buyLevelsView == null)
        {
            // A new window instance gets its handlers here; a second Init on the same one would
            // subscribe to the slider twice.
            _buyLevelsView = BattlePassBuyLevelsWindow.instance;
            View.Init(Localization.instance, this);
            View.ResetRewards();
        }
        // The texts go first, because SetState picks one of the two descriptions from them.
        View.InitLocalization(_titleKey, _descriptionKey, _descriptionEndlessKey, _currentLevelDescriptionKey);
        View.SetState(IsEndless);
        // InitSlider adds one to what it is given: at level 4 with at least 3 levels to buy it
        // gets 6, and the slider starts at 7.
        if (!IsEndless)
            View.InitSlider(FirstTarget - 1, Pass.MaxLevel);
        // Fills in the price, rewards and locks directly, since in the endless state no slider is
        // set up to cause it. The redraw after it is needed because the view follows changes only
        // once it is shown.
        OnSliderValueChange(FirstTarget);
        View.ReinitRewardsVisual();
        Initializer.WaitForOneFrame(() => View.Show(onCompleteShow));
    }

    public void OnSliderValueChange(float newLevel)
    {
        // At level 30 of 30 the first target is 31, which locks both buttons.
        View.SetMinusButtonLock(newLevel <= FirstTarget);
        View.SetPlusButtonLock(newLevel >= Pass.MaxLevel);
        View.SetState(IsEndless);
        var target = (int)newLevel;
        FillView(target);
        View.SetButtonColor(GemsLeft(target) < 0);
    }

    public void IncreaseSlider()
    {
        if (View.GetSliderValue() < Pass.MaxLevel)
            Choose(View.GetSliderValue() + 1);
    }

    public void DecreaseSlider()
    {
        if (View.GetSliderValue() > FirstTarget)
            Choose(View.GetSliderValue() - 1);
    }

    public void OnBuyLevelsAction()
    {
        var target = ChosenTarget;
        if (target <= Pass.Level)
            return; // the window is closing, and these have just been bought
        // A price of 130 against 100 gems leaves -30, so 30 are offered for purchase. The callback
        // only refreshes the view for the same target; the levels are not bought until the buy
        // button is pressed again.
        if (GemsLeft(target) is < 0 and var left)
        {
            WindowSwitcher.TryToOpenInstantBuy(ResourceType.gems, -left, BattlePassBuyLevelsWindow.NAME, () => OnSliderValueChange(target));
            return;
        }
        // Both are taken before buying, since they are counted from Pass.Level, which the purchase
        // moves.
        var (count, cost) = (target - Pass.Level, PriceOf(target));
        if ((IsEndless ? Pass.BuyEndlessLevels(count) : Pass.BuyLevels(count)) is not { } rewards)
            return; // refused, and logged: the window stays
        ThirdStatisticHandler.statisticsHandler?.SendBattlePassBuyLevels(
            Pass, Pass.StartTime, ResourceType.gems, cost, count, LeagueModule.instance.CurLeagueNum);
        OnCloseAction();
        _onLevelsBought?.Invoke(rewards);
    }

    /// <summary>
    /// The cells are reset when hiding is complete, so they keep their content while the window
    /// closes, and the next show starts with none.
    /// </summary>
    public void OnCloseAction() => View.Hide(View.ResetRewards);

    /// <summary>
    /// At 50 gems a level, going from level 7 to 10 costs 150.
    /// </summary>
    private int PriceOf(int target) => Pass.GetData().BuyLevelGemCost * (target - Pass.Level);

    private int GemsLeft(int target) => UserResourceModule.instance.GetResourceCount(ResourceType.gems) - PriceOf(target);

    /// <summary>
    /// Redraws at once, where a dragged slider waits for the view's routine. This relies on the
    /// slider raising its change event when its value is set, as that is what brings in the new
    /// price and rewards.
    /// </summary>
    private void Choose(float target)
    {
        View.SetSliderValue(target);
        View.ReinitRewardsVisual();
    }

    private void FillView(int target)
    {
        var price = Text(PriceOf(target));
        if (IsEndless)
        {
            View.UpdateRewards(Pass.GetEndlessReward() is { } reward ? [reward] : [], price, _buyEndlessLevelsButtonKey, null, null);
            return;
        }
        // The number goes in first, so that ApplyEndings gets the text with the number in it.
        var buy = LocalizationUtils.ApplyEndings(Localization.Localize(_buyLevelsButtonKey).Replace("%val%", Text(target - Pass.Level)));
        View.UpdateRewards(LevelRewards.Preview(Pass, target), price, buy, Text(Pass.Level), Text(target));
    }

    private static string Text(int number) => number.ToString(CultureInfo.InvariantCulture);
}
