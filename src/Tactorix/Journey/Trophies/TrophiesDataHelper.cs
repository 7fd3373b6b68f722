using Tactorix.Config.Tables;
using Tactorix.Config.Unlocks;
using Tactorix.Serialization.Tables;
using static Tactorix.Config.GameConstants.ConstantRules;

namespace Tactorix.Journey.Trophies;

public interface ITrophyStaticData
{
    int Id { get; }

    /// <summary>Seconds from its start.</summary>
    int Duration { get; }

    /// <summary>Seconds before its end from which the timers warn.</summary>
    int NearEndDuration { get; }
}

/// <summary>A timed track of rewards for won campaign fights.</summary>
public sealed record TrophyConfigData(int Id, int Duration, int NearEndDuration, int PremiumLotId, IReadOnlyList<IUnlockData> Unlocks)
    : ITrophyStaticData;

public interface ITrophyStaticDataCollection
{
    /// <summary>The trophy that would start now: the first one that is unlocked.</summary>
    ITrophyStaticData? GetNewTrophyStaticData();

    /// <summary>False for a trophy that has left the table.</summary>
    bool HasTrophy(int id);

    /// <summary>Throws for an unknown id.</summary>
    ITrophyStaticData GetTrophyStaticDataById(int id);
}

public interface ITrophyStaticDataCollectionService : ITrophyStaticDataCollection
{
    /// <summary>Throws for an unknown id.</summary>
    TrophyConfigData GetTrophyData(int id);
}

/// <summary>The table "Trophies".</summary>
public sealed class TrophiesDataHelper() : XMLHandler("Trophies"), ITrophyStaticDataCollectionService
{
    private OrderedDictionary<int, TrophyConfigData> _trophies = [];

    public ITrophyStaticData? GetNewTrophyStaticData() =>
        _trophies.Values.FirstOrDefault(trophy => !UnlockDataUtils.IsLocked(trophy.Unlocks));

    public bool HasTrophy(int id) => _trophies.ContainsKey(id);

    public ITrophyStaticData GetTrophyStaticDataById(int id) => GetTrophyData(id);

    public TrophyConfigData GetTrophyData(int id) =>
        _trophies.TryGetValue(id, out var trophy) ? trophy : throw new KeyNotFoundException($"Unable to find trophies with {id}");

    public override void ReadObjectsListFromConfig()
    {
        base.ReadObjectsListFromConfig();
        var trophies = new OrderedDictionary<int, TrophyConfigData>();
        var table = ReadXmlObjectFromZipFile<TrophyConfigLoadData>();
        for (var i = 0; i < table?.id.Count; i++)
        {
            var id = Int(table.id[i]);
            try
            {
                trophies[id] = new(
                    id, Int(table.duration[i]), Int(table.nearend_duration[i]), Int(table.premium_lot_id[i]),
                    UnlockDataUtils.ParseUnlockList(table.unlock_type[i], table.unlock_value[i]));
            }
            catch (Exception error)
            {
                throw new InvalidDataException($"Trophies. error in trophy with id {id}\n{error}", error);
            }
        }
        _trophies = trophies;
    }
}
