using Tactorix.Config.Tables;
using Tactorix.Economy.Rewards;
using Tactorix.Serialization.Tables;

namespace Tactorix.Meta.Results.Ranks;

public interface IRankConfigData
{
    int Number { get; }

    /// <summary>The total at which the rank is reached.</summary>
    int Experience { get; }

    IReadOnlyList<IReward> Reward { get; }
}

public sealed record RankConfigData(int Number, int Experience, IReadOnlyList<IReward> Reward) : IRankConfigData;

public interface IRanksDataHelper
{
    /// <summary>What is missing for the next rank; <see cref="int.MaxValue"/> when there is none.</summary>
    int GetExperienceToNextRank(int currentRank, int currentExperience);

    /// <summary><see cref="int.MaxValue"/> for a rank that is not in the table.</summary>
    int GetExperienceForRank(int rank);

    /// <summary>A rank that is not in the table is reported and has no rewards.</summary>
    IReadOnlyList<IReward> GetRankReward(int rank);
}

/// <summary>The table "Ranks".</summary>
public sealed class RanksDataHelper(bool readXmlImmediately) : XMLHandler("Ranks", readXmlImmediately), IRanksDataHelper
{
    public IReadOnlyDictionary<int, IRankConfigData> RankConfigDatas { get; private set; } = new Dictionary<int, IRankConfigData>();

    public int GetExperienceToNextRank(int currentRank, int currentExperience) =>
        RankConfigDatas.TryGetValue(currentRank + 1, out var next) ? next.Experience - currentExperience : int.MaxValue;

    public int GetExperienceForRank(int rank) => RankConfigDatas.TryGetValue(rank, out var row) ? row.Experience : int.MaxValue;

    public IReadOnlyList<IReward> GetRankReward(int rank)
    {
        if (RankConfigDatas.TryGetValue(rank, out var row))
            return row.Reward;
        MyUtil.ThrowExceptionOnDevOrLogError("Cant find rank:" + rank);
        return [];
    }

    public override void ReadObjectsListFromConfig()
    {
        base.ReadObjectsListFromConfig();
        ReadFromXml();
    }

    private void ReadFromXml()
    {
        var ranks = new Dictionary<int, IRankConfigData>();
        if (ReadXmlObjectFromZipFile<RanksConfigLoadData>() is { } table)
            ReadRows(table.rank, "RankUp", i =>
            {
                var rewards = RewardUtils.ParseRewards(table.reward_type[i], table.reward_id[i], table.reward_qty[i]);
                var rank = new RankConfigData(Cells.Int(table.rank[i]), Cells.Int(table.exp[i]), rewards);
                ranks.Add(rank.Number, rank);
            });
        RankConfigDatas = ranks;
    }
}
