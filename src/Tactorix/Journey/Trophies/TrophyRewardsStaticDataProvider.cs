/*
 * Loads the rewards of all trophies from one table and answers which of them a step or a range of
 * steps pays. ReadObjectsListFromConfig has to run first: it groups the rows by trophy, and each
 * query filters one group. The player's state is not known here; progress and premium come in as
 * arguments, and earlier claims are not considered.
 */
using Tactorix.Config.Tables;
using Tactorix.Serialization.Tables;

namespace Tactorix.Journey.Trophies;

/// <summary>The steps of all trophies. Each list is new and in the table's order; a trophy without steps throws.</summary>
public interface ITrophyRewardsCollection
{
    List<ITrophyReward> GetPremiumRewards(int trophyId);

    List<ITrophyReward> GetFreeRewards(int trophyId);

    /// <summary>What exactly this step pays.</summary>
    List<ITrophyReward> GetPendingRewards(int trophyId, int currentStep, bool premiumExists);

    /// <summary>What all steps up to and including this one pay.</summary>
    List<ITrophyReward> GetPreviousRewards(int trophyId, int untilStep, bool premiumExists);

    /// <summary>The premium rewards up to and including this step.</summary>
    List<ITrophyReward> GetClaimPremiumRewards(int trophyId, int currentStep);

    /// <summary>Of the free track; 0 when it is empty.</summary>
    int GetLastStepNum(int trophyId);
}

public interface ITrophyRewardsCollectionService : ITrophyRewardsCollection;

/// <summary>The table "TrophiesSteps".</summary>
public sealed class TrophyRewardsStaticDataProvider() : XMLHandler("TrophiesSteps"), ITrophyRewardsCollectionService
{
    /// <summary>
    /// Keyed by trophy id. Each load replaces the whole dictionary, and queries return filtered
    /// copies, so callers can change their lists without touching it.
    /// </summary>
    private Dictionary<int, List<ITrophyReward>> _rewards = [];

    public List<ITrophyReward> GetPremiumRewards(int trophyId) =>
        _rewards[trophyId].FindAll(row => row.TrophyAccess == TrophyAccess.Premium);

    public List<ITrophyReward> GetFreeRewards(int trophyId) => _rewards[trophyId].FindAll(row => row.TrophyAccess == TrophyAccess.Free);

    /// <summary>
    /// Builds on GetPreviousRewards, so the rule for premium stands in one place. For free rows at
    /// steps 3, 5 and 8 and currentStep 5, that method gives 3 and 5, and this one only 5.
    /// </summary>
    public List<ITrophyReward> GetPendingRewards(int trophyId, int currentStep, bool premiumExists) =>
        GetPreviousRewards(trophyId, currentStep, premiumExists).FindAll(row => row.StepNum == currentStep);

    public List<ITrophyReward> GetPreviousRewards(int trophyId, int untilStep, bool premiumExists) => _rewards[trophyId].FindAll(row =>
        row.StepNum <= untilStep && (row.TrophyAccess == TrophyAccess.Free || (premiumExists && row.TrophyAccess == TrophyAccess.Premium)));

    public List<ITrophyReward> GetClaimPremiumRewards(int trophyId, int currentStep) =>
        GetPremiumRewards(trophyId).FindAll(row => row.StepNum <= currentStep);

    /// <summary>
    /// Max throws on an empty sequence, so DefaultIfEmpty supplies a 0. This helps a trophy with
    /// premium rows alone; one without rows has already thrown.
    /// </summary>
    public int GetLastStepNum(int trophyId) => GetFreeRewards(trophyId).Select(row => row.StepNum).DefaultIfEmpty().Max();

    public override void ReadObjectsListFromConfig()
    {
        base.ReadObjectsListFromConfig();
        var rows = new List<ITrophyReward>();
        var table = ReadXmlObjectFromZipFile<TrophyRewardsConfigData>();
        // If no table was read, the comparison with null is false, the loop is skipped and
        // _rewards becomes empty.
        for (var i = 0; i < table?.id.Count; i++)
        {
            try
            {
                rows.Add(new TrophyReward(table, i));
            }
            catch (Exception error)
            {
                // One unreadable row stops the whole load. As _rewards is assigned only after the
                // loop, it then keeps what it held before.
                throw new InvalidDataException($"Trophies. error in trophies with id {table.id[i]}\n{error}", error);
            }
        }
        _rewards = rows.GroupBy(row => row.TrophyId).ToDictionary(trophy => trophy.Key, trophy => trophy.ToList());
    }
}
