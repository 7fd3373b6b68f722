using Tactorix.Ui.Framework.Lists;

namespace Tactorix.Battle.Data.Monsters;

/// <summary>The data of a cell of the collection's carousel.</summary>
/// <param name="onUpdateMonsterMeta">Runs when the cell changes the monster.</param>
public sealed record MetaMonsterDataFacade(MonsterData monterData, List<MonsterData> monstersCollection, Action onUpdateMonsterMeta)
    : ICarouselData
{
    /// <summary>The name of the cell's scene item, by which lessons point at it.</summary>
    public string ItemName { get; } = $"Friend{monterData.monsterId}";
}
