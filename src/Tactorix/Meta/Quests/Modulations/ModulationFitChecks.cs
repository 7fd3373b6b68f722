/*
 * Tests one value of one quest filter against the objects that came with a signal.
 * ModulationHandler calls Fits for each kind and its values, and needs one fitting value per kind.
 * The objects are an unordered mix, so the helpers pick them by runtime type and not by position.
 * A missing object mostly shows up as null, which then fails the comparison with the filter's
 * value.
 */
using Tactorix.Battle.Data.Monsters;
using Tactorix.Battle.Data.Synergies;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Config.Currencies;
using Tactorix.Economy.Rewards;
using Tactorix.Economy.Shop;
using Tactorix.Journey;
using Tactorix.Match;
using Tactorix.Meta.Equipment;
using Tactorix.Meta.Heroes;

namespace Tactorix.Meta.Quests.Modulations;

/// <summary>One check for each kind of filter. Each looks at the first object of the type that it needs, and fails without one.</summary>
internal static class ModulationFitChecks
{
    /// <summary>
    /// A number that is missing makes both &lt;= and &gt;= false. With the value "3",
    /// FightPositionHigherThan takes 1 to 3, while LeagueNum takes 3 and up. Streak counts must be
    /// equal: a WinStreak of "3" fits at three wins and not at four. For StreakType, "any" takes
    /// WIN and LOSE but no other result. QuestMetatype prefers the type of a quest among the
    /// objects and falls back to a bare QuestMetatype; None is refused before the comparison, as is
    /// ResourceType.no for Resource.
    /// </summary>
    public static bool Fits(QuestModulation kind, object?[] objects, string value) => kind switch
    {
        QuestModulation.ChestId => First<IRewardContainer>(objects)?.Id == value,
        QuestModulation.Resource =>
            objects.OfType<ResourceType>().FirstOrDefault() is not ResourceType.no and var resource
            && resource == UserResourcesUtil.GetResourceTypeByString(value),
        QuestModulation.MonsterRarity => Monster(objects)?.rarity == MonsterDataUtils.GetRarityByFullName(value),
        QuestModulation.Race => Monster(objects)?.race == MonsterDataUtils.GetRaceByString(value),
        QuestModulation.Gender => NotImplemented(),
        QuestModulation.Class => Monster(objects)?.monsterClass == MonsterDataUtils.GetClassByString(value),
        QuestModulation.MonsterId => Monster(objects)?.monsterId == MyUtil.SafeParseInt(value),
        QuestModulation.QuestMetatype =>
            (First<IQuestData>(objects)?.MetaType
                ?? objects.OfType<QuestMetatype>().FirstOrDefault()) is not QuestMetatype.None and var metatype
            && metatype == QuestUtils.GetQuestMetatypeByString(value),
        QuestModulation.QuestCategory => (First<IQuestData>(objects)?.Category ?? First<string>(objects)) == value,
        QuestModulation.PromoteNumOrMore => Monster(objects)?.promote_num >= MyUtil.SafeParseInt(value),
        QuestModulation.ItemRarity => First<EquipStaticData>(objects)?.Rarity == EquipDataHelper.GetItemRaritybyString(value),
        QuestModulation.ItemId => First<EquipStaticData>(objects)?.Id == value,
        QuestModulation.ItemSlot => First<EquipStaticData>(objects)?.SlotId == MyUtil.SafeParseInt(value),
        QuestModulation.FightPositionHigherThan => Number(objects) <= MyUtil.SafeParseInt(value),
        QuestModulation.StreakCount => First<StreakSeries>(objects)?.GetStreakCount == MyUtil.SafeParseInt(value),
        QuestModulation.WinStreak => First<StreakSeries>(objects) is { streakType: BattleResultEnum.WIN } streak
            && streak.GetStreakCount == MyUtil.SafeParseInt(value),
        QuestModulation.StreakType => First<StreakSeries>(objects)?.streakType is { } type
            && (IsNamed(type, value)
                || (value.Equals("any", StringComparison.OrdinalIgnoreCase) && type is BattleResultEnum.WIN or BattleResultEnum.LOSE)),
        QuestModulation.SynergyClass => Synergies(objects).Any(synergy =>
            synergy.IsSynergyDataForClass() && synergy.synergyForClass == MonsterDataUtils.GetClassByString(value)),
        QuestModulation.SynergyRace => Synergies(objects).Any(synergy =>
            synergy.IsSynergyDataForRace() && synergy.synergyForRace == MonsterDataUtils.GetRaceByString(value)),
        QuestModulation.LeagueNum => Number(objects) >= MyUtil.SafeParseInt(value),
        QuestModulation.MatchType => First<IModeDataProvider>(objects) is { } mode && IsNamed(mode.modeType, value),
        QuestModulation.SummonLotId => First<ISummonLot>(objects)?.Id == MyUtil.SafeParseInt(value),
        QuestModulation.SetRarity => First<ItemSetData>(objects)?.Rarity == EquipDataHelper.GetItemRaritybyString(value),
        QuestModulation.ArenaId or QuestModulation.WarlordId => First<ICustomizationItem>(objects)?.Id == value,
        QuestModulation.GradeNumOrMoreMonster => Monster(objects)?.starGrade >= MyUtil.SafeParseInt(value),
        QuestModulation.GradeNumOrMoreItem => First<EquipStaticData>(objects)?.innerId >= MyUtil.SafeParseInt(value),
        QuestModulation.SummonType =>
            (First<LotMonsterData>(objects)?.SummonPageType ?? First<ISummonLot>(objects)?.SummonPageType)
            == SummonUtils.GetSummonTypeByString(value),
        QuestModulation.Level => objects.OfType<Cell?>().FirstOrDefault()?.ToString() == value,
        _ => false,
    };

    /// <summary>
    /// Limited to classes so that a missing object is null, which the checks rely on with their ?.
    /// access. OfType also skips null entries. When several objects match, the first one counts.
    /// </summary>
    private static T? First<T>(object?[] objects)
        where T : class => objects.OfType<T>().FirstOrDefault();

    /// <summary>
    /// Asks for int? and not int, so that no number gives null. A default of 0 would pass
    /// FightPositionHigherThan, since 0 &lt;= 3.
    /// </summary>
    private static int? Number(object?[] objects) => objects.OfType<int?>().FirstOrDefault();

    /// <summary>
    /// A LotMonsterData with a monster wins over a plain MonsterData, wherever the two stand among
    /// the objects.
    /// </summary>
    private static MonsterData? Monster(object?[] objects) => First<LotMonsterData>(objects)?.MonsterData ?? First<MonsterData>(objects);

    /// <summary>
    /// Without a list of synergies this is an empty sequence, so the Any in the synergy checks
    /// fails and doesn't throw.
    /// </summary>
    private static IEnumerable<SynergyData> Synergies(object?[] objects) =>
        First<IEnumerable<SynergyExportData>>(objects)?.Select(active => active.synergy) ?? [];

    /// <summary>
    /// Ignores case, so "win" matches WIN. Checks that compare ids with == do not.
    /// </summary>
    private static bool IsNamed(Enum member, string name) => name.Equals(member.ToString(), StringComparison.OrdinalIgnoreCase);

    private static bool NotImplemented()
    {
        Log.Error("Modulation is not implemented.");
        return true;
    }
}
