using Tactorix.Battle.Data.Monsters;
using Tactorix.Battle.Data.Synergies;
using Tactorix.Battle.Simulation.Units;
using Tactorix.Match;

namespace Tactorix.Ui.Tooltips;

/// <summary>What a tooltip tells.</summary>
public abstract record HintModel;

/// <summary>Keys or texts.</summary>
public sealed record HintTitleTextModel(string title, string text) : HintModel
{
    /// <summary>Room for a long title.</summary>
    public float ExtraWidth { get; init; }
}

public sealed record HintMonsterInfoSkillModel(string Title, string Description, bool IsFoiled) : HintModel;

/// <summary>The stats of a unit as they are now, or of the monster where there is none.</summary>
public sealed record HintAttributeModel(MonsterData data, IFieldUnit? unit, bool useFoil) : HintModel;

/// <summary>A synergy in a match, with the members that the player has.</summary>
public sealed record HintBattleSynergyModel(SynergyExportData SynergyExportData, IParticipantController LocalParticipant) : HintModel;

/// <summary>A synergy outside of matches.</summary>
public sealed record HintCompletedWindowSynergyModel(SynergyExportData ExportData) : HintModel;

public sealed record HintCoinIncomeModel(BattleCoinsInfo Coins, float Interest, int InterestLimit) : HintModel;

/// <summary>The coins that each round of a campaign fight begins with.</summary>
public sealed record HintPVECoinIncomeModel(IReadOnlyList<int> RoundsIncome, IReadOnlyList<string> RoundsTitle, int CurrentRound) : HintModel;

public sealed record HintPlayerArmyCompositionModel(
    IReadOnlyList<IHandMonster> Monsters, int Might, IModeDataProvider ModeDataProvider, bool HasWarlordSynergy) : HintModel;
