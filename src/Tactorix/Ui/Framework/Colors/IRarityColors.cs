using Tactorix.Battle.Data.Monsters;

namespace Tactorix.Ui.Framework.Colors;

/// <summary>The colours of the rarities.</summary>
public interface IRarityColors : IService
{
    /// <summary>The colour of a monster's name on the battlefield.</summary>
    Color GetBattleFieldMonsterColor(Rarity rarity);
}
