/*
 * Holds what the client knows about one entry of a guild's list and decides which actions a viewer
 * is offered for it. Server data comes in through the constructor or Update and goes out again
 * through GetInternalData; one entry is brought up to date from another by the same route. Id and
 * type stay fixed after construction and Update refuses data that differs in them, so a request
 * that becomes a member needs a new object. The Show methods take the viewer's role, and the
 * subclasses narrow them to what makes sense for their kind of entry.
 */
using Tactorix.Battle.Data.Warlords;
using Tactorix.Config.Texts;
using Tactorix.Meta.Guilds.Requests;
using Tactorix.Player.Identity;
using Tactorix.Player.SaveBits;
using static Tactorix.Meta.Guilds.GuildMemberRoleUtils;

namespace Tactorix.Meta.Guilds;

/// <summary>
/// Somebody in a guild's list. The same object stays with the module and the screens, and is brought up to date in place.
/// </summary>
public class GuildPlayerData : IComparable<GuildPlayerData>
{
    public GuildPlayerData(GuildPlayerDataInternal data)
    {
        // Id and type must be set before Update, which compares the data with them and throws on a
        // difference. Update is virtual, so a subclass's override already runs during this call.
        Id = data.id;
        type = GuildPlayerTypeUtils.ParseType(data.type);
        Update(data);
    }

    /// <summary>A placeholder for a free place.</summary>
    public GuildPlayerData(GuildPlayerType type, GuildMemberRole role, string guildId) =>
        (this.type, Role, GuildId) = (type, role, guildId);

    /// <summary>Of the entry: the membership, the request or the suggestion.</summary>
    public string Id { get; } = "";

    /// <summary>
    /// Empty can come only from the placeholder constructor, because ParseType throws on any word
    /// but the four that it lists.
    /// </summary>
    public GuildPlayerType type { get; }
    /// <summary>
    /// Can be set from outside so that a change shows before the server confirms it; the next
    /// Update overwrites it with the server's role.
    /// </summary>
    public GuildMemberRole Role { get; set; }
    public string ProfileId { get; private set; } = "";

    /// <summary>The public code, by which the player is invited.</summary>
    public string Redeem { get; private set; } = "";
    public string GuildId { get; private set; } = "";
    public int Fame { get; private set; }
    public int MaxArmypower { get; private set; }
    public DateTime LastVisit { get; private set; }
    public DateTime CreatedOn { get; private set; }
    public NameBit? NameBit { get; private set; }

    public bool IsMe => ProfileId == NameModule.MyProfileId;
    public bool HasNameBit => NameBit != null;
    public string PlayerPlayerName => NameBit?.playerName ?? "";
    public string PlayerCountry => NameBit?.country ?? "";
    public string AvatarId => NameBit?.currentAvatar ?? "";

    /// <summary>The portrait's name.</summary>
    public string Avatar => WarlordsDataHelper.GetWarlordById(AvatarId).TryGetPortraitImage();

    public static int SortFunction(GuildPlayerData a, GuildPlayerData b) => a.CompareTo(b);

    /// <exception cref="ArgumentException">The data has another id or type.</exception>
    public virtual void Update(GuildPlayerDataInternal data)
    {
        // Both checks come before the first assignment, so data for another entry leaves this one
        // as it was.
        if (data.id != Id)
            throw new ArgumentException($"GuildPlayerData. Cant Update {this}.wrong id: {data.id}");
        if (GuildPlayerTypeUtils.ParseType(data.type) != type)
            throw new ArgumentException($"GuildPlayerData. Cant Update {this}.wrong type: {data.type}");
        Role = ParseRole(data.role);
        ProfileId = data.profile_id;
        Redeem = data.redeem;
        GuildId = data.guild_id;
        Fame = data.fame;
        MaxArmypower = data.max_armypower;
        LastVisit = data.last_visit;
        CreatedOn = data.created_on;
        NameBit = data.NameBit;
    }

    /// <summary>
    /// Both calls are virtual: a member's override puts joined_on into the data and the override of
    /// Update reads it back. The checks on id and type apply here too, so callers compare the types
    /// first.
    /// </summary>
    public void Update(GuildPlayerData other) => Update(other.GetInternalData());

    /// <summary>
    /// Builds a new object on each call and turns the enums back into the server's words. A
    /// subclass with further fields must add them here and in Update, or they are lost when one
    /// entry is copied into another.
    /// </summary>
    public virtual GuildPlayerDataInternal GetInternalData() => new()
    {
        id = Id, type = GuildPlayerTypeUtils.ParseType(type), role = ParseRole(Role), profile_id = ProfileId, redeem = Redeem,
        guild_id = GuildId, fame = Fame, max_armypower = MaxArmypower, last_visit = LastVisit, created_on = CreatedOn, NameBit = NameBit,
    };

    /// <summary>Updates the local player's name and avatar.</summary>
    public void UpdateMyVisualData(string playerName, string avatarId)
    {
        // Does nothing for another player or while the entry has no NameBit. The name and avatar
        // properties read from NameBit, so they show the change without waiting for a response.
        if (IsMe && NameBit is { } names)
        {
            names.playerName = playerName;
            names.currentAvatar = avatarId;
        }
    }

    // Whether a member with this role may see the entry, and what that member may do with it.

    public virtual bool ShowSelf(GuildMemberRole playerRole) => throw new NotImplementedException();

    public virtual bool ShowInvite(GuildMemberRole playerRole) => GuildManager(playerRole);

    public virtual bool ShowBlackList(GuildMemberRole playerRole) => GuildManager(playerRole);

    public virtual bool ShowAccept(GuildMemberRole playerRole) => GuildManager(playerRole);

    public virtual bool ShowDecline(GuildMemberRole playerRole) => GuildManager(playerRole);

    public virtual bool ShowExpel(GuildMemberRole playerRole) => GuildManager(playerRole);

    public virtual bool ShowPromote(GuildMemberRole playerRole) => playerRole == GuildMemberRole.Master;

    public virtual bool ShowDemote(GuildMemberRole playerRole) => playerRole == GuildMemberRole.Master;

    public virtual bool ShowLeave(GuildMemberRole playerRole) => playerRole is GuildMemberRole.Officer or GuildMemberRole.Member;

    /// <summary>
    /// Looks at two roles: the viewer must be the master and this entry an officer. A master
    /// looking at a plain member gets false.
    /// </summary>
    public virtual bool ShowSetGM(GuildMemberRole playerRole) => playerRole == GuildMemberRole.Master && Role == GuildMemberRole.Officer;

    public virtual string GetRoleText() => throw new NotImplementedException();

    /// <summary>Members first, then by role and by might.</summary>
    public virtual int CompareTo(GuildPlayerData? other)
    {
        if (other == null)
            return 1;
        // Follows the numbers of the enum: Member 0, Empty 1, Request 2, so free places come right
        // after the members. Renumbering GuildPlayerType would reorder the lists.
        var order = type.CompareTo(other.type);
        if (order == 0)
            order = Role.CompareTo(other.Role);
        // The operands are swapped to put the mightier first: for 500 against 300,
        // 300.CompareTo(500) is negative, so the entry with 500 comes earlier.
        if (order == 0)
            order = other.MaxArmypower.CompareTo(MaxArmypower);
        // The id settles ties, so that equal players don't change places between sorts. Two
        // placeholders both have an empty id and compare as equal.
        return order != 0 ? order : string.CompareOrdinal(Id, other.Id);
    }

    public override string ToString() => $"Id: {Id}, type: {type}, role: {Role}";
}

public sealed class GuildMemberData(GuildPlayerDataInternal data) : GuildPlayerData(data)
{
    /// <summary>
    /// Initializers run before the base constructor, which then sets the same value again through
    /// the overridden Update.
    /// </summary>
    public DateTime JoinedOn { get; private set; } = data.joined_on;

    /// <summary>
    /// Changes just this object. The officer count and the server request are handled by
    /// GuildsModule, which uses SetRole.
    /// </summary>
    public void Promote() => Role = GuildMemberRole.Officer;

    public void Demote() => Role = GuildMemberRole.Member;

    public void SetMaster() => Role = GuildMemberRole.Master;

    public void GiveMaster() => Role = GuildMemberRole.Member;

    public void SetRole(GuildMemberRole role) => Role = role;

    public override void Update(GuildPlayerDataInternal data)
    {
        // Goes first, because it throws on a wrong id or type and JoinedOn must not change then.
        base.Update(data);
        JoinedOn = data.joined_on;
    }

    public override GuildPlayerDataInternal GetInternalData() => base.GetInternalData() with { joined_on = JoinedOn };

    public override bool ShowSelf(GuildMemberRole playerRole) => true;

    public override bool ShowInvite(GuildMemberRole playerRole) => false;

    public override bool ShowBlackList(GuildMemberRole playerRole) => false;

    public override bool ShowAccept(GuildMemberRole playerRole) => false;

    public override bool ShowDecline(GuildMemberRole playerRole) => false;

    /// <summary>
    /// The viewer's role comes first, the entry's second. GuildsModule.ExpelMember makes the same
    /// test and throws if it fails, so a looser rule here would offer an action that ends in an
    /// exception.
    /// </summary>
    public override bool ShowExpel(GuildMemberRole playerRole) => CanExpel(playerRole, Role);

    public override bool ShowPromote(GuildMemberRole playerRole) => CanPromote(playerRole, Role);

    public override bool ShowDemote(GuildMemberRole playerRole) => CanDemote(playerRole, Role);

    /// <summary>
    /// Ignores the viewer's role and uses the entry's own: a player can leave only from their own
    /// entry, and not as master.
    /// </summary>
    public override bool ShowLeave(GuildMemberRole playerRole) => IsMe && Role != GuildMemberRole.Master;

    public override string GetRoleText() => Localization.Localize("#guild_player_role_" + ParseRole(Role));
}

/// <summary>A player who is no member, and whom only the managers see.</summary>
public abstract class GuildCandidateData(GuildPlayerDataInternal data) : GuildPlayerData(data)
{
    public override bool ShowSelf(GuildMemberRole playerRole) => GuildManager(playerRole);

    public override bool ShowExpel(GuildMemberRole playerRole) => false;

    public override bool ShowPromote(GuildMemberRole playerRole) => false;

    public override bool ShowDemote(GuildMemberRole playerRole) => false;

    public override bool ShowLeave(GuildMemberRole playerRole) => false;

    public override bool ShowSetGM(GuildMemberRole playerRole) => false;

    /// <summary>
    /// The key is built from the type, not the role: a request gives "#guild_player_role_request".
    /// A new kind of candidate needs a text under its own key.
    /// </summary>
    public override string GetRoleText() => Localization.Localize("#guild_player_role_" + GuildPlayerTypeUtils.ParseType(type));
}

/// <summary>A player who has requested to join.</summary>
public sealed class GuildRequestData(GuildPlayerDataInternal data) : GuildCandidateData(data)
{
    /// <summary>The member that the requesting player becomes.</summary>
    public GuildMemberData AcceptRequest() =>
        new(GetInternalData() with { type = "member", role = "member", joined_on = DateTimeModule.ServerNow });

    public override bool ShowInvite(GuildMemberRole playerRole) => false;

    public override bool ShowBlackList(GuildMemberRole playerRole) => false;
}

/// <summary>A player whom the server suggests.</summary>
public sealed class GuildRecruitData(GuildPlayerDataInternal data) : GuildCandidateData(data)
{
    /// <summary>
    /// Depends on CanSendInvite instead of the managers' general rule. Accepting and declining are
    /// off below, because a suggested player has not asked for anything.
    /// </summary>
    public override bool ShowInvite(GuildMemberRole playerRole) => CanSendInvite(playerRole);

    public override bool ShowAccept(GuildMemberRole playerRole) => false;

    public override bool ShowDecline(GuildMemberRole playerRole) => false;
}

/// <summary>An invited player. The guild's own list doesn't request them.</summary>
public sealed class GuildInviteData(GuildPlayerDataInternal data) : GuildPlayerData(data);
