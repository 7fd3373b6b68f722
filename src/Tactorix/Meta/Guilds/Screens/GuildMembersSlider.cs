using Tactorix.Config.Texts;
using Tactorix.Ui.Framework.Lists;

namespace Tactorix.Meta.Guilds.Screens;

/// <summary>The members of a guild in sections by role, and the other entries in sections by type.</summary>
public sealed class GuildMembersSlider : SliderCore<GuildMemberItem, GuildPlayerData>
{
    private const string DividerKey = "#members_slider_divider_";

    protected override string ELEMENT_NAME_PREFIX => "";

    protected override int SortFunction(GuildPlayerData d1, GuildPlayerData d2) => d1.CompareTo(d2);

    protected override int ItemSortFunction(Transform item1, Transform item2) => WithDividersBetween(item1, item2);

    /// <summary>Master and officers lead together, below the list's first heading.</summary>
    protected override bool NeedInsertDivider(GuildPlayerData prevItem, GuildPlayerData nextItem) => prevItem.Role != nextItem.Role
        ? (prevItem.Role, nextItem.Role) != (GuildMemberRole.Master, GuildMemberRole.Officer)
        : prevItem.type != nextItem.type;

    protected override string GetFirstDividerDescr(List<GuildPlayerData> itemsData) => Localization.Localize(DividerKey + "leaders");

    protected override void InitDivider(SliderDivider divider, GuildPlayerData newData) => divider.Init(
        Localization.Localize(DividerKey + (newData.Role == GuildMemberRole.None
            ? GuildPlayerTypeUtils.ParseType(newData.type)
            : GuildMemberRoleUtils.ParseRole(newData.Role))));
}
