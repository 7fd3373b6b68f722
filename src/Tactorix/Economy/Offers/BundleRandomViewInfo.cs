using System.Globalization;
using Tactorix.Economy.Rewards;

namespace Tactorix.Economy.Offers;

/// <summary>Which rewards of an offer are shown as a surprise.</summary>
public sealed class BundleRandomViewInfo
{
    /// <param name="cell">"all", or a list of positions and of types.</param>
    public BundleRandomViewInfo(string cell)
    {
        all = cell == "all";
        if (all)
            return;
        foreach (var entry in MyUtil.StringToStringList(cell))
        {
            if (int.TryParse(entry, CultureInfo.InvariantCulture, out var index))
                rewardIndexes.Add(index);
            else if (MyUtil.TryParseEnum<RewardType>(entry, out var type))
                rewardTypes.Add(type);
            else
                Log.Error($"Parse bundle process... use_random_view_for Data: {entry} is not a number and not a RewardType");
        }
    }

    public bool all { get; }

    public List<RewardType> rewardTypes { get; } = [];

    /// <summary>Positions among the rewards that are shown, from 0.</summary>
    public List<int> rewardIndexes { get; } = [];

    public bool Covers(int index, RewardType type) => all || rewardIndexes.Contains(index) || rewardTypes.Contains(type);
}
