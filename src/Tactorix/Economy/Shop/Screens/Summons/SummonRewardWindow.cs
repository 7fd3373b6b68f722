/*
 * Shows the rewards of a summon page by page. ShowSummonRewardWindow stores the kind of page, the
 * lot and a queue of rewards; ShowNextPage takes one page off that queue, fills the elements and
 * starts the reveal. What is left in the queue steers the rest: while it holds anything,
 * ShowButtons offers to open more and the close button turns the page; once it is empty, the
 * summon may be repeated and the close button leaves. The stored state must be set before a page
 * is shown, because page size, counter and choice of elements all derive from it.
 */
using System.Globalization;
using Tactorix.Config.Texts;
using Tactorix.Economy.Rewards;
using Tactorix.Economy.Shop.Lots;
using Tactorix.Player.Army;
using Tactorix.Player.Summons;
using Tactorix.Ui.Framework.CanvasButtons;
using Tactorix.Ui.Framework.Counters;
using Tactorix.Ui.Framework.Windows;
using static Tactorix.Economy.Shop.BankVisualUtils;

namespace Tactorix.Economy.Shop.Screens.Summons;

/// <summary>Reveals what a summon has brought, page by page, and offers the same summon again. It grants nothing itself.</summary>
public sealed partial class SummonRewardWindow : CNVSBaseWindow<SummonRewardWindow>
{
    // From the blueprint.
    private SummonMonsterElement _monsterElementsOne = null!;
    private List<SummonMonsterElement> _monsterElements = [];
    private List<SummonEquipElement> _equipElements = [];
    private float _elementStep;
    private SummonRewardButtonsController _summonButtonsController = null!;
    private AutoResourceContainerCNVS _autoResource = null!;
    private SceneItem _buttonContainer = null!;
    private CNVSButtonListener _buttonClose = null!;
    private CNVSButtonListener _buttonMeta = null!;
    private CanvasText _buttonCloseLabel = null!;
    private CanvasText _counterLabel = null!;
    private SceneItem _counter = null!;

    /// <summary>
    /// Rewards not shown yet, in the order given. Those of the page on screen have already been
    /// taken out, so an empty queue means that the last page is up.
    /// </summary>
    private readonly Queue<IReward> _rewards = [];

    private Page _page;
    private BankSummonLot _lastBankLot = null!;
    /// <summary>
    /// Size of the whole summon. It stays fixed while the queue shrinks, so the difference between
    /// the two is the number revealed so far.
    /// </summary>
    private int _startRewardsCount;

    public bool IsMonsterSummon => _page is Page.SummonMonsters or Page.MajorSummon;

    /// <summary>
    /// A page holds as many rewards as the blueprint has elements of the kind that _page calls for.
    /// </summary>
    private int PageSize => IsMonsterSummon ? _monsterElements.Count : _equipElements.Count;

    /// <param name="onHideAction">Not used while the player summons again in the window: it keeps that of the first summon.</param>
    public static void ShowSummonRewardWindow(
        Page page, BankSummonLot bankSummonLot, IReadOnlyList<IReward> rewardsList, Action? onHideAction, Action? onCompleteShow)
    {
        var window = instance;
        window._page = page;
        window._lastBankLot = bankSummonLot;
        window._startRewardsCount = rewardsList.Count;
        window._rewards.Clear();
        foreach (var reward in rewardsList)
            window._rewards.Enqueue(reward);
        if (window.isShown && window.Owner.ActiveInHierarchy) // otherwise it is covered, and continues when it is shown again
        {
            window.ShowNextPage(animateButtons: true);
            onCompleteShow?.Invoke();
            return;
        }
        // Hides what an earlier summon left, so that it isn't seen while the window opens. The
        // first page waits until the opening is done.
        window.ClearPage();
        WindowManager.ShowWindow(NAME, onCompleteShow, hide_other_windows: false, showFade: false, onHide: onHideAction)
            .Done(() => window.ShowNextPage(animateButtons: true));
    }

    public override void OnFocus()
    {
        base.OnFocus();
        _monsterElementsOne.ReinitPromoteBar();
        _monsterElements.ForEach(element => element.ReinitPromoteBar());
        // Buttons are refreshed only if they are already up, as the lot may have become payable or
        // not meanwhile. ClearPage hides their container when a page begins, and gaining focus
        // then must not bring them up.
        if (_buttonContainer.ActiveSelf)
            ShowButtons();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        ButtonEventListener.SetFunctionToButton(_buttonClose, OnClose);
        ButtonEventListener.SetFunctionToButton(_buttonMeta, () => WindowSwitcher.GoToMeta(closeOther: false));
        _summonButtonsController.MakeOpenAllButtonMethod(() => ShowNextPage(animateButtons: false));
    }

    private void ClearPage()
    {
        _monsterElementsOne.Owner.SetActive(false);
        _monsterElements.ForEach(element => element.Owner.SetActive(false));
        _equipElements.ForEach(element => element.Owner.SetActive(false));
        _buttonContainer.SetActive(false);
        _autoResource.Owner.SetActive(false);
        _counter.SetActive(false);
    }

    /// <param name="animateButtons">Off, the pages follow each other by themselves.</param>
    private void ShowNextPage(bool animateButtons)
    {
        ClearPage();
        var rewards = new List<IReward>();
        while (rewards.Count < PageSize && _rewards.TryDequeue(out var reward))
            rewards.Add(reward);
        // A summon that fits on one page needs no counter. Otherwise it includes the page about to
        // be revealed: 25 rewards on pages of 10 count 10, 20 and 25 of 25.
        _counter.SetActive(_startRewardsCount > PageSize);
        _counterLabel.Text = Localization.Localize("#counter_summon")
            .Replace("%cur%", (_startRewardsCount - _rewards.Count).ToString(CultureInfo.InvariantCulture))
            .Replace("%start%", _startRewardsCount.ToString(CultureInfo.InvariantCulture));
        StartReveal(IsMonsterSummon
            ? RevealMonsters(FillMonsters(rewards), animateButtons)
            : RevealEquipment(FillEquipment(rewards), animateButtons));
    }

    /// <summary>
    /// A lone reward gets the separate single element. The test uses the size of the whole summon,
    /// so a last page with one reward left over still uses the row.
    /// </summary>
    private List<SummonMonsterElement> FillMonsters(List<IReward> rewards)
    {
        var monsters = UserArmyModule.instance.GetMonstersForShowInMeta();
        var elements = _startRewardsCount == 1 ? [_monsterElementsOne] : Centre(_monsterElements, rewards.Count);
        // Per monster, the quantities on this page and in the queue together. Each element
        // receives what remains after its own reward: quantities 10, 5 and 20 of one monster sum
        // to 35, and the elements get 25, 20 and 0.
        var toCome = rewards.Concat(_rewards).GroupBy(reward => reward.MonsterId)
            .ToDictionary(all => all.Key, all => all.Sum(reward => reward.Quantity));
        foreach (var (element, reward) in elements.Zip(rewards))
            element.Init(reward, monsters, toCome[reward.MonsterId] -= reward.Quantity);
        return elements;
    }

    /// <summary>The best comes last.</summary>
    private List<SummonEquipElement> FillEquipment(List<IReward> rewards)
    {
        var elements = Centre(_equipElements, rewards.Count);
        foreach (var (element, reward) in elements.Zip(rewards.OrderBy(reward => reward.ItemRarity)))
            element.Init(reward);
        return elements;
    }

    /// <summary>The first elements of a row, moved to its middle: the last page may be short.</summary>
    private List<T> Centre<T>(List<T> row, int count)
        where T : SceneNode
    {
        // Places are symmetric about 0: with a step of 100, three elements stand at -100, 0 and
        // 100, and two at -50 and 50. Dividing by 2f keeps the half step that integer division
        // would lose. The count must not exceed the row, which PageSize ensures.
        for (var i = 0; i < count; i++)
        {
            var place = (RectTransform)row[i].Transform;
            place.AnchoredPosition = place.AnchoredPosition with { X = (i - (count - 1) / 2f) * _elementStep };
        }
        return row.GetRange(0, count);
    }

    private void ShowButtons()
    {
        var lot = _lastBankLot;
        var isLastPage = _rewards.Count == 0;
        // A repeat needs a lot that isn't limited to free summons, essence in hand if nothing else
        // pays for it, and a lot that is still among the current offers.
        var canRepeat = !lot.CanBuyOnlyFree && !(lot.CanBuyOnlyWithEssense && !lot.HaveEssenceForBuy)
            && SummonModule.GetCurrentSummons(_page).Exists(offered => offered.Id == lot.Id);
        _buttonContainer.SetActive(true);
        _summonButtonsController.Owner.SetActive(!isLastPage || canRepeat);
        _summonButtonsController.InitSummonButtons(_page, lot);
        _summonButtonsController.MakeButtonActive(
            !isLastPage ? SummonButton.OpenAll : lot.IsMultiplied ? SummonButton.BuyX10 : SummonButton.BuyX1);
        _autoResource.Init(SummonModule.IsEssencePrice(lot) ? lot.EssenseResource : lot.PriceResource);
        _autoResource.Owner.SetActive(isLastPage && canRepeat);
        _buttonMeta.Owner.SetActive(isLastPage && !IsMonsterSummon);
        Localization.Localize(_buttonCloseLabel, isLastPage ? "#summon_window_ok" : "#summon_window_continue");
    }

    /// <summary>
    /// Until the queue is empty this button means "continue". After that the player should land in
    /// the shop, so if the shop isn't shown it is opened first, and this window closes once that
    /// attempt has ended.
    /// </summary>
    private void OnClose()
    {
        BankModule.IgnoreHastyClicks(); // below lie the buttons of the shop
        if (_rewards.Count > 0)
            ShowNextPage(animateButtons: true);
        else if (BankWindow.IsInstantiatedAndShown())
            Close();
        else
            WindowManager.ShowWindow(BankWindow.NAME, hide_other_windows: false).Always(Close);
    }
}
