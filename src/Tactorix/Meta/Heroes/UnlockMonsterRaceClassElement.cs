/*
 * Fills one badge and its plural name from a monster, for either its race or its class as the
 * caller chooses.
 */
using Tactorix.Battle.Data.Monsters;
using Tactorix.Config.Texts;

namespace Tactorix.Meta.Heroes;

/// <summary>A friend's race or class: the badge, and the name in the plural.</summary>
public sealed class UnlockMonsterRaceClassElement : SceneNode
{
    // From the blueprint.
    private CanvasText _name = null!;
    private RaceClassElement _raceClass = null!;

    public RaceClassElement RaceClass => _raceClass;

    public void Init(MonsterData monsterData, bool isRace, bool needColoredName)
    {
        if (isRace)
            _raceClass.Init(monsterData.race, locked: false, isFaded: false);
        else
            _raceClass.Init(monsterData.monsterClass, locked: false, isFaded: false);
        Localization.Localize(
            _name,
            isRace ? MonsterDataUtils.GetPluralRaceName(monsterData.race) : MonsterDataUtils.GetPluralClassName(monsterData.monsterClass));
        // The badge's Init above throws when the visual table lacks the race or class, so these
        // lookups come after one that has succeeded. When false, the label keeps the colour it
        // has.
        if (needColoredName)
            _name.Color = isRace
                ? RaceInfoHelper.GetRaceInfo(monsterData.race)!.color
                : ClassInfoHelper.GetClassInfo(monsterData.monsterClass)!.color;
    }
}
