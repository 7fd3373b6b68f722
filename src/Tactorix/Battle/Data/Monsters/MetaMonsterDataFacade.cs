using Tactorix.Ui.Framework.Lists;

namespace Tactorix.Battle.Data.Monsters;

/// <summary>The data of a cell of the collection's carousel.</summary>
/// <param name="onUpdateMonsterMeta">Runs when the cell changes the monster.</param>
public sealed record MetaMonsterDataFacade(MonsterData monterData, List<MonsterData> monstersCollection, Action onUpdateMonsterMeta)
    : ICarouselData;
