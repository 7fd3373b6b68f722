using System.Diagnostics.CodeAnalysis;
using Cronos;
using Tactorix.Config.Currencies;
using Tactorix.Config.Texts;
using Tactorix.Config.Unlocks;
using Tactorix.Economy.Rewards;
using Tactorix.Events.BattlePass;
using Tactorix.Events.MiniEvents;
using Tactorix.Meta.Quests;
using Tactorix.Startup;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Events;

/// <summary>What the live events' rules and screens share.</summary>
public static partial class MiniEventUtils
{
    /// <summary>Before the id of a lot of a chain, in records and purchases.</summary>
    public const string MiniEvenChainLotPrefix = "C";

    /// <summary>Before the id of a lot of a shop, in records and purchases.</summary>
    public const string MiniEvenShopLotPrefix = "V";

    /// <summary>The events' window, as purchases name it.</summary>
    public const string WindowName = "MiniEventsMainWindow";

    public static MiniEventType StringToMiniEventType(string text)
    {
        switch (text)
        {
            case "quest":
                return MiniEventType.QuestMiniEvent;
            case "quest_chain":
                return MiniEventType.QuestChainMiniEvent;
            case "bundles":
                return MiniEventType.BundleMiniEvent;
            case "lot_chain":
                return MiniEventType.ChainMiniEvent;
            case "shop":
                return MiniEventType.ShopMiniEvent;
            case "roulette":
                return MiniEventType.RouletteMiniEvent;
            case "login_bonus":
                return MiniEventType.LoginBonus;
            default:
                Log.Error("Can't identify event type of a mini event data object. Event type: " + text);
                return MiniEventType.Unidentified;
        }
    }

    /// <summary>Reads a cell of types and a cell of as many values.</summary>
    public static List<IMiniEventUnlockData> ParseUnlockList(string unlockTypes, string unlockValues) =>
        [.. UnlockDataUtils.ParseUnlockList(unlockTypes, unlockValues)];

    public static CronExpression? ParseStringToCronExpression(string cron) => CronExpressionUtils.ParseStringToCronExpression(cron);

    public static bool ParseString01ToBool(string text) => text.Trim() == "1";

    /// <summary>Reads rewards from parallel columns. No type at all means none.</summary>
    public static List<IReward> CreateRewardsFromData(string[] types, string[] ids, string[] quantities) =>
        types is [] or [null or "", ..] ? [] : [.. types.Select((type, i) => RewardFactory.CreateReward(type, ids[i], quantities[i]))];

    /// <summary>Reads a date in exactly this format. Any other text is logged, and gives the smallest date.</summary>
    public static DateTime ParseDateTimeFromString(string text, string format) => MyUtil.ParseDateTimeFromString(text, format);

    public static T? JsonStringToObject<T>(string json) => MyUtil.JsonStringToObject<T>(json);

    /// <summary>Only logs.</summary>
    public static void ThrowExceptionOnDevOrLogError(string message) => MyUtil.ThrowExceptionOnDevOrLogError(message);

    public static void OpenUrlFunction(string url) => MyUtil.OpenUrlFunction(url);

    public static string GetShortNumberString(int number) => MyUtil.GetShortNumberString(number);

    public static string ApplyEndings(string text, int? defaultValue = null) => LocalizationUtils.ApplyEndings(text, defaultValue);

    /// <summary>Null, with an error in the log, if the player doesn't have the quest.</summary>
    public static IQuestDataMiniEvent? GetQuestDataById(int id)
    {
        if (QuestUtils.GetQuestDataById(id) is IQuestDataMiniEvent quest)
            return quest;
        Log.Error($"[Quests] Cannot get quest by id: {id}!");
        return null;
    }

    /// <summary>The quest and its followers, as far as the player has them.</summary>
    public static List<IQuestDataMiniEvent> GetQuestChainByStartingID(int id) =>
        [.. QuestUtils.GetQuestChainByStartingId(id).OfType<IQuestDataMiniEvent>()];

    /// <summary>Makes a quest that the player doesn't have yet, only to show it.</summary>
    public static bool TryGenerateInactiveQuestData(int id, [NotNullWhen(true)] out IQuestDataMiniEvent? quest) =>
        QuestUtils.TryCreateInactiveQuest(id, out quest);

    /// <summary>What keeps a quest locked; empty if nothing does.</summary>
    public static string GetQuestLockString(IQuestDataMiniEvent quest) => QuestLocalizationUtils.GetLockString((IQuestData)quest);

    public static IBattlePass? GetCurrentBattlePass() => Locator.GetService<IBattlePassController>()?.GetCurrentBattlePass();

    /// <summary>Helps a player who can't pay for something of an event.</summary>
    public static void TryToOpenInstantBuy(ResourceType resourceType, int resourceDeficit, Action? onClosed = null) =>
        WindowSwitcher.TryToOpenInstantBuy(resourceType, resourceDeficit, WindowName, onClosed);

    public static void OpenFacebookPage() => ExternalLinksUtils.OpenFacebookPage();

    public static void OpenDiscordPage() => ExternalLinksUtils.OpenDiscordPage();
}
