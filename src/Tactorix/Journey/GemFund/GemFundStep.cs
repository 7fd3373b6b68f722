using Tactorix.Config.Tables;
using Tactorix.Economy.Rewards;
using Tactorix.Serialization.Tables;
using static Tactorix.Config.GameConstants.ConstantRules;

namespace Tactorix.Journey.GemFund;

public interface IGemFundStep
{
    int Id { get; }

    int GemFundId { get; }

    /// <summary>The number of won campaign fights that it needs, bosses or not.</summary>
    int BossesToWin { get; }

    IRewardInfo Reward { get; }

    /// <summary>The key of its title.</summary>
    string LocKey { get; }
}

public sealed record GemFundStep(int Id, string LocKey, int GemFundId, int BossesToWin, IRewardInfo Reward) : IGemFundStep;

public interface IGemFundStepDataProvider
{
    /// <summary>By the id of their fund, in the table's order.</summary>
    IReadOnlyDictionary<int, List<GemFundStep>> GetAllMilestones();
}

/// <summary>The table "GemFundSteps".</summary>
public sealed class GemFundStepDataProvider() : XMLHandler("GemFundSteps"), IGemFundStepDataProvider
{
    private Dictionary<int, List<GemFundStep>> _milestones = [];

    public IReadOnlyDictionary<int, List<GemFundStep>> GetAllMilestones() => _milestones;

    public override void ReadObjectsListFromConfig()
    {
        base.ReadObjectsListFromConfig();
        var steps = new List<GemFundStep>();
        if (ReadXmlObjectFromZipFile<GemFundStepConfigData>() is { } table)
            ReadRows(table.id, "GemFundStepData", i => steps.Add(ParseGemFundStep(table, i)));
        _milestones = steps.GroupBy(step => step.GemFundId).ToDictionary(fund => fund.Key, fund => fund.ToList());
    }

    private static GemFundStep ParseGemFundStep(GemFundStepConfigData table, int row) => new(
        Int(table.id[row]), table.loc_key[row], Int(table.gemfund_id[row]), Int(table.levels_to_win[row]),
        new AbstractRewardInfo(RewardFactory.CreateReward(table.reward_type[row], table.reward_id[row], table.reward_qty[row])));
}

public interface IGemFundStepCollection
{
    /// <summary>
    /// By their ids, in the table's order; of two with one id the first. Empty, with an error in the log, for an unknown fund.
    /// </summary>
    IReadOnlyDictionary<int, IGemFundStep> GetAllSteps(int gemFundId);
}

public sealed class GemFundStepCollection(IReadOnlyDictionary<int, List<GemFundStep>> milestones) : IGemFundStepCollection
{
    private OrderedDictionary<int, IGemFundStep> _cachedSteps = [];
    private int _cachedGemFundId = int.MinValue;

    public IReadOnlyDictionary<int, IGemFundStep> GetAllSteps(int gemFundId)
    {
        if (gemFundId == _cachedGemFundId)
            return _cachedSteps;
        _cachedGemFundId = gemFundId;
        _cachedSteps = [];
        if (!milestones.TryGetValue(gemFundId, out var steps))
            Log.Error($"Unable to find gemfund with id: {gemFundId}");
        foreach (var step in steps ?? [])
            _cachedSteps.TryAdd(step.Id, step);
        return _cachedSteps;
    }
}
