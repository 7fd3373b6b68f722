/*
 * Fills a panel with one guild's name, slogan, stats, badge, buttons and member list, in one
 * layout for the player's own guild and another for a foreign one. InitGuildInfo is the centre: it
 * stores the guild in Guild, and the private update methods then read that property. Guild events,
 * the upgrade window's callback and role changes come back to it with update set, which leaves the
 * scroll position alone. Members take a separate path through ReloadMembers or UpdateMembers into
 * InitMembers, so a guild must be set before they are asked for.
 */
using System.Globalization;
using System.Numerics;
using Tactorix.Config.Texts;
using Tactorix.Ui.Effects.Cycles;
using Tactorix.Ui.Effects.Texts;
using Tactorix.Ui.Framework;
using Tactorix.Ui.Framework.Buttons;
using Tactorix.Ui.Framework.Labels;
using Tactorix.Ui.Tooltips.Openers;

namespace Tactorix.Meta.Guilds.Screens;

/// <summary>A guild with its people, as its members or as others see it.</summary>
public sealed class GuildWindowTab : SceneNodeExt
{
    private const int FlyTextDepth = 90, PlaceShownInFull = 10000, Thousand = 1000;

    // From the blueprint.
    private SceneItem LoadContainer = null!, BadgeContainer = null!, StatsContainer = null!;
    private GuildMembersSlider MembersSlider = null!;
    private ILabelElement GuildName_TF = null!;
    private LabelWidget Slogan_TF = null!, Rank_Label = null!, GuildId_TF = null!,
        RankProgressLabel = null!, Members_TF = null!, Place_TF = null!, Influence_TF = null!;
    private SpriteWidget RankProgressBar = null!, UpgradeArrow = null!;
    private CycleTweenElement Blink = null!;
    private CustomHint Members_Hint = null!, Place_Hint = null!, Influence_Hint = null!;
    private ChangeStateButton EditButton = null!, RatingButton = null!, UpgradeGuild = null!, JoinGuild = null!, CopyMessageButton = null!;
    /// <summary>
    /// Only x and y are given here; UpdateVisualPositions sets z to 0 for a foreign guild.
    /// </summary>
    private Vector2 StatsPosNotMyGuild = new(10.5f, 119.3f), BadgePosNotMyGuild = new(3.7f, 81.3f);
    private float BadgeMult = 1.2f;

    /// <summary>
    /// Icon of the badge that was loaded last, null until the first one.
    /// </summary>
    private string? _curBadge;
    /// <summary>
    /// Null until the blueprint's layout has been captured; it serves as the flag for the badge
    /// fields below as well.
    /// </summary>
    private Vector3? initialStatsPos;
    private Vector3 initialBadgePos, initialBadgeScale;

    /// <summary>The one that is shown.</summary>
    public GuildData Guild { get; private set; } = new();

    private static GuildsModule Guilds => GuildsModule.instance;

    /// <param name="update">False scrolls the list back to its start.</param>
    public void InitGuildInfo(GuildData guild, bool update)
    {
        // This must come first, because UpdateStatsInfo, UpdateGuildBadge and UpdateButtons take
        // their data from the property and not from the parameter.
        Guild = guild;
        GuildName_TF.text = guild.name;
        var mine = Guilds.IsMyGuild(guild);
        // The own guild shows its internal message, or a localized notice when that is empty; a
        // foreign guild shows its public slogan.
        Slogan_TF.Text = !mine ? guild.VisualSlogan
            : guild.internalMessage.Length > 0 ? guild.internalMessage
            : Localization.Localize("#guild_window_have_no_internal_message");
        Rank_Label.Text = Filled("#guild_window_rank_text", guild.rank);
        GuildId_TF.Text = Localization.Localize("#guild_window_guild_id").Replace("%val%", guild.id);
        UpdateStatsInfo(mine);
        UpdateGuildBadge();
        UpdateButtons(mine);
        UpdateProgressBar(guild, mine);
        if (!update)
            MembersSlider.GoToStart();
        UpdateVisualPositions(mine);
    }

    /// <summary>Shows those who are known at once, and everybody when the server has answered.</summary>
    public void ReloadMembers()
    {
        // The id is remembered because the answer comes later: if the tab has moved on to another
        // guild by then, Show drops the list instead of putting the wrong members under the new
        // name.
        var shown = Guild.id;
        if (Guilds.IsMyGuild(Guild))
            InitMembers(Guilds.GetMyGuildMembers(update: true, (_, _, _, _) => Show(Guilds.GetMyGuildMembers(update: false, null))));
        else
            InitMembers(GuildsModule.GetGuildMembers(Guild.id, (members, _, _) => Show(members)));

        void Show(List<GuildPlayerData>? members)
        {
            if (this != null && Guild.id == shown)
                InitMembers(members);
        }
    }

    public void SetLoadingActive(bool isActive) => LoadContainer.SetActive(isActive);

    public void SetGuildNameActiveState(bool isActive) => GuildName_TF.Owner.SetActive(isActive);

    /// <summary>
    /// Asks only for the right to edit, without the own-guild test of UpdateButtons, so it suits a
    /// tab that shows the player's own guild.
    /// </summary>
    public void UpdateEditButton() => EditButton.Owner.SetActive(Guilds.CanEditGuild());

    /// <summary>Follows the player's guild, until <see cref="RemoveEvents"/>.</summary>
    public void AddEvents()
    {
        // Removing first makes repeated calls harmless: without it a second call would subscribe
        // twice and redraw the tab twice per event. Removing a handler that is not there does
        // nothing.
        RemoveEvents();
        Guilds.OnGuildChangedEvent += OnGuildChanged;
        Guilds.OnGuildEnteredEvent += OnGuildChanged;
        Guilds.OnGuildPlayerRoleChangedEvent += OnGuildMemberRoleChanged;
    }

    public void RemoveEvents()
    {
        Guilds.OnGuildChangedEvent -= OnGuildChanged;
        Guilds.OnGuildEnteredEvent -= OnGuildChanged;
        Guilds.OnGuildPlayerRoleChangedEvent -= OnGuildMemberRoleChanged;
    }

    protected override void OnStarted()
    {
        // The slider gets its refresh callback here; UpdateMembers then reads the list for
        // whatever guild is shown at that moment.
        MembersSlider.OnUpdate = UpdateMembers;
        ButtonEventListener.AddFunctionToButton(EditButton, () => GuildEditWindow.instance.ShowGuildEditWindow(null));
        ButtonEventListener.AddFunctionToButton(JoinGuild, OnJoinGuildClick);
        ButtonEventListener.AddFunctionToButton(RatingButton, () => { });
        ButtonEventListener.AddFunctionToButton(UpgradeGuild, () => GuildUpgradeWindow.ShowGuildUpgradeWindow(UpdateWindow));
        ButtonEventListener.AddFunctionToButton(CopyMessageButton, CopyMessageButtonClick);
    }

    protected override void OnDestroyed()
    {
        // The events belong to the shared module, which would otherwise keep calling a destroyed
        // tab.
        RemoveEvents();
        base.OnDestroyed();
    }

    private static string Filled(string key, int value) =>
        Localization.Localize(key).Replace("%val%", value.ToString(CultureInfo.InvariantCulture));

    /// <summary>
    /// Integer division cuts off the rest and does not round: 9999 stays "9999", 10000 becomes
    /// "10k" and 10999 is "10k" too.
    /// </summary>
    private static string ConvertValueToString(int value) =>
        value < PlaceShownInFull
            ? value.ToString(CultureInfo.InvariantCulture)
            : (value / Thousand).ToString(CultureInfo.InvariantCulture) + "k";

    private void OnGuildChanged(GuildData? guild)
    {
        // Accepts news of the guild on display. While the player's own guild is shown, any
        // non-null guild is accepted, even under a different id.
        if (guild != null && (Guild.id == guild.id || Guilds.IsMyGuild(Guild)))
            InitGuildInfo(guild, update: true);
    }

    /// <summary>
    /// The member is not looked at; the redraw asks CanEditGuild again, which is what can change
    /// the edit and upgrade buttons.
    /// </summary>
    private void OnGuildMemberRoleChanged(GuildMemberData member) => InitGuildInfo(Guild, update: true);

    private void UpdateWindow()
    {
        if (Guilds.GetGuild() is { } guild)
            InitGuildInfo(guild, update: true);
    }

    private void UpdateStatsInfo(bool mine)
    {
        var owner = mine ? "#my_guild_window_" : "#guild_window_";
        // A negative place means unranked and gets a text; zero and above are shown as numbers.
        Place_TF.Text = Guild.place < 0 ? Localization.Localize("#rankings_no_place") : ConvertValueToString(Guild.place);
        Members_TF.Text = Localization.Localize("#guild_members_text")
            .Replace("%cur%", Guild.current_members.ToString(CultureInfo.InvariantCulture))
            .Replace("%max%", Guild.MaxMembers.ToString(CultureInfo.InvariantCulture));
        Influence_TF.Text = Guild.influence.ToString(CultureInfo.InvariantCulture);
        Explain(Place_Hint, "place");
        Explain(Members_Hint, "members");
        Explain(Influence_Hint, "influence");

        void Explain(CustomHint hint, string what)
        {
            // The prefix picks separate hint texts for the own and a foreign guild, for example
            // "#my_guild_window_place_hint_title" against "#guild_window_place_hint_title".
            hint.TitleLocalizationKey = $"{owner}{what}_hint_title";
            hint.DescriptionLocalizationKey = Filled($"{owner}{what}_hint_descr", Guild.place); // a text that is no key is shown as it is
        }
    }

    private void UpdateGuildBadge()
    {
        // Skips the loader when the icon is unchanged, since this runs on every redraw. An empty
        // icon is not skipped and goes to the loader each time.
        if (_curBadge == Guild.icon && _curBadge.Length > 0)
            return;
        _curBadge = Guild.icon;
        GuildBadgesLoader.ShowBadge(_curBadge, BadgeContainer);
    }

    private void UpdateButtons(bool mine)
    {
        EditButton.Owner.SetActive(mine && Guilds.CanEditGuild());
        RatingButton.Owner.SetActive(mine);
        // Joining is offered only to a player without a guild who has no request pending here.
        JoinGuild.Owner.SetActive(!mine && !Guilds.InGuild() && !Guild.HasRequest);
        UpgradeGuild.Owner.SetActive(mine);
        // Locked when there is no higher rank, when influence is below the next rank's threshold,
        // or when the player may not edit the guild.
        UpgradeGuild.SetLocked(
            GuildUtils.FindRank(Guild.rank + 1) is not { } next || Guild.influence < next.upgrade_value || !Guilds.CanEditGuild());
    }

    private void UpdateProgressBar(GuildData guild, bool mine)
    {
        var next = GuildUtils.FindRank(guild.rank + 1);
        // The cast keeps the division from being done in integers: 150 of 200 gives 0.75, and 250
        // of 200 is capped at 1. At the highest rank there is no next one and the bar is full.
        var fill = next == null ? 1 : MathF.Min((float)guild.influence / next.upgrade_value, 1);
        // A full bar alone is not enough, because the highest rank fills it as well; the arrow and
        // the blinking need a next rank and the player's own guild.
        var canRise = next != null && fill >= 1 && mine;
        UpgradeArrow.Owner.SetActive(canRise);
        Blink.Owner.SetActive(canRise);
        RankProgressBar.FillAmount = fill;
        RankProgressLabel.Text = GuildUtils.GetRankRankProgressDescr(guild, next);
    }

    /// <summary>Others see a larger badge, and no message to members.</summary>
    private void UpdateVisualPositions(bool mine)
    {
        var (stats, badge) = (StatsContainer.Transform, BadgeContainer.Transform);
        // Captured once, before the first move. Reading the transforms on each call would take
        // moved values for the originals, and the badge would grow from 1.2 to 1.44 times its size
        // on a second foreign guild.
        if (initialStatsPos == null)
        {
            initialStatsPos = stats.LocalPosition;
            initialBadgePos = badge.LocalPosition;
            initialBadgeScale = badge.LocalScale;
        }
        stats.LocalPosition = mine ? initialStatsPos.Value : new(StatsPosNotMyGuild, 0);
        badge.LocalPosition = mine ? initialBadgePos : new(BadgePosNotMyGuild, 0);
        badge.LocalScale = mine ? initialBadgeScale : initialBadgeScale * new Vector3(BadgeMult, BadgeMult, 1);
    }

    private void UpdateMembers() =>
        InitMembers(Guilds.IsMyGuild(Guild) ? Guilds.GetMyGuildMembers(update: false, null) : GuildsModule.GetGuildMembers(Guild.id, null));

    /// <summary>Beside a lonely master a free place shows that there could be others.</summary>
    private void InitMembers(List<GuildPlayerData>? members)
    {
        // Null becomes an empty list, so the slider is still cleared of the previous guild's
        // members. The free place is added for exactly one member, not for none or for two.
        members ??= [];
        if (members.Count(member => member.type == GuildPlayerType.Member) == 1)
            members.Add(new(GuildPlayerType.Empty, GuildMemberRole.None, Guild.id));
        MembersSlider.Init(members);
    }

    private void OnJoinGuildClick()
    {
        // Hidden before the request goes out, so a second tap cannot send another. After success
        // it stays hidden; after an error UpdateButtons decides afresh whether to show it.
        JoinGuild.Owner.SetActive(false);
        Guilds.SendRequest(Guild.id, (_, _, _, error) =>
        {
            if (error.noError)
                return;
            GuildUtils.HandleGuildError(error);
            if (this != null)
                UpdateButtons(Guilds.IsMyGuild(Guild));
        });
    }

    private void CopyMessageButtonClick()
    {
        // What is copied is the guild's id, not its message; the notice therefore rises from the
        // id label.
        Device.Clipboard = Guild.id;
        FlyText.MakeFlyingText(GuildId_TF, Localization.Localize("#guild_id_copied"), customDepthModifier: FlyTextDepth);
    }
}
