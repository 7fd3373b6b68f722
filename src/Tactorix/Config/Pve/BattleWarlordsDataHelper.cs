namespace Tactorix.Config.Pve;

/// <summary>Finds the leader that a battle shows by its id, be it a boss or a warlord.</summary>
public sealed class BattleWarlordsDataHelper
{
    private static BattleWarlordsDataHelper? _instance;

    private Dictionary<string, IBattleWarlordData>? _battleWarlordDict;

    /// <summary>Empty before the first <see cref="Reset"/>.</summary>
    public static IReadOnlyDictionary<string, IBattleWarlordData> BattleWarlordDict =>
        _instance == null ? new Dictionary<string, IBattleWarlordData>() : _instance._battleWarlordDict ??= Join();

    /// <summary>Joins the tables again at the next access. Called after new readers have been created.</summary>
    public static void Reset() => _instance = new();

    /// <summary>The default warlord for an unknown id.</summary>
    public static IBattleWarlordData GetBattleWarlordById(string? id) =>
        BattleWarlordDict.GetValueOrDefault(id ?? "") ?? GetDefaultBattleWarlord();

    public static IBattleWarlordData GetDefaultBattleWarlord() =>
        (Locator.GetService<IWarlords>() ?? throw new InvalidOperationException("The warlords are not there yet")).GetDefaultWarlord();

    /// <summary>If a boss and a warlord have the same id, the boss is kept and the mistake is logged.</summary>
    private static Dictionary<string, IBattleWarlordData> Join()
    {
        var leaders = new Dictionary<string, IBattleWarlordData>();
        foreach (var leader in BossesDataHelper.Bosses.Concat(Locator.GetService<IWarlords>()?.Warlords ?? []))
        {
            if (!leaders.TryAdd(leader.Id, leader))
                Log.Error($"Both a boss and a warlord have the id '{leader.Id}'");
        }
        return leaders;
    }
}
