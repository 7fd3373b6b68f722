using Tactorix.Battle.Simulation.Units;

namespace Tactorix.Battle.Data.Monsters;

public static class PromoteEntityFabric
{
    /// <summary>Creates a stat bonus from the text of a table, "15" or "10%".</summary>
    public static IPromoteEntity<float> CreatePromoteStat(StatType promoteType, string promoteValue) =>
        new PromoteEntity(promoteType, promoteValue);

    public static MightPromote CreateMightPromote(double mightPromoteValue) => new(mightPromoteValue);
}
