using Tactorix.Config.Unlocks;
using Tactorix.Meta.Heroes;
using Tactorix.Meta.Hub;
using static Tactorix.Config.GameConstants.ConstantRules;

namespace Tactorix.Config.GameConstants;

/// <summary>The hub screen, its windows and the monster screen.</summary>
public sealed partial class Constants
{
    public static bool show_popups_unlocked => Current.Kept("show_popups_unlock", Unlock).IsUnlocked();

    public static BinaryUnlock mainWindowDailyBonusLock => Current.Kept("main_window_daily_bonus_unlock", Unlock);

    /// <summary>Whether an element on the hub's right is shown. Quests follow their feature, all others their constant.</summary>
    public static bool MainWindowRightElementUnlocked(MenuElementType type) => type == MenuElementType.Quests
        ? FeaturesUnlockUtils.FeatureIsUnlocked(FeatureUnlockData.FeatureType.quests)
        : IsMet(Current.Made(() => Family((MenuElementType t) => "main_window_right_element_" + LowerName(t), Unlock)), type);

    /// <summary>The conditions of an element at the hub's bottom; none without a constant.</summary>
    public static List<IUnlockData> GetMainWindowBottomElementLock(MainWindowBottomElementType type) =>
        Current.Made(() => Family((MainWindowBottomElementType t) => "main_window_bottom_element_" + LowerName(t), UnlockList))
            .GetValueOrDefault(type) ?? [];

    /// <summary>Whether the hub's castle wears its event dress.</summary>
    public static bool EventCastle3DIsActive => Current.Kept("event_castle_is_active", Bool);

    /// <summary>"window:order" pairs of the hub's window queue; order 0 marks a window shown during play.</summary>
    public static string WindowsOrder => ForGood("windows_order", Text);

    public static float ios_map_drag_mult => Current.Kept("ios_map_drag_mult", MyUtil.ParseStringToFloat);

    public static float android_map_drag_mult => Current.Kept("android_map_drag_mult", MyUtil.ParseStringToFloat);

    public static bool AndroidBackButtonLocked => Inited && ForGood("android_back_button_locked", Text) == "1";

    public static string EventLoadingPicture => ForGood("event_loading_picture_name", Text, IsEmpty);

    /// <summary>The locks of the monster screen's tabs. A malformed one is reported and leaves its tab open.</summary>
    public static IReadOnlyDictionary<MonsterInfoTabButton.MonsterInfoPage, UnlockData> MonsterWindowTabsLock =>
        MadeForGood(ReadMonsterWindowTabsLockDict);

    private static Dictionary<MonsterInfoTabButton.MonsterInfoPage, UnlockData> ReadMonsterWindowTabsLockDict()
    {
        static string Key(MonsterInfoTabButton.MonsterInfoPage tab) => "monster_info_" + LowerName(tab) + "_tab_lock";

        var locks = new Dictionary<MonsterInfoTabButton.MonsterInfoPage, UnlockData>();
        foreach (var (tab, text) in Family<MonsterInfoTabButton.MonsterInfoPage, string>(Key, Text))
            if (text.Split(':') is [var type, var value, ..])
                locks.Add(tab, new UnlockData(type, value));
            else
                Log.Error($"ReadMonsterWindowTabsLockDict. key: {Key(tab)}, val {text}is not a lock!");
        return locks;
    }
}
