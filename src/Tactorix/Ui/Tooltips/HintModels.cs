using Tactorix.Battle.Data.Monsters;
using Tactorix.Battle.Data.Synergies;
using Tactorix.Battle.Simulation.Units;
using Tactorix.Config.Currencies;
using Tactorix.Economy.Rewards;
using Tactorix.Match;

namespace Tactorix.Ui.Tooltips;

// The models of canvas tooltips. Their texts are keys or plain texts.

public sealed record HintTitleTextModel(string title, string text) : HintModel;

public sealed record ResourceHintModel(ResourceType type) : HintModel;

public sealed record HintMonsterInfoSkillModel(string Title, string Description, bool IsFoiled) : HintModel;

/// <param name="Foil">The line that a foiled monster gets.</param>
public sealed record HintPromoteBarModel(string Title, string Description, bool IsFoiled, string Foil) : HintModel;

public sealed record HintSwitchableModel(bool SwitchState) : HintModel;

public sealed record HintRewardModel(IReadOnlyList<IReward> Rewards, string Title) : HintModel;

/// <summary>All stats of a player's monster, or of a unit as it is now.</summary>
public sealed record HintAttributeModel : HintModel
{
    public HintAttributeModel(MonsterData data, bool useFoil)
    {
        this.data = data;
        this.useFoil = useFoil;
    }

    public HintAttributeModel(IFieldUnit unit, bool useFoil)
    {
        this.unit = unit;
        this.useFoil = useFoil;
    }

    public MonsterData? data { get; }

    public IFieldUnit? unit { get; }

    public bool useFoil { get; }
}

/// <summary>What one stat is made of.</summary>
public sealed record HintOneStatModel(StatType statType, MonsterData data, bool useFoil) : HintModel;

public sealed record HintCompletedWindowMonsterInfoModel(MonsterData MonsterData) : HintModel;

/// <summary>A synergy in a match, with the members that the player has.</summary>
public sealed record HintBattleSynergyModel(SynergyExportData SynergyExportData, IParticipantController LocalParticipant) : HintModel;

/// <summary>A synergy outside of matches.</summary>
public sealed record HintCompletedWindowSynergyModel(SynergyExportData ExportData) : HintModel
{
    public SynergyData synergy => ExportData.synergy;
}

public sealed record HintCoinIncomeModel(int BaseIncome, int InterestIncome, int WinIncome, int WinStreakIncome, int LoseStreakIncome)
    : HintModel
{
    public HintCoinIncomeModel(BattleCoinsInfo coins)
        : this(coins.coinsForRound, coins.incomeCoins, coins.coinsForWin, coins.coinsForWinStreak, coins.coinsForLoseStreak)
    {
    }
}

/// <summary>The coins that each round of a campaign fight begins with.</summary>
public sealed record HintPVECoinIncomeModel(IReadOnlyList<int> RoundsIncome, IReadOnlyList<string> RoundsTitle, int CurrentRound)
    : HintModel;

public sealed record HintPlayerArmyCompositionModel(
    IReadOnlyList<IHandMonster> Monsters, int Might, IModeDataProvider ModeDataProvider, bool HasWarlordSynergy) : HintModel;
