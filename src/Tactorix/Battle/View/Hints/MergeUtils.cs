using Tactorix.Battle.Data.Monsters;
using Tactorix.Battle.Data.Synergies;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Units;
using Tactorix.Config.GameConstants;
using Tactorix.Match;

namespace Tactorix.Battle.View.Hints;

/// <summary>
/// Hints about useful purchases: offers, units and hand monsters that a purchase would merge, copies of owned monsters, and synergies that
/// an offer would advance. Places are cells of the board. Hand cell and offer i are (i, i); an offer's front hint is at (i, i + 100), its
/// race hint at (i, 10), its class hint at (i, 20).
/// </summary>
public static partial class MergeUtils
{
    public const string MERGE_EFFECT_NAME = "fx_merge_unit";
    public const string MERGE_EFFECT_BACK_NAME = "fx_merge_unit_back";
    public const string MERGE_EFFECT_FRONT_NAME = "fx_merge_unit_front";
    public const string ID_EFFECT_NAME = "fx_window_shop_star_power";
    public const string SYNERGY_EFFECT_NAME = "fx_window_shop_icon_synergy";
    public const string SYNERGY_EFFECT_RHOMBUS_NAME = "fx_window_shop_icon_synergy_rhombus";
    public const string MERGE_EFFECT_TRAIL = "fx_trail_merge_unit";
    public const string MERGE_EFFECT_DISSAPPEAR = "fx_merge_shop_glow";
    public const string MERGE_EFFECT_LAST = "fx_merge";
    public const string SYNERGY_EFFECT_GLOW = "fx_sinerg_cell_glow";

    private const int FrontRows = 100;
    private const int RaceRow = 10;
    private const int ClassRow = 20;

    private static IConstants Constants => Locator.Require<IConstants>();

    /// <summary>Returns whether any offer would complete a merge.</summary>
    public static bool UnitsCanMerge(IBattleShopController shopController, IParticipantController currentController)
    {
        var offers = shopController.GetAvailableMonsters(currentController);
        foreach (var offer in offers)
        {
            if (offer != null
                && CountCopies(
                    MonsterDataUtils.IsSameForMerge, offer.Monster, offers, currentController.GetParticipant()) >= Constants.stack_cost)
                return true;
        }
        return false;
    }

    /// <summary>Shows one kind of hint at the owner's places.</summary>
    /// <param name="checkFunc">Compares two monsters.</param>
    /// <param name="count">Required number of copies besides the offer.</param>
    /// <param name="actualArmy">The places with a hint in this refresh.</param>
    public static void UnitEffect(
        Func<MonsterData, MonsterData, bool> checkFunc,
        int count,
        Dictionary<BattlePosition, MonsterData> actualArmy,
        string effectName,
        Func<BattlePosition, string, MergeEffectData> getParentByPos,
        MethodOwner methodOwner,
        IBattleShopController shopController,
        IParticipantController currentController,
        Dictionary<BattlePosition, SceneItem> activeEffects)
    {
        var offers = shopController.GetAvailableMonsters(currentController);
        var participant = currentController.GetParticipant();
        for (var i = 0; i < offers.Count; i++)
        {
            if (offers[i]?.Monster is not { } offer || CountCopies(checkFunc, offer, offers, participant) - 1 < count)
                continue;
            if (methodOwner == MethodOwner.BattleShopWindow)
                actualArmy.TryAdd(new(i, i), offer);
            else if (methodOwner == MethodOwner.BattlefieldVisual)
                AddCopies(participant.GetArmy().Select(unit => (unit.Key, unit.Value)));
            else
                AddCopies(participant.GetHand().Select(monster => (new BattlePosition(monster.Key, monster.Key), monster.Value)));

            void AddCopies(IEnumerable<(BattlePosition Place, IHandMonster Monster)> monsters)
            {
                foreach (var (place, monster) in monsters)
                {
                    if (checkFunc(monster.MonsterData, offer))
                        actualArmy.TryAdd(place, monster.MonsterData);
                }
            }
        }
        AddEffectToMonsters(actualArmy, effectName, activeEffects, getParentByPos, methodOwner);
    }

    /// <summary>Highlights the badges of offers that would advance a synergy or that count towards an active one.</summary>
    public static void NewLvlSynergyInShop(
        IBattleShopController shopController,
        IParticipantController currentController,
        Dictionary<BattlePosition, MonsterData> actualArmy,
        Func<BattlePosition, string, MergeEffectData> getParentByPos,
        MethodOwner methodOwner,
        Dictionary<BattlePosition, SceneItem> activeEffects)
    {
        var participant = currentController.GetParticipant();
        List<IUnitDataProvider> own = [.. participant.GetArmy().Values, .. participant.GetHand().Values];
        var counts = new SynergisticMonstersData(own, ArmySide.Left);
        var offers = shopController.GetAvailableMonsters(currentController);
        foreach (var synergy in CheckShopClassesAndRaces(shopController, currentController))
        {
            var (row, effectName) = synergy.IsSynergyDataForRace()
                ? (RaceRow, SYNERGY_EFFECT_NAME)
                : (ClassRow, SYNERGY_EFFECT_RHOMBUS_NAME);
            for (var i = 0; i < offers.Count; i++)
            {
                if (offers[i] is not { } offer || !ShouldShowSynergyEffect(offer, own, counts, synergy))
                    continue;
                var place = new BattlePosition(i, row);
                var anchor = getParentByPos(place, effectName);
                AddEffectToMonster(
                    place, effectName, activeEffects,
                    () => CreateEffect(place, effectName, anchor.EffectParent, activeEffects, methodOwner, null), anchor);
                actualArmy.TryAdd(place, offer.Monster);
            }
        }
    }

    /// <summary>Returns the synergies that any offer counts towards.</summary>
    public static List<SynergyData> CheckShopClassesAndRaces(IBattleShopController shopController, IParticipantController currentController)
    {
        var offers = RemoveTheSameMonsters(shopController.GetAvailableMonsters(currentController));
        return [.. SynergyDataHelper.SynergyDataList.Where(synergy =>
            offers.Exists(offer => FightUtils.IsFitForSynergy(offer.Monster, synergy)))];
    }

    /// <param name="synergisticMonstersData">The player's monsters per synergy.</param>
    public static bool ShouldShowSynergyEffect(
        IShopMonster shopMonster, List<IUnitDataProvider> playerMonsters,
        SynergisticMonstersData synergisticMonstersData, SynergyData synergyData)
    {
        if (!FightUtils.IsFitForSynergy(shopMonster.Monster, synergyData))
            return false;
        var begun = synergisticMonstersData.GetExportData(ArmySide.Left, synergyData) != null;
        if (begun && synergyData.AnyActivateRuleSatisfied(synergisticMonstersData, ArmySide.Left))
            return true;
        synergisticMonstersData.AddUnit(shopMonster.Monster, ArmySide.Left);
        var isNew = synergisticMonstersData.GetExportDataWithoutSameUnits(ArmySide.Left, synergyData, playerMonsters, shopMonster) != null;
        var completes = synergyData.AnyActivateRuleSatisfied(synergisticMonstersData, ArmySide.Left);
        synergisticMonstersData.RemoveUnit(shopMonster.Monster, ArmySide.Left);
        return isNew && (completes || begun);
    }

    /// <summary>Returns the first offer of each monster.</summary>
    public static List<IShopMonster> RemoveTheSameMonsters(IEnumerable<IShopMonster?> shopMonsters) =>
        [.. shopMonsters.OfType<IShopMonster>().DistinctBy(offer => offer.Monster.monsterId)];

    public static bool CheckSameIdInArmy(MonsterData monsterData, IParticipantController currentController) =>
        currentController.GetParticipant().GetArmy().Values.Any(unit => unit.monsterId == monsterData.monsterId);

    /// <summary>
    /// Returns whether a deactivation rule would hold with additional monsters. The list contains the synergy once per monster.
    /// </summary>
    public static bool CheckDeactivateRules(List<SynergyData> synergyListForCheck, SynergyExportData synergyExportData) =>
        synergyExportData.synergy.AnyDeactivateRuleSatisfied(
            synergyExportData.unitCount + synergyListForCheck.Count(synergy => synergy == synergyExportData.synergy), ArmySide.Left);

    /// <summary>Returns whether two monsters are of the same kind and can both still be merged, regardless of their grades.</summary>
    public static bool IdEffectCheck(MonsterData monster1, MonsterData monster2) =>
        monster1.monsterId == monster2.monsterId && monster1.starGrade < Constants.star_monsters_count
        && monster2.starGrade < Constants.star_monsters_count;

    /// <summary>Returns the badge that the effect belongs to.</summary>
    public static SynergyType EffectNameToSynergyType(string effectName) => effectName switch
    {
        SYNERGY_EFFECT_NAME => SynergyType.Race,
        SYNERGY_EFFECT_RHOMBUS_NAME => SynergyType.Class,
        _ => SynergyType.Nothing,
    };

    /// <summary>Returns the number of offers, units and hand monsters that are copies of the offer, including itself.</summary>
    private static int CountCopies(
        Func<MonsterData, MonsterData, bool> checkFunc, MonsterData offer, IReadOnlyList<IShopMonster?> offers, IParticipant participant) =>
        offers.Count(other => other != null && checkFunc(other.Monster, offer))
        + participant.GetArmy().Values.Count(unit => checkFunc(unit.MonsterData, offer))
        + participant.GetHand().Values.Count(monster => checkFunc(monster.MonsterData, offer));
}
