using Tactorix.Config.GameConstants;

namespace Tactorix.Battle.Data.Monsters;

public sealed partial class MonsterData
{
    private MonsterMightData? mightData;
    private float? _might; // PERF: read for every unit many times, so cached until something changes it

    /// <summary>The monster's own might, without items and foil.</summary>
    public int GetRawMight() => mightData!.GetSelfValue();

    public int GetMight()
    {
        CheckFoil();
        return mightData!.GetFullValue();
    }

    public int GetNoFoilMight() => mightData!.GetNoFoilValue();

    /// <summary>The might at the current star grade.</summary>
    public int GetBattleMight() => (int)(_might ??= CalculateBattleMight());

    public float CalculateBattleMight()
    {
        mightData!.UpdateFoilMult(this);
        var might = GetMight();
        if (starGrade < 2)
            return might;
        var multipliers = Constants.stars_might_multipliers;
        if (starGrade - 2 < multipliers.Count)
            return multipliers[starGrade - 2] * might;
        MyUtil.ThrowExceptionOnDevOrLogError("Have no value in constant stars_might_multipliers for starGrade " + starGrade);
        return might;
    }

    public void ApplyMightMult(IPromoteEntity<double> entity) => mightData!.ApplyMightMultiplier(entity);

    public void RemoveMightMult(IPromoteEntity<double> entity) => mightData!.RemoveMightMultiplier(entity);
}
