/*
 * Turns one record of the table into the action object that carries it out. CreateAction takes the
 * record's type and its settings as JSON text, and its switch builds the class for that type,
 * handing over the services that class asks for out of those given to the constructor. It doesn't
 * call Execute: the caller does, and later calls Dispose to undo the action, as TestTutorialAction
 * shows. Actions are not kept, so each call gives a new one, while the services and the one
 * MatchTypeFabric are shared by the actions of the same factory.
 */
using Tactorix.Analytics;
using Tactorix.Match.Local;
using Tactorix.Match.Tutorial;
using Tactorix.Meta.Hub;
using Tactorix.Startup;

namespace Tactorix.Meta.Tutorial.Actions;

/// <summary>Makes the actions of lessons, and gives each what it needs of the game.</summary>
/// <param name="root">Where hands, frames and the like appear.</param>
public sealed class TutorialActionFabric(
    ITutorialMatchController matches, IMatchTypeProvider fightMatchType, IStartGameResolver startGameResolver, IDialogSystem dialogs,
    ITutorialStatisticsHandler statistics, Transform root, IShowPopupsController popups) : ITutorialActionFabric
{
    /// <summary>
    /// Built once from the match controller and handed to each ChangeFightMatchTypeAction, so
    /// whatever it holds is common to those made by this factory. The other actions that need the
    /// controller get it directly.
    /// </summary>
    private readonly MatchTypeFabric _matchTypes = new(matches);

    /// <summary>Throws for a type that there isn't, and for attributes that can't be read.</summary>
    public ITutorialAction CreateAction(TutorialActionData data)
    {
        // Passed on as text. Classes built on the generic TutorialAction turn it into their
        // Attributes when GivenData is first read, so a wrong value may not show before Execute: a
        // LifetimeAction with lifetime 0 is created here without complaint and throws once it is
        // executed.
        var attributes = data.AttributesJson;
        // A new type needs an arm here, or it compiles and ends in the last arm, which throws at
        // run time. The class must pass the same type to its base constructor, since
        // CreateActionData writes that one back: DelayTrigger makes a DelayTriggerAction, which
        // reports DelayTrigger. Arms without attributes, such as PauseMatch, ignore whatever
        // settings the record carries.
        return data.Type switch
        {
            TutorialActionType.ChangeFightBattleType => new ChangeFightMatchTypeAction(attributes, _matchTypes, fightMatchType),
            TutorialActionType.ShowHand => new ShowHandAction(attributes, root),
            TutorialActionType.ShowTrailHand => new ShowTrailHandAction(attributes, root),
            TutorialActionType.ShowHighlight => new ShowHighlightAction(attributes, root),
            TutorialActionType.LimitedArea => new LimitedAreaAction(attributes),
            TutorialActionType.PauseMatch => new PauseMatchAction(matches),
            TutorialActionType.SetTutorialMode => new SetTutorialModeAction(attributes, matches),
            TutorialActionType.StartGameFromFight => new StartGameFromFightAction(startGameResolver),
            TutorialActionType.StartGameFromCreative => new StartGameFromCreativeAction(attributes, startGameResolver),
            TutorialActionType.StartGameFromNewbieFlow => new StartGameFromNewbieFlowAction(attributes, startGameResolver),
            TutorialActionType.StartGameFromPVEFight => new StartGameFromPVEFightAction(),
            TutorialActionType.OverrideCreativeLevel => new OverrideCreativeLevelAction(attributes),
            TutorialActionType.ReplaceUserShop => new ReplaceUserShopAction(attributes, matches),
            TutorialActionType.UserShopQueue => new UserShopQueueAction(attributes, matches),
            TutorialActionType.GiveEnemyUnit => new GiveEnemyUnit(attributes, matches),
            TutorialActionType.ShowDialogHint => new ShowDialogHintAction(attributes, dialogs, root),
            TutorialActionType.ShowDialogPhrase => new ShowDialogPhraseAction(attributes, dialogs),
            TutorialActionType.ShowJourneyDialog => new ShowJourneyDialogAction(attributes),
            TutorialActionType.AddTemporaryTrigger => new AddTemporaryTriggerAction(attributes),
            TutorialActionType.AddClickAnywhereTrigger => new AddClickAnywhereTriggerAction(attributes, root),
            TutorialActionType.SkipPreparePhase => new SkipPreparePhaseAction(matches),
            TutorialActionType.SetPlayersData => new SetPlayersDataAction(attributes),
            TutorialActionType.SendTutorialStepStatistics => new SendTutorialStepStatisticsAction(attributes, statistics),
            TutorialActionType.ShowIntroVideo => new ShowIntroVideoAction(startGameResolver),
            TutorialActionType.SetBankWindowTab => new ShowBankWindowpageAction(attributes),
            TutorialActionType.LockShop => new LockShopAction(),
            TutorialActionType.SetShowPopupsAllowed => new SetShowPopupsAllowedAction(attributes, popups),
            TutorialActionType.SetAndroidBackButtonActiveState => new SetAndroidBackButtonActiveStateAction(attributes),
            TutorialActionType.OpenShop => new OpenShopAction(),
            TutorialActionType.SetPlayerName => new SetPlayerName(),
            TutorialActionType.ShowHandWithTimer => new ShowHandWithTimer(attributes, root),
            TutorialActionType.CloseShop => new CloseShopAction(),
            TutorialActionType.ShowWindow => new ShowWindowAction(attributes),
            TutorialActionType.DelayTrigger => new DelayTriggerAction(attributes),
            TutorialActionType.LockUnitDrag => new LockUnitDragAction(),
            TutorialActionType.DisableEnemyShopRefresh => new DisableEnemyShopRefresh(matches),
            TutorialActionType.EnableEnemyShopRefresh => new EnableEnemyShopRefresh(matches),
            TutorialActionType.LifetimeAction => new TutorialLifetimeAction(attributes),
            TutorialActionType.AddTutorialRewards => new AddTutorialRewardsAction(attributes),
            TutorialActionType.HideWindow => new HideWindowAction(attributes),
            TutorialActionType.LockMultiPromoteMonster => new LockMultiPromoteMonsterAction(),
            TutorialActionType.ShowHighlightWithTimer => new ShowHighlightActionWithTimer(attributes, root),
            _ => throw new ArgumentOutOfRangeException(nameof(data), data.Type, "There is no such action"),
        };
    }
}
