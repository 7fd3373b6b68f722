using System.Globalization;
using System.Text.Json;
using Tactorix.Battle.Data.Monsters;
using Tactorix.Config.GameConstants;
using Tactorix.Foundation.Util;
using Tactorix.Match.Transport.Local;
using Tactorix.Player.SaveBits;
using Tactorix.Server.Leagues;
using Tactorix.Server.Profiles;

namespace Tactorix.Server.Matches;

/// <summary>One player of a match: a person, or a computer player with an invented name.</summary>
internal sealed class Seat : ILocalParticipantInfo
{
    private readonly NameBit _name;

    /// <summary>A computer player.</summary>
    public Seat(string id, NameBit name) => (Id, _name) = (id, name);

    /// <summary>The army comes from the player's own client, so invalid data in it must not disturb the match of the others.</summary>
    public Seat(Profile profile, MatchSocket? link, LeagueTable leagues)
    {
        Id = profile.Id;
        IsPerson = true;
        IsTester = profile.IsTester;
        Link = link;
        FoilPromote = ProfileLocks.HasRankedMode(profile)
            ? leagues.ByFame(profile.Pvp.player.fame).PromoteRecommended + Constants.FoilPromoteOffset
            : int.MaxValue;
        _name = Profile.ReadName(profile.Peek("NameBit")?.ToJsonString());
        if (profile.Peek("ArmyBit")?["collection"] is not JsonObject monsters)
            return;
        foreach (var (id, record) in monsters)
            if (int.TryParse(id, NumberStyles.None, CultureInfo.InvariantCulture, out var number) && ReadMonster(record) is { } monster)
            {
                monster.promote_num = Math.Clamp(monster.promote_num, 1, leagues.MostPromotions);
                Monsters[number] = monster;
            }
        if (Monsters.Count < monsters.Count)
            Log.Warning($"{Id} has {monsters.Count - Monsters.Count} monsters that can't be read");
    }

    public string Id { get; set; }

    public bool IsPerson { get; }

    /// <summary>Whether the person may use test commands in a match.</summary>
    public bool IsTester { get; }

    /// <summary>The promotion count from which the person's units are foils. Null for a computer player.</summary>
    public int? FoilPromote { get; }

    /// <summary>The person's own monsters.</summary>
    public Dictionary<int, MonsterSaveData> Monsters { get; } = [];

    /// <summary>Null while the person is cut off, and for computer players.</summary>
    public MatchSocket? Link { get; set; }

    /// <summary>Whether the person has loaded the match.</summary>
    public bool IsReady { get; set; }

    /// <summary>Whether the match is over for the person.</summary>
    public bool IsOut { get; set; }

    public LocalParticipantParameters LocalParticipantParameters { get; set; } = new(CanUseShop: true);

    public string Name
    {
        get => _name.playerName;
        set => _name.playerName = value;
    }

    public string WarlordId
    {
        get => _name.currentAvatar;
        set => _name.currentAvatar = value;
    }

    public NameBit GeneratedBit => _name;

    public NameBit GetNameBitForLocalParticipant(string localPlayerId) => _name;

    private static MonsterSaveData? ReadMonster(JsonNode? record)
    {
        try
        {
            return record is JsonObject monster ? Read<MonsterSaveData>(monster) : null;
        }
        catch (JsonException)
        {
            return null;
        }
    }

    private static T Read<T>(JsonObject json) => JsonSerializer.Deserialize<T>(json.ToJsonString(), MyUtil.JsonDeserializeSettings)!;
}
