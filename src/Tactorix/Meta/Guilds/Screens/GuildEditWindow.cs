/*
 * Runs one form in two modes: without a guild it collects the data for a new one and checks the
 * price, and with a guild it sends only what differs from the current data. ShowGuildEditWindow
 * picks the mode, fills the fields with reactions muted, and then lets CheckButtons decide which
 * buttons appear. From then on, each change of a field or badge leads back to CheckButtons, which
 * compares the form with the guild afresh instead of tracking edits. The input handlers are
 * attached once in OnCreated, before the first filling.
 */
using System.Globalization;
using System.Numerics;
using Tactorix.Config.Currencies;
using Tactorix.Config.GameConstants;
using Tactorix.Config.Texts;
using Tactorix.Economy.Shop;
using Tactorix.Meta.Guilds.Requests;
using Tactorix.Net;
using Tactorix.Player.Wallet;
using Tactorix.Ui.Effects.Texts;
using Tactorix.Ui.Framework.Buttons;
using Tactorix.Ui.Framework.Counters;
using Tactorix.Ui.Framework.Waiting;
using Tactorix.Ui.Framework.Windows;
using Tactorix.Ui.Framework.Windows.Dialogs;

namespace Tactorix.Meta.Guilds.Screens;

/// <summary>Founds a guild, or changes the player's own.</summary>
public sealed partial class GuildEditWindow : WindowScriptCore<GuildEditWindow>
{
    private const int FlyTextDepth = 90;

    private static CachedService<IGuildConstants> guildConstants;

    // From the blueprint.
    private LabelWidget Title_TF = null!, CreatePrice_TF = null!;
    private SceneItem BadgeContainer = null!, CloseButton = null!, BgButton = null!, MinMightCount_BG = null!;
    private SceneItem CreateButtonPaidContainer = null!, CreateButtonFreeContainer = null!;
    private SceneItem GuildSloganContainer = null!, GuildInternalMessageContainer = null!,
        MinMightCountContainer = null!, AutoAccept_CheckBoxContainer = null!;
    private Spinner Spinner = null!;
    private AutoResourceContainer ResourceContainer = null!;
    /// <summary>
    /// GuildNameContainer also holds state: its lock means that the name in the field is already
    /// taken, and both UpdateCreateButton and OnCreateClick read it.
    /// </summary>
    private ChangeStateButton CreateButton = null!, DisbandButton = null!,
        ApplyChangesButton = null!, ChooseBadgeButton = null!, GuildNameContainer = null!;
    private WidgetInput GuildName_Input = null!, GuildSlogan_Input = null!, GuildInternalMessage_Input = null!, MinMightCount_Input = null!;
    private WidgetToggle AutoAccept_CheckBox = null!;
    private Panel AutoAccept_CheckBoxPanel = null!;
    private Vector3 FlyTextScale = new(0.75f, 0.75f, 1);

    /// <summary>
    /// _curBadge is the badge on display and the one that gets sent. lastInputText is the name as
    /// it was when its field was selected, so that leaving it unchanged causes no lookup.
    /// </summary>
    private string _curBadge = "", lastInputText = "";
    /// <summary>
    /// Data of the guild's rank, or of rank 1 without a guild. The price of founding and the
    /// unlocked settings come from here.
    /// </summary>
    private GuildStaticData _curGuildStatic = null!;
    private State state;
    /// <summary>
    /// Mutes more than the flying texts: while it is set, CheckButtons returns at once and
    /// OnCheckBoxChanged doesn't put the box back. It is on while code, not the player, changes the
    /// fields.
    /// </summary>
    private bool disableFlyText;

    private enum State
    {
        Create = 0,
        Edit = 1,
    }

    private static GuildsModule Guilds => GuildsModule.instance;

    /// <param name="onHide">Runs when the window has gone again.</param>
    public void ShowGuildEditWindow(Action? onHide)
    {
        WindowManager.ShowWindow(NAME, hide_other_windows: false, showFade: false, onHide: onHide);
        state = Guilds.InGuild() ? State.Edit : State.Create;
        Localization.Localize(Title_TF, state == State.Edit ? "#guilds_edit_window_title_settings" : "#guilds_edit_window_title_create");
        _curGuildStatic = GuildUtils.FindRank(Guilds.GetGuild()?.rank ?? 1)!;
        // Has to come before CheckButtons, which keeps the create button hidden while the
        // spinner's object is active.
        Spinner.Stop();
        disableFlyText = true;
        if (Guilds.GetGuild() is { } guild)
            ShowEditState(guild);
        else
            ShowCreateState();
        // A lock may be left from a lookup during an earlier showing.
        GuildNameContainer.SetLocked(false);
        AutoAccept_CheckBox.Get<BoxCollider>()!.Enabled = true; // locked, it says why
        if (_curGuildStatic.unlock_auto_accept)
            AutoAccept_CheckBoxPanel.ResetEffects();
        else
            AutoAccept_CheckBoxPanel.ApplyGrayscale(1, Color.White);
        MinMightCountContainer.SetActive(state == State.Edit);
        AutoAccept_CheckBoxContainer.SetActive(state == State.Edit);
        // Must be cleared before the call below, which would otherwise return without setting any
        // button.
        disableFlyText = false;
        CheckButtons();
    }

    protected override void OnStarted()
    {
        ButtonEventListener.AddFunctionToButton(CloseButton, CloseButtonClick);
        ButtonEventListener.AddFunctionToButton(BgButton, CloseButtonClick);
        ButtonEventListener.AddFunctionToButton(CreateButton, OnCreateClick);
        ButtonEventListener.AddFunctionToButton(DisbandButton, () => Guilds.TryDisband(null));
        ButtonEventListener.AddFunctionToButton(ChooseBadgeButton, OnChooseBadgeButtonClick);
        ButtonEventListener.AddFunctionToButton(ApplyChangesButton, OnApplyChangesButtonClick);
        ButtonEventListener.AddFunctionToButton(MinMightCount_BG, OnMinMightClick);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        // Handlers are added with +=, so this belongs in OnCreated; in ShowGuildEditWindow they
        // would pile up with each showing.
        InitInputFields();
        AutoAccept_CheckBox.OnChange += OnCheckBoxChanged;
    }

    private static void CloseButtonClick() => WindowManager.HideWindow(NAME);

    private static string Text(int number) => number.ToString(CultureInfo.InvariantCulture);

    private void ShowEditState(GuildData guild)
    {
        SetBadge(guild.icon);
        GuildName_Input.Value = guild.name;
        GuildSlogan_Input.Value = guild.slogan;
        GuildInternalMessage_Input.Value = guild.internalMessage;
        // No minimum is shown as an empty field with its placeholder. GetEditParams reads the
        // empty text back as 0, so an untouched field doesn't count as a change.
        MinMightCount_Input.Value = guild.min_might == 0 ? "" : Text(guild.min_might);
        AutoAccept_CheckBox.Value = guild.auto_accept_requests;
        ResourceContainer.Owner.SetActive(false);
    }

    private void ShowCreateState()
    {
        SetBadge(GuildBadgesLoader.GetRandomBadgename);
        GuildName_Input.Value = GuildSlogan_Input.Value = GuildInternalMessage_Input.Value = MinMightCount_Input.Value = "";
        AutoAccept_CheckBox.Value = true;
        var (resource, price) = (_curGuildStatic.upgrade_resource, _curGuildStatic.upgrade_value);
        // A price below 1 means founding is free: the free face of the button shows, and the price
        // and the resource counter aren't needed.
        CreateButtonFreeContainer.SetActive(price < 1);
        CreateButtonPaidContainer.SetActive(price >= 1);
        ResourceContainer.Owner.SetActive(price >= 1);
        if (price < 1)
            return;
        CreatePrice_TF.Text = Localization.Localize("#guild_edit_window_price")
            .Replace("%val%", Text(price))
            .Replace("%icon%", UserResourcesUtil.GetResourceTextSprite(resource));
        ResourceContainer.Init(resource);
        ResourceContainer.UpdateForced(0, animate: false, useEffect: false);
    }

    private void SetBadge(string badgeName)
    {
        // The container already holds this badge, so there is no need to build it again.
        if (badgeName == _curBadge)
            return;
        _curBadge = badgeName;
        GuildBadgesLoader.ShowBadge(badgeName, BadgeContainer);
        CheckButtons();
    }

    private void CheckButtons()
    {
        if (disableFlyText)
            return; // the fields are being filled
        // A guild's owner sees either the disband or the apply button, never both: the first edit
        // swaps them, and undoing it swaps them back.
        var canApply = state == State.Edit && GetEditParams().HasValues();
        CreateButton.Owner.SetActive(state == State.Create && !Spinner.Owner.ActiveSelf);
        DisbandButton.Owner.SetActive(state == State.Edit && !canApply);
        ApplyChangesButton.Owner.SetActive(canApply);
        UpdateCreateButton(wait: false);
    }

    private void UpdateCreateButton(bool wait)
    {
        // Locked means that the name can't be used. The chosen look is separate and means that the
        // player can't afford the price; such a button isn't locked, and a tap on it leads to the
        // window for missing resources.
        CreateButton.SetLocked(wait || !IsRightNameInput(GuildName_Input.Value) || GuildNameContainer.lockedState);
        if (!CreateButton.lockedState)
            CreateButton.SetChosen(
                !UserResourceModule.instance.IsEnoughResource(_curGuildStatic.upgrade_resource, _curGuildStatic.upgrade_value));
    }

    /// <summary>The fields that the player has changed.</summary>
    private EditGuilParams GetEditParams()
    {
        // Null stands for an unchanged field, so a new guild, or no guild, gives parameters
        // without values.
        if (state == State.Create || Guilds.GetGuild() is not { } guild)
            return new();
        // When parsing fails, might is 0. Clearing a field that held 500 therefore gives 0, which
        // differs from 500 and is sent as the new minimum.
        _ = int.TryParse(MinMightCount_Input.Value, NumberStyles.None, CultureInfo.InvariantCulture, out var might);
        return new()
        {
            name = IsRightNameInput(GuildName_Input.Value) ? Changed(GuildName_Input.Value, guild.name) : null,
            slogan = Changed(GuildSlogan_Input.Value, guild.slogan),
            internal_message = Changed(GuildInternalMessage_Input.Value, guild.internalMessage),
            icon = Changed(_curBadge, guild.icon),
            auto_accept_requests = AutoAccept_CheckBox.Value == guild.auto_accept_requests ? null : AutoAccept_CheckBox.Value,
            min_might = might == guild.min_might ? null : might,
        };

        static string? Changed(string now, string before) => now == before ? null : now;
    }

    private void OnCreateClick()
    {
        // Repeats the test behind the lock, so that a tap on a locked button explains itself. A
        // taken name is reported first; otherwise the player is asked to enter one.
        if (!IsRightNameInput(GuildName_Input.Value) || GuildNameContainer.lockedState)
        {
            var key = GuildNameContainer.lockedState ? "#guild_edit_fly_text_guild_exists" : "#guild_edit_fly_text_enter_guild_name";
            TryShowFlyText(CreateButton.Owner, 0, Localization.Localize(key));
            return;
        }
        var (resource, price, held) = (
            _curGuildStatic.upgrade_resource, _curGuildStatic.upgrade_value,
            UserResourceModule.instance.GetResourceCount(_curGuildStatic.upgrade_resource));
        // Holding exactly the price is enough. With a price of 100 and 30 held, the other window
        // is told that 70 are missing, and its callback refreshes the button afterwards.
        if (held >= price)
            CreateGuild();
        else
            (WindowManager.instance.FindWindow("NotEnoughWindow") as INotEnoughWindow)?.ShowNotEnoughWindow(
                resource, price - held, () => UpdateCreateButton(wait: false));
    }

    private void CreateGuild()
    {
        // The running spinner also keeps CheckButtons from bringing the button back while the
        // request is under way, so it can't be sent twice by another tap. A slogan or message that
        // breaks the rules is sent as empty text and doesn't stop the founding.
        Spinner.StartAnim();
        CreateButton.Owner.SetActive(false);
        Guilds.CreateGuild(
            new()
            {
                name = GuildName_Input.Value,
                icon = _curBadge,
                slogan = GuildUtils.RightGuildSlogan(GuildSlogan_Input.Value, slogan: true) ? GuildSlogan_Input.Value : "",
                internal_message = GuildUtils.RightGuildSlogan(GuildInternalMessage_Input.Value, slogan: false)
                    ? GuildInternalMessage_Input.Value
                    : "",
                auto_accept_requests = AutoAccept_CheckBox.Value,
            },
            OnGuildCreated);
    }

    private void OnGuildCreated(GuildData? guild, GuildMemberData? playerInfo, MvlError error)
    {
        if (this == null)
            return;
        // The spinner stops first, so that CheckButtons can show the create button again. After an
        // error the window stays open with its fields as they were, and the player can try once
        // more.
        Spinner.Stop();
        CheckButtons();
        if (error.noError)
        {
            CloseButtonClick();
            return;
        }
        GuildUtils.HandleLog("On Guild Created error: " + error);
        // Doesn't replace a message that is already on the screen. Errors other than the two below
        // are only logged.
        if (InfoWindow.IsInstantiatedAndShown())
            return;
        if (error.errorType == ErrorType.PlayerAlreadyInGuild)
            InfoWindow.ShowWindow(InfoWindow.Situation.you_are_already_in_guild);
        else if (error.errorType == ErrorType.GuildNameNotUnique)
            InfoWindow.ShowWindow(InfoWindow.Situation.guild_name_exists);
    }

    private void OnApplyChangesButtonClick()
    {
        // Compared again at the moment of the tap, since the guild's data may have changed after
        // the button appeared. The window closes without waiting for the answer.
        var edit = GetEditParams();
        if (edit.HasValues())
            Guilds.EditGuild(edit, null);
        CloseButtonClick();
    }

    private void OnChooseBadgeButtonClick()
    {
        // The counter is hidden while the badge window is open and then gets back the state it
        // had, so it stays hidden when editing or when founding is free.
        var hadCounter = ResourceContainer.Owner.ActiveSelf;
        ResourceContainer.Owner.SetActive(false);
        GuildIconChangeWindow.ShowGuildIconChangeWindow(_curBadge, SetBadge, () => ResourceContainer.Owner.SetActive(hadCounter));
    }

    private void TryShowFlyText(SceneItem place, float x, string text)
    {
        // Silent while the fields are being filled, when a name that is already at its limit could
        // otherwise set off a message.
        if (!disableFlyText)
            FlyText.MakeFlyingText(
                place.Transform, new(x, GuildUtils.SHIFT_FLY_TEXT_Y, -5), text, FlyTextScale, customDepthModifier: FlyTextDepth);
    }
}
