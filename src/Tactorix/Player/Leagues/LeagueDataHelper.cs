using Tactorix.Battle.Data.Monsters;
using Tactorix.Config.Tables;
using Tactorix.Serialization.Tables;

namespace Tactorix.Player.Leagues;

/// <summary>The table "Leagues". Its first league has the id 1, and the fame that a league needs rises with its id.</summary>
public sealed class LeagueDataHelper(bool read_xml) : LazyTable<LeagueDataHelper, OrderedDictionary<int, ILeague>>("Leagues", read_xml)
{
    /// <summary>By id, in the table's order; reads the table when it hasn't been read yet.</summary>
    public static IReadOnlyDictionary<int, ILeague> Leagues => Rows;

    /// <summary>The highest league first.</summary>
    public static IReadOnlyList<ILeague> LeaguesForShow => [.. Leagues.Values.OrderByDescending(league => league.GetId())];

    public static int GetStartLeague() => Leagues.Keys.Min();

    public static int GetMaxLeague() => Leagues.Keys.Max();

    public static bool IsTopLeague(int league) => league >= GetMaxLeague();

    /// <summary>The league of that id, else the highest one below it; null when there is none.</summary>
    public static ILeague? GetLeague(int league)
    {
        return Leagues.TryGetValue(league, out var known) ? known : Below(league);

        static ILeague? Below(int missing) => LeaguesForShow.FirstOrDefault(lower => lower.GetId() < missing && lower.GetId() > 0);
    }

    /// <summary>The highest league that so much fame reaches; null for less than the lowest needs.</summary>
    public static ILeague? GetLeagueByFame(int fame) =>
        Leagues.Values.OrderByDescending(league => league.GetFameNeeded()).FirstOrDefault(league => league.GetFameNeeded() <= fame);

    /// <summary>The league that allows the monster's next promotion; the top league when none does.</summary>
    public static ILeague GetFirstLockedLeague(MonsterData monsterData) =>
        Leagues.Values.Where(league => league.CanPromote(monsterData)).MinBy(league => league.GetMaxPromote()) ?? LeaguesForShow[0];

    /// <summary>Whether no league allows the monster another promotion.</summary>
    public static bool MonsterIsMaxLeague(MonsterData monsterData) => !Leagues.Values.Any(league => league.CanPromote(monsterData));

    protected override OrderedDictionary<int, ILeague> Read()
    {
        var leagues = new OrderedDictionary<int, ILeague>();
        if (ReadXmlObjectFromZipFile<LeagueConfigData>() is { } table)
            ReadRows(table.id, "League", i =>
            {
                var league = new LeagueData(table, i);
                leagues.Add(league.GetId(), league);
            });
        return leagues;
    }
}
