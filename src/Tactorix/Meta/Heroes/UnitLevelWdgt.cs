using System.Globalization;
using Tactorix.Battle.Data.Monsters;
using Tactorix.Match;

namespace Tactorix.Meta.Heroes;

/// <summary>A monster's promotion as a number.</summary>
public sealed class UnitLevelWdgt : SceneNode
{
    private LabelWidget label = null!; // from the blueprint
    private SceneItem? foil;

    /// <summary>Shows the monster as the match has it.</summary>
    public void Init(MonsterData monster, IModeDataProvider mode) =>
        Init(monster.promote_num.ToString(CultureInfo.InvariantCulture), monster.IsFoiled && mode.UseFoil());

    public void Init(string level, bool isFoiled)
    {
        label.Text = level;
        if (foil != null)
            foil.SetActive(isFoiled);
    }

    public void Dispose()
    {
        if (foil != null)
            foil.SetActive(false);
    }
}
