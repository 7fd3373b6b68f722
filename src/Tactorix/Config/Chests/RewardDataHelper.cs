using Tactorix.Config.Tables;
using Tactorix.Economy.Rewards;
using Tactorix.Serialization.Tables;

namespace Tactorix.Config.Chests;

public interface IRewardDataHelper
{
    /// <summary>Null for an unknown name; letter case counts.</summary>
    IRewardContainer? GetChestByName(string name);
}

/// <summary>The same look-up for mini-events.</summary>
public interface IMiniEventRewardDataHelper
{
    IRewardContainer? GetChestByName(string name);
}

/// <summary>The table "Rewards": chests and other bundles that features hand out by name.</summary>
public sealed class RewardDataHelper : XMLHandler, IRewardDataHelper, IMiniEventRewardDataHelper
{
    private static RewardDataHelper? _instance;

    private Dictionary<string, IRewardContainer>? _rewards;

    public RewardDataHelper(bool readXml)
    {
        _initPaths("Rewards");
        _instance = this;
        if (readXml)
            ReadObjectsListFromConfig();
    }

    /// <summary>Every container by its id; reads the table when it hasn't been read yet.</summary>
    public static IReadOnlyDictionary<string, IRewardContainer> Rewards =>
        _instance == null ? new Dictionary<string, IRewardContainer>() : _instance._rewards ??= _instance.ReadFromXml();

    public IRewardContainer? GetChestByName(string name) => Rewards.GetValueOrDefault(name);

    public override void ReadObjectsListFromConfig()
    {
        base.ReadObjectsListFromConfig();
        _rewards = ReadFromXml();
    }

    private Dictionary<string, IRewardContainer> ReadFromXml()
    {
        // Visible while it fills: a row finds the chests of the rows above it.
        var (rewards, earlier) = (new Dictionary<string, IRewardContainer>(), _rewards);
        _rewards = rewards;
        try
        {
            var table = ReadXmlObjectFromZipFile<RewardConfigData>();
            if (Locator.GetService<IRewardSource>() is { } source)
                ReadRows(table == null ? [] : table.reward_id, "Reward", i =>
                {
                    var container = source.CreateRewardContainer(table!, table!.chest_type[i], i);
                    rewards.Add(container.Id, container);
                });
            return rewards;
        }
        catch
        {
            _rewards = earlier;
            throw;
        }
    }
}
