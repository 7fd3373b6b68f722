using Tactorix.Analytics;
using Tactorix.Config.GameConstants;
using Tactorix.Economy.Rewards;
using Tactorix.Economy.Rewards.Windows;
using Tactorix.Economy.Shop;
using Tactorix.Economy.Shop.Screens;
using Tactorix.Meta.Customization.Screens;
using Tactorix.Meta.Hub;
using Tactorix.Meta.Tutorial.Engine;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Meta.Tutorial.Actions;

// What is done once. It stays when the step ends.

public sealed class ShowWindowAction(string attributes)
    : TutorialAction<ShowWindowAction.Attributes>(TutorialActionType.ShowWindow, attributes)
{
    public sealed class Attributes
    {
        public string windowName { get; set; } = "";
    }

    public override void Execute() => WindowManager.ShowWindow(Data.windowName, hide_other_windows: false, showFade: false);
}

public sealed class HideWindowAction(string attributes)
    : TutorialAction<HideWindowAction.Attributes>(TutorialActionType.HideWindow, attributes)
{
    public sealed class Attributes
    {
        public string windowName { get; set; } = "";
    }

    public override void Execute() => WindowManager.HideWindow(Data.windowName);
}

/// <summary>Turns to a page of the bank, which may still be closed.</summary>
public sealed class ShowBankWindowpageAction(string attributes)
    : TutorialAction<ShowBankWindowpageAction.Attributes>(TutorialActionType.SetBankWindowTab, attributes)
{
    public sealed class Attributes
    {
        public BankVisualUtils.Page page { get; set; }
    }

    public override void Execute() => BankWindow.instance.TrySetBankWindowTab(Data.page, force: true);
}

/// <summary>Says whether windows may open by themselves in the hub.</summary>
public sealed class SetShowPopupsAllowedAction(string attributes, IShowPopupsController popups)
    : TutorialAction<SetShowPopupsAllowedAction.Attributes>(TutorialActionType.SetShowPopupsAllowed, attributes)
{
    public sealed class Attributes
    {
        public bool allow { get; set; }
    }

    public override void Execute() => popups.SetShowPopupsAllowed(Data.allow);
}

public sealed class SetAndroidBackButtonActiveStateAction(string attributes)
    : TutorialAction<SetAndroidBackButtonActiveStateAction.Attributes>(TutorialActionType.SetAndroidBackButtonActiveState, attributes)
{
    public sealed class Attributes
    {
        public bool isLocked { get; set; }
    }

    public override void Execute() => AndroidBackButtonGlobalListener.SetLocked(Data.isLocked);
}

/// <summary>Proposes a name. All of it is selected, so that typing replaces it.</summary>
public sealed class SetPlayerName() : TutorialAction(TutorialActionType.SetPlayerName)
{
    public override void Execute()
    {
        var field = ChangeNameWindow.instance.Field;
        field.Value = "";
        field.Value = Constants.RandomPlayerName ?? "";
        field.SelectAll();
    }
}

/// <summary>Reports how far newcomers get.</summary>
public sealed class SendTutorialStepStatisticsAction(string attributes, ITutorialStatisticsHandler statistics)
    : TutorialAction<SendTutorialStepStatisticsAction.Attributes>(TutorialActionType.SendTutorialStepStatistics, attributes)
{
    public sealed class Attributes
    {
        /// <summary>10000 also reports the tutorial as complete.</summary>
        public int StepId { get; set; }
    }

    public override void Execute() => statistics.SendTutorialStep(Data.StepId);
}

/// <summary>
/// Rolls a chest and shows what is in it. It is granted when the progress of the lesson, which needs a reward of its own, is next saved.
/// </summary>
public sealed class AddTutorialRewardsAction(string attributes)
    : TutorialAction<AddTutorialRewardsAction.Attributes>(TutorialActionType.AddTutorialRewards, attributes)
{
    public sealed class Attributes
    {
        /// <summary>In the table "Rewards".</summary>
        public string RewardId { get; set; } = "";
    }

    public override void Execute()
    {
        var reward = TutorialRewardsProvider.Roll(Data.RewardId);
        Locator.Register<ITutorialRewardsProvider>(new TutorialRewardsProvider(reward));
        BankRewardWindow.ShowBankRewardWindowWithMonsterWindow(RewardUtils.GetChestRewardsList(reward) ?? []);
    }
}
