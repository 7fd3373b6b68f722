using System.Text.Json.Serialization;
using Tactorix.Meta.Guilds;
using Tactorix.Player.SaveBits;
using Tactorix.Serialization;

namespace Tactorix.Net.Players;

/// <summary>Whom a row is about.</summary>
public abstract class RankingSubject
{
    public virtual string? SubjectId => null;

    public virtual string? SubjectName => null;

    /// <summary>The name of its picture, if it has one.</summary>
    [JsonIgnore]
    public virtual string Icon => "";
}

/// <summary>The figures of a row.</summary>
public abstract class RankingInfo;

public enum SubjectType
{
    Player = 0,
    Guild = 1,
}

/// <summary>One row of a ranking.</summary>
public abstract class RankingData
{
    /// <summary>From 1; below it the player has no place.</summary>
    public int position { get; set; }
    public int delta_position { get; set; }

    /// <summary>Always of players.</summary>
    public virtual SubjectType subjectType => SubjectType.Player;

    public virtual RankingType rankingType => RankingType.PvpWorld;

    public virtual RankingSubject? rankingSubject => null;

    public virtual RankingInfo? rankingInfo => null;

    /// <summary>A row without a subject is the player's own.</summary>
    public virtual bool IsMe => rankingSubject == null;
}

public class RankingPlayerData : RankingSubject
{
    public string profile_id { get; set; } = "";
    public NameBit name_bit { get; set; } = new();

    public override string? SubjectId => profile_id;

    public override string? SubjectName => name_bit.playerName;
}

public sealed class OnlinePlayerData : RankingPlayerData
{
    public string guild_name { get; set; } = "";
    public int maxArmyPower { get; set; }
}

public sealed class OnlinePlayerRankingData : RankingData
{
    public OnlinePlayerData? subject { get; set; }
    public RankingPvpInfo data { get; set; } = new();

    public override RankingSubject? rankingSubject => subject;

    public override RankingInfo? rankingInfo => data;
}

/// <summary>A row of any list of guilds.</summary>
public sealed class GuildRankingData : RankingData
{
    public GuildData? subject { get; set; }
    public GuildAssortmentRankingInfo data { get; set; } = new();

    public override RankingType rankingType => RankingType.GuildAssortment;

    public override RankingSubject? rankingSubject => subject;

    public override RankingInfo? rankingInfo => data;
}

public sealed class RankingPvpInfo : RankingInfo
{
    public int fame { get; set; }
    public int league { get; set; }
}

public sealed class GuildAssortmentRankingInfo : RankingInfo
{
    public int rating_points { get; set; }
}

/// <remarks>Not used yet. For a ranking of an endless campaign.</remarks>
public sealed class RankingEndlessTowerInfo : RankingInfo
{
    public int progress { get; set; }
    public DateTime last_completed_on { get; set; }
}

/// <summary>A ranking's best rows in their order, and the player's own.</summary>
public sealed record RankingTable(IReadOnlyList<RankingData> top, RankingData? my);

internal sealed class RankingsResponse<TRow> : MvlResponseError
    where TRow : RankingData
{
    public Rows? result { get; set; }

    public RankingTable? ToTable() => result == null ? null : new([.. result.top.OrderBy(row => row.position)], result.my);

    public sealed class Rows
    {
        public List<TRow> top { get; set; } = [];
        public TRow? my { get; set; }
    }
}
