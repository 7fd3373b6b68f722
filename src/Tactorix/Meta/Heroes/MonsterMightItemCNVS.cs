/*
 * Keeps the monster given to Init so that UpdateValue can write its might again after a change;
 * before Init, UpdateValue leaves the text alone.
 */
using System.Globalization;
using Tactorix.Battle.Data.Monsters;
using Tactorix.Config.Texts;

namespace Tactorix.Meta.Heroes;

/// <summary>A monster's might as a number.</summary>
public sealed class MonsterMightItemCNVS : SceneNode
{
    private CanvasText _valueTf = null!; // from the blueprint
    private MonsterData? _data;

    public void Init(MonsterData monster)
    {
        _data = monster;
        UpdateValue();
    }

    public void UpdateValue()
    {
        if (_data != null)
            Localization.Localize(_valueTf, _data.GetMight().ToString(CultureInfo.InvariantCulture));
    }
}
