/*
 * Holds the few values that tell one player from another and spreads them over a full guild
 * record. The caller names the entry and the guild, while Id becomes the profile, so one player
 * can stand in several entries.
 */
using Tactorix.Meta.Guilds.Requests;
using Tactorix.Player.SaveBits;

namespace Tactorix.Tools.Doors;

/// <summary>A player in the <see cref="GuildTown"/>.</summary>
internal sealed record TownPlayer(string Id, string Name, string Country = "GB", string Host = "brockwyn", int Might = 1000)
{
    /// <summary>The public code.</summary>
    public string Redeem { get; init; } = "R" + Id.ToUpperInvariant();

    public GuildPlayerDataInternal As(string type, string role, string guild, string entry, DateTime now) => new()
    {
        id = entry, type = type, role = role, guild_id = guild, profile_id = Id, redeem = Redeem, max_armypower = Might,
        fame = Might * 2, NameBit = new NameBit { playerName = Name, country = Country, currentAvatar = Host },
        last_visit = now, created_on = now, joined_on = now,
    };
}
