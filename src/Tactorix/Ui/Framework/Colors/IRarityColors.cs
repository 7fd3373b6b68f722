using Tactorix.Battle.Data.Monsters;

namespace Tactorix.Ui.Framework.Colors;

/// <summary>The colours that stand for rarities.</summary>
public interface IRarityColors : IService
{
    /// <summary>The colour in which a monster is named on the battlefield.</summary>
    Color GetBattleFieldMonsterColor(Rarity rarity);
}
