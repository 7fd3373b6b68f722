/*
 * Opens an equipment tooltip for a given wearer and closes it, returning no promise.
 */
using Tactorix.Battle.Data.Monsters;
using Tactorix.Meta.Equipment;

namespace Tactorix.Ui.Tooltips;

/// <summary>Tooltips about equipment.</summary>
public interface IEquipHints
{
    void ShowHint(SceneNode origin, IEquipDataProvider item, MonsterData wearer);

    void Hide();
}
