/*
 * Turns the state of a local match into lines of text. Tell is called as each phase starts and
 * reads what the match data holds at that moment: offers at the preparation, boards and benches
 * once it is over, results after the fight. TellPlaces is for the end, when the places are
 * settled.
 */
using Tactorix.Battle.Data.Monsters;
using Tactorix.Match.Transport;
using Tactorix.Match.Transport.Local;
using Tactorix.Match.Transport.Records;

namespace Tactorix.Tools.Matches;

/// <summary>Describes a match in words, round by round.</summary>
internal sealed class MatchReport(LocalMatchData match, TextWriter output)
{
    public void Tell(RoundPhases phase)
    {
        switch (phase)
        {
            case RoundPhases.Prepare:
                output.WriteLine($"\nRound {match.currentRound.round_id}");
                TellAll("offers", player => match.ShopController.GetPlayer(player.profile_id)!.monsters.Select(NameOf));
                break;
            // The boards are told here and not at the preparation, as players still buy and place
            // during it.
            case RoundPhases.PrepareToFightGap:
                TellAll("fields", player => player.desk.units_position.Select(place => Write(player.collection[place.Key], place.Value)));
                TellAll("keeps", player => player.hand.units_position.Keys
                    .Select(uid => Write(player.collection[uid]))
                    .Append($"and {player.profile.coins} coins"));
                break;
            case RoundPhases.FightToPrepareGap:
                match.currentRound.battles.ForEach(TellBattle);
                break;
        }
    }

    public void TellPlaces()
    {
        output.WriteLine();
        foreach (var player in match.thisMatch.players.Values.OrderBy(player => match.GetPlace(player.profile_id)))
            output.WriteLine($"{match.GetPlace(player.profile_id)}. {Name(player)}{(player.profile.hp > 0 ? $", {player.profile.hp} health left" : "")}");
    }

    private static string Name(SocketsPlayerData player) => player.profile.name_bit!.playerName;

    /// <summary>
    /// An empty place gives a dash, so the other offers keep their positions in the line.
    /// </summary>
    private static string NameOf(int monsterId) =>
        monsterId == LocalShopController.EmptyPlace ? "-" : MonsterDataHelper.GetMonsterStaticData(monsterId, 1).image;

    private static string Write(SocketsUnitData unit) =>
        unit.grade > 1 ? $"{NameOf(unit.monster_id)}:{unit.grade}" : NameOf(unit.monster_id);

    /// <summary>
    /// Four cells make a column: a unit of grade 2 in cell 13 is written as its name and ":2@3,1".
    /// Grade 1 is left out.
    /// </summary>
    private static string Write(SocketsUnitData unit, int cell) => $"{Write(unit)}@{cell / 4},{cell % 4}";

    private void TellAll(string does, Func<SocketsPlayerData, IEnumerable<string>> list)
    {
        // Players without health are passed over. Names are padded to 22 characters, but longer
        // ones aren't cut.
        foreach (var player in match.thisMatch.players.Values.Where(player => player.profile.hp > 0))
            output.WriteLine($"  {Name(player),-22} {does} {string.Join(' ', list(player))}");
    }

    private void TellBattle(SocketsBattleData battle)
    {
        var players = battle.opponents.ConvertAll(id => match.thisMatch.players[id]);
        // An empty winner means a draw. Otherwise the loser is the first opponent with another id,
        // and health below zero is shown as 0.
        if (battle.winner.Length == 0)
        {
            output.WriteLine($"  {Name(players[0])} and {Name(players[1])} draw");
            return;
        }
        var loser = players.Find(player => player.profile_id != battle.winner)!;
        output.WriteLine(
            $"  {Name(match.thisMatch.players[battle.winner])} beats {Name(loser)}, who has {Math.Max(0, loser.profile.hp)} health left");
    }
}
