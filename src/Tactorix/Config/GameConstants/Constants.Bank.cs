using Tactorix.Config.Parsing;
using Tactorix.Config.Unlocks;
using Tactorix.Economy.Shop;
using static Tactorix.Config.GameConstants.ConstantRules;

namespace Tactorix.Config.GameConstants;

/// <summary>Bank pages and offers.</summary>
public sealed partial class Constants
{
    /// <summary>The order of the bank's pages.</summary>
    public static List<BankVisualUtils.Page> bank_window_pages_seq => Current.Kept("bank_window_pages_seq", Enums<BankVisualUtils.Page>);

    /// <summary>The order in which the bank looks for a page to open with emphasis.</summary>
    public static List<BankVisualUtils.Page> BankWindowPagesPriority =>
        Current.Kept("bank_window_pages_priority", Enums<BankVisualUtils.Page>);

    /// <summary>Whether a page is shown; one without a constant always is.</summary>
    public static bool BankWindowPagesUnlocked(BankVisualUtils.Page page) => IsMet(
        Current.Made(() => Family((BankVisualUtils.Page p) => "bank_window_page_unlock_" + LowerName(p), Unlock)), page);

    public static bool bundle_window_show_unlocked => Current.Kept("bundle_window_show_lock", Unlock).IsUnlocked();

    public static bool bundle_recharge_show_unlocked => Current.Kept("bundle_recharge_show_lock", Unlock).IsUnlocked();

    public static bool bundle_starter_pack_unlocked => Current.Kept("bundle_starter_pack_lock", Unlock).IsUnlocked();

    /// <summary>The order of offer groups, by visual type.</summary>
    public static List<string> bundle_window_pages_seq => ForGood("bundle_window_pages_seq", Strings);

    /// <summary>JSON: records of BundleGroupId, BundleGroupPriority and Childs.</summary>
    public string BundleNextBundleGroupMap => Kept("bundle_next_bundle_group_map", Text);

    /// <summary>"offer:monster" pairs: these offers show the monster as their large reward.</summary>
    public static string BundlesWithBigMonsterReward => ForGood("bundles_with_big_monster", Text);

    /// <summary>The windows whose appearance lets offers be shown.</summary>
    public static List<string> WindowsForShowBundles => Current.Kept("windows_for_show_bundles", Strings);

    public static int MaxBundlesPerMainWindow => Current.Kept("max_count_bundles_for_show_per_mainwindow", Int, IsZero);

    public static int MaxBundlesPerSession => Current.Kept("max_count_bundles_for_show_per_session", Int, IsZero);

    public static bool use_cached_bundles => ForGood("use_cached_bundles", Bool);

    public static IReadOnlyHashSet<string> AlwaysShownVisualTypesBundleGroups =>
        ForGood("always_shown_visual_types_bundle_groups", text => ParseUtility.ParseToSet(text, ','));

    public static bool save_prices_request_is_enabled => instance?.Kept("save_prices_request_is_enabled", Bool) ?? false;

    public static bool server_af_purchases_enable => instance?.Kept("server_af_purchases_enable", Bool) ?? false;

    private static string LowerName<T>(T name) where T : struct, Enum => name.ToString().ToLowerInvariant();

    private static bool IsMet<T>(Dictionary<T, BinaryUnlock> unlocks, T of) where T : struct, Enum =>
        !unlocks.TryGetValue(of, out var unlock) || unlock.IsUnlocked();
}
