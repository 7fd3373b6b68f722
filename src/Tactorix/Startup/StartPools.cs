/*
 * Lists the node pools to prepare at the start, each as a pair of delegates made by Of: one begins
 * loading the blueprint, the other creates the pool. Of only wraps this work; it is done when the
 * delegates are called.
 */
using Tactorix.Battle.Screens.Labels;
using Tactorix.Battle.Screens.UnitInfo;
using Tactorix.Battle.View.Units;
using Tactorix.Meta.Equipment.Views;
using Tactorix.Meta.Heroes.Collection;
using Tactorix.Meta.Hub.DailyBonus.Windows;
using Tactorix.Meta.Results.Leagues;
using Tactorix.Ui.Effects.Texts;
using Tactorix.Ui.Framework.Pools;

namespace Tactorix.Startup;

/// <summary>The pools that are filled at the game's start, in the order of their creation. A feature adds its own here.</summary>
internal static class StartPools
{
    public static IReadOnlyList<StartPool> All { get; } =
    [
        Of<BattleUnitAnimator>(20, allowGrow: true),
        Of<MetaMonsterVisual>(1, allowGrow: true),
        Of<LeagueRankingItem>(1, allowGrow: true),
        Of<FlyText>(1, allowGrow: false),
        Of<StatBuffText>(10, allowGrow: true),
        Of<StatFlyText>(10, allowGrow: true),
        Of<SeasonRewardsItem>(1, allowGrow: true),
        Of<DailyBonusReward>(1, allowGrow: false),
        Of<InventoryItem>(1, allowGrow: true),
    ];

    /// <summary>
    /// The first delegate gives null instead of a load when T has no DefaultBlueprintAttribute. The
    /// path comes from that attribute, so a pooled type names its own blueprint.
    /// </summary>
    private static StartPool Of<T>(int size, bool allowGrow)
        where T : SceneNode => new(
            () => typeof(T).GetAttribute<DefaultBlueprintAttribute>() is { } named ? Resources.LoadAsync<SceneItem>(named.Path) : null,
            () => InstantiateHelper.CreatePool<T>(size, allowGrow));
}
