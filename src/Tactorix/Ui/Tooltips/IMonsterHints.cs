using Tactorix.Battle.Data.Monsters;
using Tactorix.Battle.Data.Synergies;
using Tactorix.Battle.Simulation.Units;

namespace Tactorix.Ui.Tooltips;

/// <summary>Tooltips about a monster, each beside the object that it explains.</summary>
public interface IMonsterHints
{
    void ShowMonsterAllStatsHint(SceneNode origin, MonsterData monster);

    void ShowMonsterAllStatsHint(SceneNode origin, IFieldUnit unit);

    void ShowMonsterOneStatHint(SceneNode origin, MonsterData monster, StatType stat);

    void ShowMightHint(SceneNode origin, string title, string text, bool isFoiled);

    /// <param name="inMonsterWindow">Leaves room for the window of heroes.</param>
    void ShowSkillInfoHint(SceneNode origin, string title, string text, bool isFoiled, bool inMonsterWindow);

    void ShowSynergyHint(SceneNode origin, SynergyExportData synergy);
}
