/*
 * Lets the player choose how many battle pass levels to buy with gems, and previews the rewards
 * they bring. ShowBattlePassBuyLevelsWindow stores the pass before the window is shown, because
 * Show and the price read it. The slider holds the choice: the plus and minus buttons move it, and
 * OnSliderMoved turns its value back into levels. Labels and price follow a move at once, while
 * the preview usually waits until the slider rests. Buy pays through the pass and hands the
 * rewards to the strip's window or to a reward window.
 */
using System.Collections;
using System.Globalization;
using Tactorix.Analytics;
using Tactorix.Config.Currencies;
using Tactorix.Config.Texts;
using Tactorix.Economy.Rewards;
using Tactorix.Economy.Rewards.Cards;
using Tactorix.Economy.Rewards.Windows;
using Tactorix.Events.BattlePass.Levels;
using Tactorix.Player.Leagues;
using Tactorix.Player.Wallet;
using Tactorix.Ui.Framework.Buttons;
using Tactorix.Ui.Framework.Lists;
using Tactorix.Ui.Framework.Windows;
using static Tactorix.Economy.Rewards.Cards.RewardItemVisualWdgt;

namespace Tactorix.Events.BattlePass.Strip;

/// <summary>
/// The shop of levels that belongs to <see cref="BattlePassWindow"/>. The more levels are chosen, the more rows their rewards take.
/// </summary>
public sealed class BattlePassBuyLevelsWindowOld : WindowScriptCore<BattlePassBuyLevelsWindowOld>
{
    private const VisualOptions Options = VisualOptions.HideMonsterPromote | VisualOptions.UseRandomView | VisualOptions.ShowInfo;

    private static readonly int Added = Animator.Hash("Added");
    private static readonly int Removed = Animator.Hash("Removed");
    private static readonly int Increased = Animator.Hash("Increased");
    private static readonly int Decreased = Animator.Hash("Decreased");

    // From the blueprint.
    private SceneItem _closeButton = null!, _backgroundButton = null!, _removeLevelButton = null!, _addLevelButton = null!;
    private ChangeStateButton _buyLevelButton = null!;
    private WidgetSlider _levelSlider = null!;
    private LabelWidget _levelsRange = null!, _price = null!, _buyLevelText = null!,
        _yourLevelText = null!, _titleText = null!, _descriptionText = null!;
    private WidgetScrollView _rewardsSlider = null!;
    private WidgetGrid _gridSmall = null!, _gridMediumTopRow = null!, _gridMediumBottomRow = null!, _gridFull = null!;
    private List<RewardItemVisualWdgt> _rewardElements = [];
    private float _timeToWaitUponSliderMovement = 1;
    private float _repositionGridInterval;

    private IBattlePass? _battlePass;
    /// <summary>
    /// A positive _gemDifference is the number of gems still missing; at zero or below the choice
    /// can be paid.
    /// </summary>
    private int _levelAmountToBuy, _maxAvailableLevelsToBuy, _minLevelsToBuy, _gemDifference;
    private bool _playerIsMovingTheSlider, _windowIsOpened;
    private Routine? _sliderWait;
    private List<IReward> _lastInitedRewards = [];

    private static int Gems => UserResourceModule.instance.GetResourceCount(ResourceType.gems);

    private IBattlePass Pass => _battlePass!;

    private int Price => _levelAmountToBuy * Pass.GetData().BuyLevelGemCost;

    /// <summary>The slider's range, in levels.</summary>
    private int Choice => _maxAvailableLevelsToBuy - _minLevelsToBuy;

    public static void ShowBattlePassBuyLevelsWindow(IBattlePass? battlePass)
    {
        if (battlePass == null)
        {
            MyUtil.ThrowExceptionOnDevOrLogError("Trying to show NULL battle pass!");
            return;
        }
        // With no last rewards and the cells switched off, the first preview plays each reward as
        // added instead of comparing it with those of an earlier visit. The window reads all of
        // this once shown, so it is set first.
        instance._battlePass = battlePass;
        instance._lastInitedRewards = [];
        instance._rewardElements.ForEach(cell => cell.Owner.SetActive(false));
        WindowManager.ShowWindow(NAME, hide_other_windows: false, showFade: false);
    }

    public override void Show(Action? onAnimation, Action? onHideAction = null)
    {
        base.Show(onAnimation);
        OnHide += () => _rewardElements.ForEach(cell => cell.PushToPool());
        _minLevelsToBuy = Math.Max(1, Pass.GetData().MinLevelsToBuy);
        // What is left to the highest level, less its empty steps: at level 45 of 50 with 2 empty
        // steps, 3 levels are on offer. The result is held at or above the minimum, so Choice
        // can't be negative and the slider gets at least one step.
        _maxAvailableLevelsToBuy = Math.Max(_minLevelsToBuy, Pass.MaxLevel - Pass.Level - Pass.GetCompletelyEmptyStepsCount(Pass.Level));
        _levelAmountToBuy = _minLevelsToBuy;
        _levelSlider.Steps = Choice + 1;
        _levelSlider.Value = 0;
        // Makes the next slider move refresh the preview at once; OnSliderMoved then clears the
        // flag, and later moves wait for rest.
        _windowIsOpened = true;
        Localization.Localize(_titleText, "#battle_pass_level_shop_title");
        Localization.Localize(_descriptionText, "#battle_pass_level_shop_description");
        ShowAmount();
        ShowPreview();
        _rewardsSlider.ResetPosition();
    }

    protected override void OnStarted()
    {
        ButtonEventListener.AddFunctionToButton(_closeButton, Close);
        ButtonEventListener.AddFunctionToButton(_backgroundButton, Close);
        ButtonEventListener.AddFunctionToButton(_addLevelButton, () => Choose(_levelAmountToBuy + 1));
        ButtonEventListener.AddFunctionToButton(_removeLevelButton, () => Choose(_levelAmountToBuy - 1));
        ButtonEventListener.AddFunctionToButton(_buyLevelButton, Buy);
        _levelSlider.OnChange += OnSliderMoved;
    }

    /// <summary>
    /// A reference left behind here would make ShowPreviewLater believe that a wait is still
    /// running, and the preview would no longer follow the slider.
    /// </summary>
    protected override void OnDisabled() => _sliderWait = null; // it ends with the window

    private static void Close() => WindowManager.HideWindow(NAME);

    private static string Text(int number) => number.ToString(CultureInfo.InvariantCulture);

    private void OnSliderMoved()
    {
        // The slider's value is a share of Choice: with 2 to 12 levels on offer, 0.3 gives 2 + 3 =
        // 5.
        _levelAmountToBuy = _minLevelsToBuy + (int)MathF.Round(_levelSlider.Value * Choice);
        ShowAmount();
        if (_windowIsOpened)
            ShowPreview();
        else
            ShowPreviewLater();
        _windowIsOpened = false;
    }

    private void Choose(int amount)
    {
        // This also guards the division below: when minimum and maximum are equal, Choice is 0,
        // but one more and one less are both out of range and return here.
        if (amount < _minLevelsToBuy || amount > _maxAvailableLevelsToBuy)
            return;
        // The amount reaches _levelAmountToBuy through OnSliderMoved, so the slider has to move
        // before ShowPreview reads it.
        _levelSlider.Value = (amount - _minLevelsToBuy) / (float)Choice;
        ShowPreview();
    }

    private void ShowAmount()
    {
        _levelsRange.Text = $"{Text(_levelAmountToBuy)}/{Text(_maxAvailableLevelsToBuy)}";
        _price.Text = Text(Price);
        _buyLevelText.Text = LocalizationUtils.ApplyEndings(
            Localization.Localize("#battle_pass_buy_levels_button").Replace("%val%", Text(_levelAmountToBuy)));
        _yourLevelText.Text = Localization.Localize("#battle_pass_player_level_in_shop").Replace("%val%", Text(Pass.Level));
        SetBuyState();
    }

    private void SetBuyState()
    {
        // A price of 300 against 220 gems leaves 80 missing and locks the button. Buy passes this
        // method on to the instant purchase, so that the difference can be worked out again with
        // the new gems.
        _gemDifference = Price - Gems;
        _buyLevelButton.SetLocked(_gemDifference > 0);
    }

    private void Buy()
    {
        if (_gemDifference > 0)
        {
            WindowSwitcher.TryToOpenInstantBuy(ResourceType.gems, _gemDifference, NAME, SetBuyState);
            return;
        }
        var price = Price;
        if (Pass.BuyLevels(_levelAmountToBuy) is not { } rewards)
            return; // refused, and logged: the window stays
        ThirdStatisticHandler.statisticsHandler?.SendBattlePassBuyLevels(
            Pass, Pass.StartTime, ResourceType.gems, price, _levelAmountToBuy, LeagueModule.instance.CurLeagueNum);
        Close();
        // The open strip counts the new points up first and shows the rewards after that. Without
        // it there is no count to wait for, so they are shown directly.
        if (BattlePassWindow.IsInstantiatedAndShown())
            BattlePassWindow.instance.ShowAfterCounting(rewards);
        else
            BankRewardWindow.ShowBankRewardWindowWithMonsterWindow(rewards);
    }

    private void ShowPreviewLater()
    {
        // Each move raises the flag, but only one routine runs at a time; it notices the flag at
        // its next check.
        _playerIsMovingTheSlider = true;
        _sliderWait ??= RunRoutine(WaitForRest());
    }

    private IEnumerator WaitForRest()
    {
        // A full pause without a move ends the loop. With a pause of 1 second and moves at 0 and
        // 0.4, the check at 1 finds the flag raised again, and the preview comes at 2.
        while (_playerIsMovingTheSlider)
        {
            _playerIsMovingTheSlider = false;
            yield return Wait.Seconds(_timeToWaitUponSliderMovement);
        }
        _sliderWait = null;
        ShowPreview();
    }

    private void ShowPreview()
    {
        var rewards = LevelRewards.Preview(Pass, Pass.Level + _levelAmountToBuy);
        var grids = GridsFor(rewards.Count);
        foreach (var grid in (WidgetGrid[])[_gridSmall, _gridMediumTopRow, _gridMediumBottomRow, _gridFull])
            grid.Owner.SetActive(grids.Contains(grid));
        _rewardElements.GrowTo(rewards.Count, grids[0].Transform);
        // Two rows share the rewards, and the upper one takes the odd one: 7 become 4 and 3.
        var inFirst = grids.Length == 1 ? rewards.Count : (rewards.Count + 1) / 2;
        for (var i = 0; i < rewards.Count; i++)
            ShowReward(i, rewards[i], grids[i < inFirst ? 0 : 1]);
        // Cells past the new count that are still on belonged to the last preview. They stay in
        // the list for reuse.
        var leaving = _rewardElements.Skip(rewards.Count).Where(cell => cell.Owner.ActiveSelf).ToList();
        leaving.ForEach(cell => Play(cell, Removed)); // it switches the cell off at its end
        // Replaced only after the loop, since ShowReward compares with the previous list.
        _lastInitedRewards = rewards;
        Reposition();
        // Cells that are leaving still take up room during the first pass, so the grids are laid
        // out once more after the interval.
        if (leaving.Count > 0)
            Initializer.WaitForSeconds(_repositionGridInterval, Reposition);

        void Reposition()
        {
            foreach (var grid in grids)
                grid.Live()?.Reposition();
        }
    }

    /// <summary>
    /// Takes the smallest layout that holds the count. If a line holds 4 in the small grid and in
    /// both medium rows, 4 rewards use the small one, 8 the two rows and 9 the full grid.
    /// </summary>
    private WidgetGrid[] GridsFor(int count) =>
        count <= _gridSmall.MaxPerLine ? [_gridSmall]
        : count <= _gridMediumTopRow.MaxPerLine + _gridMediumBottomRow.MaxPerLine ? [_gridMediumTopRow, _gridMediumBottomRow]
        : [_gridFull];

    private void ShowReward(int i, IReward reward, WidgetGrid grid)
    {
        // Cells are matched with the last preview by index. After 3 rewards, a list of 5 plays
        // Added on the last two, and a first reward going from 100 to 150 plays Increased. Equal
        // quantities play nothing.
        var cell = _rewardElements[i];
        cell.Transform.SetParent(grid.Transform, keepWorld: false);
        cell.Owner.SetActive(true);
        cell.Init(reward, Options);
        if (i >= _lastInitedRewards.Count)
            Play(cell, Added);
        else if (reward.Quantity != _lastInitedRewards[i].Quantity)
            Play(cell, reward.Quantity > _lastInitedRewards[i].Quantity ? Increased : Decreased);
    }

    private static void Play(RewardItemVisualWdgt cell, int state) => cell.Get<Animator>()!.Play(state);
}
