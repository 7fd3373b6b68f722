using Tactorix.Battle.Data.Monsters;
using Tactorix.Battle.Data.Synergies;

namespace Tactorix.Meta.Heroes;

/// <summary>The badge of a race or a class.</summary>
public sealed class RaceClassElementWdgt : SceneNode
{
    private const float Faded = 0.5f;

    private SpriteWidget icon = null!; // from the blueprint
    private Race? _race;
    private Class? _class;

    public void Init(Race race, bool locked, bool isFaded)
    {
        (_race, _class) = (race, null);
        Show("race_" + race, locked, isFaded);
    }

    public void Init(Class monsterClass, bool locked, bool isFaded)
    {
        (_race, _class) = (null, monsterClass);
        Show("class_" + monsterClass, locked, isFaded);
    }

    /// <summary>The synergy of what the badge stands for.</summary>
    public SynergyData? GetSynergyData() => SynergyDataHelper.SynergyDataList.FirstOrDefault(
        synergy => _class is { } shown ? synergy.synergyForClass == shown : synergy.synergyForRace == _race);

    private void Show(string sprite, bool locked, bool isFaded)
    {
        icon.SpriteName = sprite.ToLowerInvariant();
        icon.Alpha = locked || isFaded ? Faded : 1;
    }
}
