/*
 * Gives the campaign the player's identity and army figures through two interfaces.
 * StatisticPlayerUserData reads the figures from the game's global modules; PlayerUserData wraps
 * such a source and adds name and picture. Nothing is cached, so each read shows the modules'
 * present state.
 */
using Tactorix.Net;
using Tactorix.Player.Army;
using Tactorix.Player.Identity;
using Tactorix.Player.Leagues;

namespace Tactorix.Journey.Services;

public interface IPlayerUserData
{
    string PlayerName { get; }

    /// <summary>The picture of the player's host.</summary>
    string WarlordImage { get; }

    float ArmyPower { get; }

    float GetCurrentRacesAveragePromote(IEnumerable<AbstractRace> avaliableRaces);
}

public interface IStatisticPlayerUserData
{
    string PlayerId { get; }

    float MaxArmyPower { get; }

    float ArmyPower { get; }

    int PlayerLeague { get; }

    float GetCurrentRacesAveragePromote(IEnumerable<AbstractRace> avaliableRaces);
}

/// <summary>What the campaign's screens know of the player.</summary>
public sealed class PlayerUserData(NameModule nameInfo, IWarlordDataModule warlordData, IStatisticPlayerUserData userData)
    : IPlayerUserData, IStatisticPlayerUserData
{
    /// <summary>
    /// Comes from the name module, not from the wrapped source, whose own PlayerId is read from
    /// ProfileHandler.
    /// </summary>
    public string PlayerId => nameInfo.ProfileId;

    public string PlayerName => nameInfo.PlayerName;

    public string WarlordImage => warlordData.GetWarlordData().Image;

    public float ArmyPower => userData.ArmyPower;

    public float MaxArmyPower => userData.MaxArmyPower;

    public int PlayerLeague => userData.PlayerLeague;

    public float GetCurrentRacesAveragePromote(IEnumerable<AbstractRace> avaliableRaces) =>
        userData.GetCurrentRacesAveragePromote(avaliableRaces);
}

/// <summary>The player's figures.</summary>
public sealed class StatisticPlayerUserData : IStatisticPlayerUserData
{
    public string PlayerId => ProfileHandler.Redeem;

    public float MaxArmyPower => UserArmyModule.instance.GetMaxArmyMight();

    public float ArmyPower => UserArmyModule.instance.GetArmyMight();

    public float AveragePromote => UserArmyModule.instance.GetAveragePromote();

    public int PlayerLeague => LeagueModule.instance.CurLeagueNum;

    /// <summary>
    /// Converts each race to the game's own type and passes them on as a finished collection, so
    /// the sequence is run through here.
    /// </summary>
    public float GetCurrentRacesAveragePromote(IEnumerable<AbstractRace> avaliableRaces) =>
        UserArmyModule.instance.GetCurrentRacesAveragePromote([.. avaliableRaces.Select(InterprojectUtils.ConvertToProjectRace)]);
}
