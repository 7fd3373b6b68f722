/*
 * Draws one row of a guild's list, either a person with name, role, power, flag and portrait or a
 * free place with a short text. Init stores the entry and UpdateVisual switches between the two
 * containers, leaving the details of a person to Describe. For the player's own row the name,
 * country and avatar come from NameModule instead of the entry. A click on the row's button opens
 * the shared GuildMemberHint with this entry and the row's update callback.
 */
using System.Globalization;
using System.Numerics;
using Tactorix.Config.Texts;
using Tactorix.Player.Identity;
using Tactorix.Ui.Framework.Atlases;
using Tactorix.Ui.Framework.Buttons;
using Tactorix.Ui.Framework.Lists;
using Tactorix.Ui.Framework.Portraits;

namespace Tactorix.Meta.Guilds.Screens;

/// <summary>Somebody in a guild's list, or a free place.</summary>
public sealed class GuildMemberItem : SliderElementCore<GuildPlayerData>
{
    // From the blueprint.
    private SpriteWidget PlayerIcon = null!, PlayerCountry = null!, MyBgSprite = null!;
    private LabelWidget Name_TF = null!, GM_TF = null!, MaxArmypower_TF = null!, NoDataDescr = null!;
    private ChangeStateButton ShowHintButton = null!;
    private SceneItem DataContainer = null!, EmptyContainer = null!;
    private Color DefaultColor, MyColor;
    private float NameOffset = 6.7f;
    private Vector3 LocalHintOffset;

    private GuildPlayerData? Data;
    /// <summary>
    /// The name's place in the layout, read before Describe first moves it.
    /// </summary>
    private Vector3? initialNamePos;

    public override void Init(GuildPlayerData data)
    {
        Data = data;
        UpdateVisual(initial: true);
    }

    public override GuildPlayerData? GetData() => Data;

    public override void UpdateVisual(bool initial)
    {
        if (Data is not { } data)
            return;
        var isEmpty = data.type == GuildPlayerType.Empty;
        DataContainer.SetActive(!isEmpty);
        EmptyContainer.SetActive(isEmpty);
        // A free place has no actions, so its menu cannot be opened.
        ShowHintButton.SetEnabled(!isEmpty);
        if (isEmpty)
            Localization.Localize(NoDataDescr, GuildsModule.instance.IsMyGuild(data.GuildId)
                ? "#member_item_no_members_yet"
                : "#member_item_no_members_yet_another_guild");
        else
            Describe(data);
    }

    protected override void OnStarted() => ButtonEventListener.AddFunctionToButton(ShowHintButton, OnShowHintButtonClick);

    private void Describe(GuildPlayerData data)
    {
        // Each offset starts from the recorded place, so redrawing does not add up: with an offset
        // of 6.7 a manager's name is always 6.7 above it, and a row that stops being a manager's
        // returns to it.
        var namePos = initialNamePos ??= Name_TF.Transform.LocalPosition;
        var (isMe, names, isManager) = (data.IsMe, NameModule.instance, GuildMemberRoleUtils.GuildManager(data.Role));
        Localization.Localize(Name_TF, isMe ? names.PlayerName : data.PlayerPlayerName);
        Name_TF.Color = isMe ? MyColor : DefaultColor;
        Name_TF.Transform.LocalPosition = namePos + new Vector3(0, isManager ? NameOffset : 0, 0);
        MyBgSprite.Owner.SetActive(isMe);
        // Any role but master gets the officer's text, but the label is shown only for managers,
        // as the next line decides.
        Localization.Localize(GM_TF, data.Role == GuildMemberRole.Master ? "#guild_member_item_leader" : "#guild_member_item_officer");
        GM_TF.Owner.SetActive(isManager);
        MaxArmypower_TF.Text = data.MaxArmypower.ToString(CultureInfo.InvariantCulture);
        // Without the flag service or a matching sprite the name becomes empty.
        PlayerCountry.SpriteName = Flag.instance.Live()?.GetFlagSprite(isMe ? names.Country : data.PlayerCountry) ?? "";
        MonsterPortraitsLoaderWDGT.Instance.Live()?.GetPortrait(isMe ? names.Avatar : data.Avatar)?.ApplyToSprite(PlayerIcon);
    }

    private void OnShowHintButtonClick()
    {
        // The offset is added to a world position without scaling, so it counts in world units.
        // The menu adds its own offset to the result.
        if (Data != null)
            GuildMemberHint.Show(Data, Transform.Position + LocalHintOffset, OnUpdate);
    }
}
