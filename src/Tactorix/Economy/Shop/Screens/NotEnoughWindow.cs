/*
 * Tells the player which resource or item is lacking and leads to a remedy: an exchange for gems,
 * the bank, a bundle, or a mere OK. Each question is an immutable Request; Init stores it, derives
 * the State from it and sets texts and buttons. When an exchange lacks gems, a second Request for
 * gems takes its place and keeps the first one in Outer, to which Dismiss returns. Hide runs the
 * request's OnHided, so code that closes the window or hands that callback on must first put the
 * right Request into _request.
 */
using System.Globalization;
using Tactorix.Assets.Sounds.Library;
using Tactorix.Config.Currencies;
using Tactorix.Config.GameConstants;
using Tactorix.Config.Texts;
using Tactorix.Economy.Offers;
using Tactorix.Economy.Shop.Screens.Summons;
using Tactorix.Meta.Equipment;
using Tactorix.Net;
using Tactorix.Player.Items;
using Tactorix.Player.Wallet;
using Tactorix.Ui.Framework.Buttons;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Economy.Shop.Screens;

/// <summary>
/// Says what is missing, and offers the one way to get it. When an exchange lacks gems, it asks for those in the same window, and
/// returns to the first question afterwards.
/// </summary>
public sealed class NotEnoughWindow : WindowScriptCore<NotEnoughWindow>, INotEnoughWindow
{
    /// <summary>
    /// The resources for which a bundle is looked up. One that is missing here ends in the plain OK
    /// state, unless it can be exchanged or, as gold and gems, leads to the bank.
    /// </summary>
    private static readonly ResourceType[] GoToBundlesResources =
    [
        ResourceType.scroll_common, ResourceType.scroll_uncommon, ResourceType.scroll_special, ResourceType.summon_key_common,
        ResourceType.summon_key_uncommon, ResourceType.summon_key_special, ResourceType.event_shop_novice, ResourceType.event_shop_new_year,
    ];

    // From the blueprint.
    private SceneItem BGButton = null!;
    private SceneItem closeButton = null!;
    private LabelWidget Title_TF = null!;
    private LabelWidget Descr_TF = null!;
    private SpriteWidget CenterImage = null!;
    private SceneItem BottomButton = null!;
    private LabelWidget ButtonTop_TF = null!;
    private IconAndText ButtonCenter = null!;
    private SceneItem BottomButtonOk = null!;
    private LabelWidget ButtonOkCenter_TF = null!;

    /// <summary>
    /// The question on display. It stays after hiding, and is null until the first one is opened,
    /// which Hide allows for.
    /// </summary>
    private Request _request = null!;
    /// <summary>
    /// Derived from _request in Init; the OK button's handler reads it to choose its way.
    /// </summary>
    private State _state;

    /// <summary>
    /// Change shows the exchange button; the other three share BottomButtonOk, whose label and
    /// action depend on the state.
    /// </summary>
    public enum State
    {
        Change = 0,
        GoToBank = 1,
        GoToBundles = 2,
        OK = 3,
    }

    /// <summary>Which question only informs, instead of offering a way out.</summary>
    public enum SwitchCondition
    {
        No = 0,

        /// <summary>The one for gems that may follow.</summary>
        Next = 1,
        /// <summary>
        /// The question at hand gets the OK state even if its resource could be exchanged or
        /// bought.
        /// </summary>
        Current = 2,
    }

    /// <param name="onHided">Runs when the player is done with it: if it leads to the bank, when the bank closes.</param>
    /// <param name="buyAction">Runs after an exchange has brought what was missing.</param>
    public static void ShowNotEnoughWindow(
        ResourceType resType, int neededCount, Action? onHided = null,
        SwitchCondition switchToOK = SwitchCondition.No, Action? buyAction = null) =>
        instance.Open(new(resType, null, neededCount, switchToOK, onHided, buyAction));

    /// <inheritdoc cref="ShowNotEnoughWindow(ResourceType, int, Action?, SwitchCondition, Action?)"/>
    public static void ShowNotEnoughWindow(ConsumableData consumable, int neededCount, Action? onHided = null, Action? buyAction = null) =>
        instance.Open(new(ResourceType.no, consumable, neededCount, SwitchCondition.No, onHided, buyAction));

    void INotEnoughWindow.ShowNotEnoughWindow(ResourceType resType, int neededCount, Action? onHided) =>
        ShowNotEnoughWindow(resType, neededCount, onHided);

    public override void Show(Action? onAnimation, Action? onHideAction = null)
    {
        AudioLibrary.TechUiSounds.WindowAppear();
        base.Show(onAnimation, onHideAction);
    }

    public override void Hide()
    {
        // The callback is taken out of the request before anything is hidden, so it runs once even
        // if Hide is called again, and it runs after the base has done its work.
        var onHided = _request?.OnHided;
        if (onHided != null)
            _request = _request! with { OnHided = null };
        base.Hide();
        onHided?.Invoke();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        ButtonEventListener.AddFunctionToButton(BGButton, Dismiss);
        ButtonEventListener.AddFunctionToButton(closeButton, Dismiss);
        ButtonEventListener.AddFunctionToButton(BottomButton, BankModule.Deliberately(OnChangeClick, () => _request));
        ButtonEventListener.AddFunctionToButton(BottomButtonOk, BankModule.Deliberately(OnOkClick));
    }

    private static State StateOf(Request request)
    {
        // The order of the checks matters. A consumable is settled by CanExchange alone, whatever
        // the condition; for resources, Current overrides each way out, and an exchange comes
        // before the bank and the bundles.
        var resource = request.Resource;
        if (request.Consumable is { } item)
            return item.CanExchange ? State.Change : State.OK;
        if (request.Condition == SwitchCondition.Current)
            return State.OK;
        if (Constants.CanChangeForGems(resource))
            return State.Change;
        // While the resource's bank page is locked, gold and gems fall through to the last check;
        // they aren't in the bundle list, so they end in OK.
        if (resource is ResourceType.gold or ResourceType.gems
            && Constants.BankWindowPagesUnlocked(BankVisualUtils.BankWindowPageForResourceType(resource)))
            return State.GoToBank;
        // Without the offers service the comparison with true fails, and the result is OK.
        return GoToBundlesResources.Contains(resource) && Locator.GetService<IResourceOffers>()?.HasBundleWithResource(resource) == true
            ? State.GoToBundles
            : State.OK;
    }

    private static string Text(string key, int value) =>
        Localization.Localize(key).Replace("%val%", value.ToString(CultureInfo.InvariantCulture));

    private void Open(Request request)
    {
        Init(request);
        BankModule.IgnoreHastyClicks();
        WindowManager.ShowWindow(NAME, hide_other_windows: false, showFade: false);
    }

    private void Init(Request request)
    {
        _request = request;
        _state = StateOf(request);
        // One stem serves title and description. For an item with the ID "x" the keys are
        // "#not_enough_x_title" and, depending on the state, "#not_enough_x_OK" or
        // "#not_enough_x_descr".
        var key = "#not_enough_" + (request.Consumable?.ID ?? UserResourcesUtil.GetStringByResourceType(request.Resource));
        Localization.Localize(Title_TF, key + "_title");
        Descr_TF.Text = LocalizationUtils.ApplyEndings(Text(key + (_state == State.OK ? "_OK" : "_descr"), request.Count));
        CenterImage.SpriteName = request.Consumable?.spriteName ?? UserResourcesUtil.GetResourceSprite(request.Resource);
        BottomButton.SetActive(_state == State.Change);
        BottomButtonOk.SetActive(_state != State.Change);
        Localization.Localize(ButtonOkCenter_TF, _state == State.OK ? "#not_enough_ok" : "#not_enough_go_to_bank");
        // The price is computed and shown for an exchange alone; otherwise its button is hidden
        // and keeps its old content.
        if (_state != State.Change)
            return;
        Localization.Localize(ButtonTop_TF, "#buy_for");
        ButtonCenter.Show(UserResourcesUtil.GetResourceSprite(ResourceType.gems), Text("#not_enough_change_gems", request.GemPrice));
    }

    private void Dismiss()
    {
        // The question for gems gives way to the exchange behind it, which Init evaluates afresh.
        // A further dismissal hides the window.
        if (_request.Outer is { } outer)
            Init(outer);
        else
            WindowManager.HideWindow(NAME);
    }

    private void HideAll()
    {
        // The question for gems has no OnHided of its own. Putting the outer request back before
        // hiding lets Hide find the caller's callback.
        _request = _request.Outer ?? _request;
        WindowManager.HideWindow(NAME);
    }

    private void OnChangeClick()
    {
        if (!isShown)
            return; // the player has chosen, and the window is fading out
        // Kept in a local, because Init and Hide replace _request while its price and BuyAction
        // are still needed.
        var request = _request;
        var wallet = UserResourceModule.instance;
        // At a price of 50 with 30 gems in the wallet, 20 are missing: nothing is spent, and the
        // window asks for 20 gems. With exactly 50 the exchange goes ahead.
        if (request.GemPrice - wallet[ResourceType.gems] is > 0 and var missing)
        {
            // Next becomes Current for the question that follows, so that one merely informs.
            // Other conditions become No.
            var condition = request.Condition == SwitchCondition.Next ? SwitchCondition.Current : SwitchCondition.No;
            Init(new(ResourceType.gems, null, missing, condition, null, null) { Outer = request });
            return;
        }

        // Fetched before the wallet is touched, so a missing profile throws with nothing gained or
        // spent.
        var profile = Locator.GetService<IProfileHandler>()
            ?? throw new InvalidOperationException("There is no profile to exchange gems in");
        // Gain and cost go into the same action, which is finished after both.
        var action = profile.InitAction(UpdateActionType.ExchangeResource);
        // An item is added by its count. A resource is added by what the gem price converts to,
        // which need not equal the count asked for.
        if (request.Consumable is { } item)
            ItemModule.instance.AddConsumable(item.ID, request.Count, action);
        else
            wallet.ChangeResource(request.Resource, UserResourcesUtil.GetResourcesForGemsCount(request.Resource, request.GemPrice), action);
        wallet.SpendResource(ResourceType.gems, request.GemPrice, action);
        profile.FinishAction(action);
        // The window is hidden before BuyAction runs; the other way round, a question opened by
        // that action would be hidden at once.
        WindowManager.HideWindow(NAME);
        request.BuyAction?.Invoke();
    }

    private void OnOkClick()
    {
        if (!isShown)
            return;
        // For a bundle, the window hides if the offer could be shown; otherwise the question stays
        // open.
        if (_state == State.OK)
            Dismiss();
        else if (_state == State.GoToBank)
            GoToBank();
        else if (Locator.GetService<IResourceOffers>()?.ShowBundleWithResource(_request.Resource) == true)
            HideAll();
    }

    private void GoToBank()
    {
        var page = BankVisualUtils.BankWindowPageForResourceType(_request.Resource);
        // This window lies on top itself, so it is left out of the search for what is below.
        var below = WindowManager.instance.TopOpenedWindow(exceptWindow: NAME);
        // With the bank right below, or under a summon's reward, a change of tab is enough. That
        // reward is hidden first, as it would cover the tab. OnHided stays in the request and runs
        // when this window hides.
        if (BankWindow.IsInstantiatedAndShown() && below is BankWindow or SummonRewardWindow)
        {
            if (below is SummonRewardWindow)
                WindowManager.HideWindow(SummonRewardWindow.NAME);
            BankWindow.instance.TrySetBankWindowTab(page);
        }
        else
        {
            // Here the bank is opened anew and receives the callback. The copy without OnHided
            // keeps Hide from running it too early, and a second time.
            var first = _request.Outer ?? _request;
            _request = first with { OnHided = null };
            WindowSwitcher.GoToBank(page, first.OnHided);
        }
        HideAll();
    }

    /// <summary>
    /// Changes are made with copies, so a Request kept in Outer or in a local stays as it was.
    /// </summary>
    private sealed record Request(
        ResourceType Resource, ConsumableData? Consumable, int Count, SwitchCondition Condition, Action? OnHided, Action? BuyAction)
    {
        /// <summary>The exchange for which these gems are missing.</summary>
        public Request? Outer { get; init; }

        /// <summary>
        /// Computed at each reading. For an item it is linear: 3 pieces at 20 gems cost 60.
        /// </summary>
        public int GemPrice => Consumable != null ? Count * Consumable.gemCost : UserResourcesUtil.GetGemsForResourceCount(Resource, Count);
    }
}
