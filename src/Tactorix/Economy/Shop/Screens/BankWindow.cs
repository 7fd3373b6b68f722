/*
 * Runs the shop window, where tabs choose a page and one view is open for it. A tab press reaches
 * TrySetBankWindowTab, which stores the page and, if it is to be seen now, calls OpenPage; that
 * closes the old view, opens and fits the new one and redraws the tabs. A page chosen while the
 * window is inactive is only stored, and Show or OnFocus opens it. From Show to Hide the window
 * listens to BankModule.AppliedLot to refresh the tabs. It also holds and releases the gem and
 * gold counters for purchases.
 */
using System.Numerics;
using Tactorix.Assets.Sounds.Library;
using Tactorix.Config.Currencies;
using Tactorix.Config.GameConstants;
using Tactorix.Ui.Framework.Buttons;
using Tactorix.Ui.Framework.Counters;
using Tactorix.Ui.Framework.Layout;
using Tactorix.Ui.Framework.Windows;
using static Tactorix.Economy.Shop.BankVisualUtils;

namespace Tactorix.Economy.Shop.Screens;

/// <summary>The shop: a column of tabs, and the page of the chosen one.</summary>
public sealed class BankWindow : WindowScriptCore<BankWindow>, IBankWindow, IAutoResourceContainerController, IResourceBars
{
    // From the blueprint.
    private SceneItem closeButton = null!;
    private AutoResourceContainer gemsContainer = null!;
    private AutoResourceContainer goldContainer = null!;
    private BankWindowPage resourcesPage = null!;
    private BankWindowPage summonContainer = null!;
    private BankWindowPage majorSummonPage = null!;
    private BankWindowPage subscriptionsPage = null!;
    private InboxPage inboxPage = null!;
    private WidgetGrid pageButtonsGrid = null!;
    private List<BankWindowChangePageButon> pageButtons = [];
    private BankLotVisualHelper bankLotVisualHelper = null!;

    private Page? _page;
    private Page? _openPage; // another one than the chosen page while the window is covered
    private BankWindowPage? _openView;
    /// <summary>
    /// The module that Show subscribed to, kept so that StopListening leaves that same object.
    /// </summary>
    private BankModule? _bank;
    private Action? _onHide;
    private float _ratio;

    private static IReadOnlyList<Page> Pages => Constants.bank_window_pages_seq;

    /// <summary>Whether this is the page that was last chosen, also while the window is hidden.</summary>
    public bool PageIsActive(Page page) => _page == page;

    public void TrySetBankWindowTab(Page page, bool force = false)
    {
        // A choice is dropped, not queued, while the open page is animating. The inbox doesn't
        // block, and force skips the check.
        if (!force && _openView.Live() is { AnimInProgress: true } and not InboxPage)
            return;
        var isChanged = _page != page;
        _page = page;
        // Choosing the open page again does nothing while the window has focus. Without focus it
        // opens the page anew, except for Gold and Gems.
        if (Owner.ActiveSelf && (isChanged || (!isFocused && page is not (Page.Gold or Page.Gems))))
            OpenPage();
    }

    public void TrySetPimpedBankWindowTab()
    {
        var badged = Pages.Where(PageNeedsPimp).ToList();
        // The priority list decides among the badged pages, not the order of the tabs. Without a
        // badge the first page is taken.
        TrySetBankWindowTab(Constants.BankWindowPagesPriority.FirstOrDefault(badged.Contains, Pages[0]));
    }

    public void HoldResources()
    {
        gemsContainer.Hold();
        goldContainer.Hold();
    }

    public void ReleaseResources()
    {
        gemsContainer.Release(animate: true, effect: false);
        goldContainer.Release(animate: true, effect: false);
    }

    public bool TryGetResourceIconPosition(ResourceType resourceType, out Vector3 position)
    {
        // Only gems and gold have a counter here; other resources give false and a zero position.
        var counter = resourceType == ResourceType.gems ? gemsContainer : resourceType == ResourceType.gold ? goldContainer : null;
        position = counter != null ? counter.ResourcePosition : Vector3.Zero;
        return counter != null;
    }

    public override void Show(Action? onAnimation, Action? onHideAction = null)
    {
        // Show can come again while the window is shown. Without this step OnAppliedLot would be
        // subscribed twice and run twice for each lot.
        StopListening();
        _bank = BankModule.instance;
        _bank.AppliedLot += OnAppliedLot;
        if (!isShown)
            AudioLibrary.GameUiSounds.ChestOpen();
        Owner.SetActive(true);
        // Keeps a page chosen before the window was shown; the first page is only the fallback.
        _page ??= Pages[0];
        if (!isShown)
            OpenPage();
        _onHide = isShown ? _onHide + onHideAction : onHideAction; // who opened it first still waits for its end
        base.Show(onAnimation, _onHide);
    }

    public override void Hide()
    {
        StopListening();
        base.Hide();
    }

    public override void OnFocus()
    {
        base.OnFocus();
        // A page stored while the window was inactive is opened now. If the chosen page is already
        // open, redrawing the tabs is enough, and the view isn't closed and opened again.
        if (_openPage == _page)
            UpdateButtons(canChangeActiveState: true);
        else
            OpenPage();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        ButtonEventListener.AddFunctionToButton(closeButton, () => WindowManager.HideWindow(NAME));
        inboxPage.RewardsChanged += () => UpdateButtons(canChangeActiveState: true);
        pageButtonsGrid.CustomOrder = (a, b) => a.SiblingIndex - b.SiblingIndex;
        // tab.page is read at the press and not here, because UpdateButtons gives the tabs their
        // pages later.
        foreach (var tab in pageButtons)
            ButtonEventListener.AddFunctionToButtonDown(tab, () => TrySetBankWindowTab(tab.page));
    }

    protected override void OnFrame()
    {
        var ratio = ResizeUtils.GetScreenAspectRatio();
        if (ratio == _ratio || _openView == null)
            return;
        _ratio = ratio;
        _openView.Resize(ratio);
    }

    protected override void OnDestroyed()
    {
        StopListening();
        base.OnDestroyed();
    }

    private BankWindowPage ViewOf(Page page) => page switch
    {
        Page.Gold or Page.Gems => resourcesPage,
        Page.SummonMonsters or Page.SummonEquip => summonContainer,
        Page.Inbox => inboxPage,
        Page.MajorSummon => majorSummonPage,
        Page.Subscription => subscriptionsPage,
        _ => throw new ArgumentOutOfRangeException(nameof(page), page, null),
    };

    private void OpenPage()
    {
        var page = _page!.Value;
        // The old view is closed even when the new page uses the same one: from Gold to Gems,
        // resourcesPage gets OnClose and then OnOpen with the other page.
        _openView.Live()?.OnClose();
        _openPage = page;
        _openView = ViewOf(page);
        _openView.OnOpen(bankLotVisualHelper, page, () => UpdateButtons(canChangeActiveState: true));
        // Stored with the resize, so OnFrame doesn't repeat it until the ratio changes.
        _ratio = ResizeUtils.GetScreenAspectRatio();
        _openView.Resize(_ratio);
        UpdateButtons(canChangeActiveState: true);
    }

    private void UpdateButtons(bool canChangeActiveState)
    {
        // Tabs get their pages by position, and surplus tabs are hidden: with 5 pages, the tab at
        // place 5 and those after it go.
        foreach (var (place, tab) in pageButtons.Index())
        {
            if (place >= Pages.Count)
            {
                tab.Owner.SetActive(false);
                continue;
            }
            tab.Init(Pages[place]);
            // After an applied lot this is false, so a page that the purchase unlocked or locked
            // doesn't make its tab appear or vanish then; only choice and badge are redrawn. The
            // next opening or focus brings the tabs up to date.
            if (canChangeActiveState)
                tab.Owner.SetActive(Constants.BankWindowPagesUnlocked(tab.page));
            tab.SetChosen(PageIsActive(tab.page));
            tab.UpdatePimp();
        }
        pageButtonsGrid.Reposition();
    }

    private void OnAppliedLot() => UpdateButtons(canChangeActiveState: false);

    private void StopListening() => _bank?.AppliedLot -= OnAppliedLot;
}

/// <summary>A window whose counters don't change from a purchase until its rewards fly to them.</summary>
public interface IAutoResourceContainerController
{
    void HoldResources();

    void ReleaseResources();
}
