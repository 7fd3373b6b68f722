using System.Diagnostics.CodeAnalysis;
using System.Text.Json.Serialization;
using Tactorix.Config.Guilds;
using Tactorix.Config.Texts;
using Tactorix.Meta.Guilds.Requests;
using Tactorix.Net.Players;

namespace Tactorix.Meta.Guilds;

/// <summary>A guild, as the game server sends it. In lists it is deserialised directly, so the member names are JSON keys.</summary>
public sealed class GuildData : RankingSubject
{
    private const int UnknownPlace = -1;

    public GuildData()
    {
    }

    public GuildData(GuildDataInner data)
    {
        id = data.id;
        name = data.name;
        icon = data.icon;
        slogan = data.slogan;
        internalMessage = data.internal_message;
        rank = data.rank;
        influence = data.influence;
        current_members = data.current_members;
        current_officers = data.current_officers;
        auto_accept_requests = data.auto_accept_requests;
        min_might = data.min_might;
        invite_id = data.invite_id;
        request_id = data.request_id;
        place = data.place;
        old_place = data.old_place;
        created_on = data.created_on;
        rating_points = data.rating_points;
        in_room_place = rating_gvg_world = UnknownPlace;
    }

    /// <summary>A copy.</summary>
    public GuildData(GuildData other)
    {
        id = other.id;
        name = other.name;
        icon = other.icon;
        slogan = other.slogan;
        internalMessage = other.internalMessage;
        rank = other.rank;
        influence = other.influence;
        current_members = other.current_members;
        current_officers = other.current_officers;
        auto_accept_requests = other.auto_accept_requests;
        min_might = other.min_might;
        invite_id = other.invite_id;
        request_id = other.request_id;
        place = other.place;
        old_place = other.old_place;
        created_on = other.created_on;
        rating_points = other.rating_points;
        in_room_place = rating_gvg_world = UnknownPlace;
    }

    public string id { get; set; } = "";
    public string name { get; set; } = "";

    /// <summary>The badge's name. The server may send null for it and for the next two.</summary>
    [AllowNull]
    public string icon { get; set => field = value ?? ""; } = "";

    [AllowNull]
    public string slogan { get; set => field = value ?? ""; } = "";

    /// <summary>For members.</summary>
    [AllowNull]
    public string internalMessage { get; set => field = value ?? ""; } = "";
    public int rank { get; set; }

    /// <summary>What the next rank is paid with.</summary>
    public int influence { get; set; }
    public bool auto_accept_requests { get; set; }
    public int current_members { get; set; }
    public int current_officers { get; set; }
    public int place { get; set; }
    public int old_place { get; set; }
    public DateTime created_on { get; set; }

    /// <summary>Of the guild's invitation to the player; empty without one.</summary>
    public string? invite_id { get; set; } = "";

    /// <summary>Of the player's request to join; empty without one.</summary>
    public string? request_id { get; set; } = "";

    /// <summary>What a player's army needs to join.</summary>
    public int min_might { get; set; }
    public int rating_points { get; set; }
    public int in_room_place { get; set; }
    public int rating_gvg_world { get; set; }

    public override string? SubjectId => id;

    public override string? SubjectName => name;

    [JsonIgnore]
    public override string Icon => icon;

    public bool HasActions => HasInvite || HasRequest;

    public bool HasInvite => !string.IsNullOrEmpty(invite_id);

    public bool HasRequest => !string.IsNullOrEmpty(request_id);

    public bool AutoAcceptRequests => auto_accept_requests;

    public bool HasPlaces => current_members < MaxMembers;

    /// <summary>0 for a rank that the table doesn't have.</summary>
    public int MaxMembers => Ranks?.GetDataByRank(rank)?.max_members ?? 0;

    public int MaxOfficers => Ranks?.GetDataByRank(rank)?.max_officers ?? 0;

    private static IGuildRanksDataHelper? Ranks => Locator.GetService<IGuildRanksDataHelper>();

    /// <summary>What others read: the default for a guild that has none. What players have written is no text key.</summary>
    public string VisualSlogan => string.IsNullOrEmpty(slogan) ? Localization.Localize("#guild_element_default_slogan_text") : slogan;

    public bool EnoughArmyPower(float armyPower) => armyPower >= min_might;

    public bool CanJoin(float armyPower) => auto_accept_requests && EnoughArmyPower(armyPower) && HasPlaces;

    /// <summary>The order for choosing a guild: invitations and requests first, then guilds that accept at once.</summary>
    public static int CompareInAssortment(GuildData g1, GuildData g2) =>
        FirstDifference(
            g2.HasActions.CompareTo(g1.HasActions), g2.HasInvite.CompareTo(g1.HasInvite),
            g2.auto_accept_requests.CompareTo(g1.auto_accept_requests), g2.HasPlaces.CompareTo(g1.HasPlaces),
            g2.rank.CompareTo(g1.rank), g2.current_members.CompareTo(g1.current_members), g1.place.CompareTo(g2.place));

    public static int CompareInRating(GuildData g1, GuildData g2) => g1.place.CompareTo(g2.place);

    private static int FirstDifference(params ReadOnlySpan<int> orders)
    {
        foreach (var order in orders)
        {
            if (order != 0)
                return order;
        }
        return 0;
    }
}
