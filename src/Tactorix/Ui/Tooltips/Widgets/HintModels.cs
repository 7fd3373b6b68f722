/*
 * Carries the data from which tooltip views fill themselves. HintView.Init passes a model on only
 * when it has the view's own model type, so a record has to be paired with the right view.
 */
using Tactorix.Battle.Data.Monsters;
using Tactorix.Battle.Data.Synergies;
using Tactorix.Battle.Simulation.Units;
using Tactorix.Economy.Rewards;

namespace Tactorix.Ui.Tooltips.Widgets;

// The texts of these models are keys or plain texts.

public sealed record HintTitleTextModel(string title, string text);

public sealed record HintMightModel(string title, string text, bool isFoiled);

public sealed record HintSkillInfoModel(string title, string text, bool isFoiled);

public sealed record HintRewardItemModel(string title, string text, bool isFoiled);

/// <summary>A player's monster or a unit on the board.</summary>
public sealed record HintMonsterStatsModel
{
    /// <summary>
    /// Each constructor sets one of the two properties and leaves the other null. Readers test data
    /// first and take unit as present when data is null.
    /// </summary>
    public HintMonsterStatsModel(MonsterData data) => this.data = data;

    public HintMonsterStatsModel(IFieldUnit unit) => this.unit = unit;

    public MonsterData? data { get; }

    public IFieldUnit? unit { get; }
}

public sealed record HintOneStatModel(MonsterData data, StatType type);

public sealed record HintRewardsModel(IReadOnlyList<IReward> BonusRewards, string title);

public sealed record HintCompletedWindowMonsterInfoModel(MonsterData MonsterData);

public sealed record HintCompletedWindowSynergyModel(SynergyExportData ExportData)
{
    /// <summary>
    /// Read through ExportData on each access, so a copy made with another ExportData stays
    /// consistent.
    /// </summary>
    public SynergyData synergy => ExportData.synergy;
}
