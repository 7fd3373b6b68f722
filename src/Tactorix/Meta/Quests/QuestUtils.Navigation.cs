/*
 * Takes the player from a quest to the screen where it can be advanced. CheckGoToAvailable decides
 * whether the button is shown, and GoToQuestLocation maps the quest's type, and for some types its
 * filters, to a window, bank page or link. Helpers handle destinations that need more than one
 * call: fights, features that may be locked, resources and events. Services are looked up at the
 * moment of use, and most destinations are quietly skipped when theirs is missing.
 */
using Tactorix.Config.Currencies;
using Tactorix.Config.Texts;
using Tactorix.Config.Unlocks;
using Tactorix.Economy.Shop;
using Tactorix.Events;
using Tactorix.Journey;
using Tactorix.Meta.Equipment;
using Tactorix.Meta.Heroes;
using Tactorix.Meta.Heroes.Collection;
using Tactorix.Meta.Hub;
using Tactorix.Meta.Hub.Home;
using Tactorix.Meta.Quests.Modulations;
using Tactorix.Meta.Settings;
using Tactorix.Meta.Tutorial;
using Tactorix.Startup;
using Tactorix.Ui.Effects.Texts;
using Tactorix.Ui.Framework.Windows;
using static Tactorix.Config.Unlocks.FeatureUnlockData;
using static Tactorix.Economy.Shop.BankVisualUtils;

namespace Tactorix.Meta.Quests;

// "Go there": the screen on which a quest's deed is done.
public static partial class QuestUtils
{
    private const int LockedTextDepth = 5;

    /// <summary>
    /// Null while no mini-event module is registered, so callers have to treat that as having no
    /// events.
    /// </summary>
    private static IMiniEventModule? MiniEvents => Locator.GetService<IMiniEventModule>();

    /// <summary>
    /// The property pattern also turns down a null quest. Both the button check and the navigation
    /// itself start from this rule.
    /// </summary>
    public static bool CanGoToQuestLocation(IQuestData questData) =>
        questData is { IsCompleted: false, QuestTypeValue: not (QuestType.VisitGameSequence or QuestType.AccountLifetime) };

    /// <summary>Whether the row of an unfinished quest shows its go-to button.</summary>
    public static bool CheckGoToAvailable(IQuestData questData) => CanGoToQuestLocation(questData) && questData.QuestTypeValue switch
    {
        QuestType.GetBattlePassPoints => QuestTypeWithUnclaimedBattlePassPoints() != QuestMetatype.None,
        QuestType.CompleteMiniEventCategory => questData.ModulationHandler.CustomCheckFitsModulation(
            QuestModulation.QuestCategory,
            category => category != questData.Category && MiniEvents?.GetMiniEventQuestDataByCategory(category) != null),
        QuestType.CompleteAllQuestsInMetatype => OtherMetatypes(questData).Any(),
        _ => true,
    };

    /// <summary>
    /// Daily is tried before weekly. A missing module compares as false, and when neither has a
    /// completed quest the enum's default value is returned, which CheckGoToAvailable compares with
    /// None.
    /// </summary>
    public static QuestMetatype QuestTypeWithUnclaimedBattlePassPoints() =>
        new[] { QuestMetatype.Daily, QuestMetatype.Weekly }.FirstOrDefault(metatype => QuestModule?.CompletedCount(metatype) > 0);

    /// <param name="button">Where the text about a locked feature rises.</param>
    public static void GoToQuestLocation(SceneNode button, IQuestData questData)
    {
        // Repeats only the basic rule. The narrower conditions of CheckGoToAvailable are not
        // tested again, so the cases below must cope when nothing suitable is left.
        if (!CanGoToQuestLocation(questData))
            return;
        // Sent before any window changes. The trigger's name ends in the quest type, so renaming
        // an enum member also changes the trigger that a tutorial has to listen for.
        Locator.GetService<ITutorialController>()?.ReceiveTrigger($"{TutorialTriggers.GoToQuest}_{questData.QuestTypeValue}");
        switch (questData.QuestTypeValue)
        {
            case QuestType.SubscribeToFacebook:
                ExternalLinksUtils.OpenFacebookPage();
                break;
            case QuestType.SubscribeToDiscord:
                ExternalLinksUtils.OpenDiscordPage();
                break;
            case QuestType.AnyLogin:
                SettingsWindow.ShowLoginWindow();
                break;
            // The range goes by the enum's numeric values: a type inserted between EnterBattle and
            // GainFame leads to the fight without being named here. SpendMultiChestCards is listed
            // apart because the range does not have to contain it.
            case (>= QuestType.EnterBattle and <= QuestType.GainFame) or QuestType.SpendMultiChestCards:
                GoToFight();
                break;
            case QuestType.MonsterLevel or QuestType.MonsterLevelUp or QuestType.MonsterSoulsSpend
                or QuestType.HaveEquippedSets or QuestType.GetSeveralMonstersToLevel:
                MetaWindow.ShowMetaWindow();
                break;
            case QuestType.Equipped:
                MetaWindow.ShowMetaWindow(filters: new(equipState: EquipState.EquipBest));
                break;
            case QuestType.GetEquip or QuestType.SummonEquip:
                WindowSwitcher.GoToBank(Page.SummonEquip);
                break;
            case QuestType.CraftEquip:
                // The window opens only if the forge is unlocked; otherwise a text rises from the
                // button.
                GoToFeature(FeatureType.forge, button, () => Locator.GetService<IForgeModule>()?.ShowWindow());
                break;
            case QuestType.CompleteQuests or QuestType.CompleteAllQuestsInMetatype:
                // Opens the first other metatype that has active quests. For a weekly quest whose
                // filter names weekly and daily, weekly is dropped and daily is opened if it has
                // any.
                WindowSwitcher.GoToQuests(OtherMetatypes(questData).FirstOrDefault(metatype => GetAllQuestsOfMetatype(metatype).Count > 0));
                break;
            case QuestType.CollectResource or QuestType.SpendResource
                or QuestType.GetResourceItem or QuestType.BuyInShop or QuestType.UseItem:
                GoToResource(questData.ModulationHandler.FirstValue(QuestModulation.Resource));
                break;
            case QuestType.UnlockMonster or QuestType.GetMonsterSouls or QuestType.GetMonstersInSummon:
                WindowSwitcher.GoToBank(Page.SummonMonsters);
                break;
            case QuestType.GetBattlePassLevels or QuestType.BuyBattlePassLevels or QuestType.GetToBattlePassLevel:
                GoToFeature(FeatureType.battle_pass, button, () => WindowSwitcher.GoToBattlePass());
                break;
            case QuestType.GetBattlePassPoints:
                WindowSwitcher.GoToQuests(QuestTypeWithUnclaimedBattlePassPoints());
                break;
            case QuestType.UnlockArena or QuestType.PlayWithArena:
                Locator.GetService<ICustomizationWindow>()?.ShowCustomization(CustomizationTabType.Field);
                break;
            case QuestType.UnlockWarlord or QuestType.PlayWithWarlord:
                Locator.GetService<ICustomizationWindow>()?.ShowCustomization(CustomizationTabType.Warlord);
                break;
            case QuestType.Summon or QuestType.SummonMonsters:
                // The quest's summon filter chooses the page; without one the monster page is
                // used.
                GoToSummonPage(GetSummonPageType(questData, SummonPageType.monster));
                break;
            case QuestType.MajorSummon:
                WindowSwitcher.GoToBank(Page.MajorSummon);
                break;
            case QuestType.MiniEventLotBuy:
                MiniEvents?.OpenRandomEventShop();
                break;
            case QuestType.CompleteMiniEventCategory:
                // The check is called for what its predicate does: it tries to open a quest of the
                // category it is handed. The result is dropped, and without a mini-event module
                // the predicate is false.
                questData.ModulationHandler.CustomCheckFitsModulation(
                    QuestModulation.QuestCategory, category => MiniEvents?.TryOpenMiniEventQuest(category) == true);
                break;
            case QuestType.IdleChestClaim or QuestType.FastRewardsClaim or QuestType.KillBossCount or QuestType.KillJourneyBoss:
                Locator.GetService<IJourneyModule>()?.ShowSectorWithClouds(fromMainWindow: true);
                break;
            case QuestType.PlayJourney:
                Locator.GetService<IJourneyModule>()?.ShowStartFight(fromMainWindow: true);
                break;
        }
    }

    /// <summary>
    /// Only a missing filter gives the default; a name that is present is left to SummonUtils to
    /// read.
    /// </summary>
    public static SummonPageType GetSummonPageType(IQuestData questData, SummonPageType @default) =>
        questData.ModulationHandler.FirstValue(QuestModulation.SummonType) is { } name ? SummonUtils.GetSummonTypeByString(name) : @default;

    /// <summary>
    /// Types without a page of their own fall through to the monster summon.
    /// </summary>
    public static void GoToSummonPage(SummonPageType type) => WindowSwitcher.GoToBank(type switch
    {
        SummonPageType.majormonster => Page.MajorSummon,
        SummonPageType.equip => Page.SummonEquip,
        _ => Page.SummonMonsters,
    });

    /// <summary>Opens an event that deals in the resource, or says when one will come.</summary>
    public static void TryOpenEventWithResource(ResourceType resource)
    {
        // The attempts stop at the first that succeeds: shop, then chain, then roulette. The
        // coming-soon text is reached only when all three have failed and there is a mini-event
        // module to ask.
        if (WindowSwitcher.TryGoToEventShop(resource) || WindowSwitcher.TryGoToEventChain(resource)
            || WindowSwitcher.TryGoToEventRoulette(resource) || MiniEvents is not { } events)
            return;
        // Zero stands for no known event. The chain is asked only when the shop gives zero: with
        // zero for the shop and two hours for the chain, the text says two hours. If both are
        // zero, nothing is shown.
        var left = events.GetTimeLeftEventsShop(resource);
        if (left == TimeSpan.Zero)
            left = events.GetTimeLeftEventsChain(resource);
        if (left != TimeSpan.Zero)
            Locator.GetService<IFlyTexts>()?.MakeFlyingText(
                Localization.Localize("#fly_text_event_coming_soon").Replace("%val%", DateTimeModule.GetTimeBetween(left)));
    }

    /// <summary>
    /// Leaves out the quest's own metatype, which would lead back to the list the quest is in. The
    /// sequence is lazy, so names are parsed as the caller asks for them, and Any or FirstOrDefault
    /// may stop before the last.
    /// </summary>
    private static IEnumerable<QuestMetatype> OtherMetatypes(IQuestData quest) =>
        quest.ModulationHandler.GetValues(QuestModulation.QuestMetatype)
            .Select(GetQuestMetatypeByString)
            .Where(metatype => metatype != quest.MetaType);

    private static void GoToFight()
    {
        // Switched off before the window changes, so that no pop-up is let in during the move. The
        // callback below must switch it on again, whatever the outcome of the move, because
        // nothing else in this class does.
        Locator.GetService<IShowPopupsController>()?.SetShowPopupsAllowed(false);
        Locator.GetService<ITutorialController>()?.ReceiveTrigger(TutorialTriggers.GoToFight);
        // Pop-ups only keep out of the way to the Play button: they are allowed again once the player has gone anywhere.
        WindowSwitcher.GoToMainWindow(showFade: true, showClouds: false).Always(() => Initializer.WaitForCondition(
            () => !MainWindow.IsInstantiatedAndFocused(), () => Locator.GetService<IShowPopupsController>()?.SetShowPopupsAllowed(true)));
    }

    /// <summary>
    /// The action is run only for an unlocked feature, so callers can pass the opening call without
    /// checking first.
    /// </summary>
    private static void GoToFeature(FeatureType feature, SceneNode button, Action open)
    {
        if (FeaturesUnlockUtils.FeatureIsUnlocked(feature))
            open();
        else
            FeaturesUnlockUtils.MakeBuildingLockedFlyText(button, feature, LockedTextDepth, "");
    }

    private static void GoToResource(string? name)
    {
        // The nullable cast keeps "no filter" apart from every real resource, including whichever
        // one has the enum's zero value.
        switch (name == null ? (ResourceType?)null : UserResourcesUtil.GetResourceTypeByString(name))
        {
            case null:
                WindowSwitcher.GoToBank(Page.Gems);
                break;
            case ResourceType.gold:
                WindowSwitcher.GoToMeta(closeOther: false);
                break;
            case ResourceType.summon_key_common or ResourceType.summon_key_uncommon or ResourceType.summon_key_special:
                WindowSwitcher.GoToBank(Page.SummonEquip);
                break;
            case ResourceType.major_summon_resource:
                WindowSwitcher.GoToBank(Page.MajorSummon);
                break;
            // The added pattern unwraps the nullable value, so that it can be passed on as a plain
            // ResourceType.
            case (ResourceType.event_shop_novice or ResourceType.event_shop_new_year or ResourceType.star_jewel or ResourceType.lucky_coin)
                and { } currency:
                TryOpenEventWithResource(currency);
                break;
            case ResourceType.coupons:
                GoToFight();
                break;
            // Resources not named above lead to the monster summon, so a new resource with another
            // source needs its own case.
            default:
                WindowSwitcher.GoToBank(Page.SummonMonsters);
                break;
        }
    }
}
