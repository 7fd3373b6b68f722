/*
 * Plays one battle pass through its stages, from a single claimed level to the final reward, and
 * pictures each of them with Look. Walk is one sequence on shared game state, so its steps can't
 * be reordered: every claim needs the stamps granted before it, and ClaimRewards returns only when
 * the reward window is gone and the next click can land. BuyLevels runs inside that sequence,
 * while the pass window is open. ShowLayouts comes after Back and sets up two reward widgets
 * without any window.
 */
using Tactorix.Economy.Rewards;
using Tactorix.Events.BattlePass.Premium;
using Tactorix.Events.BattlePass.Strip;
using Tactorix.Events.BattlePass.Strip.Layouts;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Tools.Tours;

/// <summary>The Season Menu's windows and layouts of widgets, which the game doesn't open, on the real modules.</summary>
internal sealed class MenuStripTour : Tour
{
    protected override void Walk()
    {
        Game.WinCampaign(8);
        Game.GiveStamps(400);
        Game.Grant("resource", "gems", 3000);
        BattlePassWindow.ShowBattlePass(MenuShortcuts.Pass, onShown: null);
        var window = Game.UntilShown<BattlePassWindow>();
        Game.Rest(3);
        Look();
        // First throws if the slider has no cell for the current level among those it shows, so
        // the slider must stand at that level here.
        var level = window.GetInChildren<BattlePassRewardsSlider>()!.Shown.First(level => level.Level == MenuShortcuts.Pass.Level);
        Game.Click(level.Transform.Child("Face/Claim")!.Owner);
        Game.ClaimRewards();
        Game.Rest(2);
        BuyLevels();
        Game.Click("Golden/Buy");
        Game.UntilShown<BattlePassOfferWindow>();
        Game.Rest();
        Game.Press("Center/Buy");
        Game.ClaimRewards();
        Game.Rest(1);
        Look("golden");
        Game.GiveStamps(3000);
        Game.Rest(3);
        Look("full");
        Game.Click("FinalReward/Claim");
        Game.ClaimRewards();
        Game.Rest(2);
        Look("taken");
        Game.CheckAgreement();
        Game.Back();
        Game.Rest();
        ShowLayouts();
    }

    private void BuyLevels()
    {
        BattlePassBuyLevelsWindowOld.ShowBattlePassBuyLevelsWindow(MenuShortcuts.Pass);
        Game.UntilShown<BattlePassBuyLevelsWindowOld>();
        Game.Rest();
        Look();
        for (var i = 0; i < 6; i++)
            Game.Click("Frame/Plus");
        Game.Rest();
        Look("more");
        Game.Click("Frame/Buy");
        Game.ClaimRewards();
        Game.Rest(2);
        Look("bought", nameof(BattlePassWindow));
    }

    private void ShowLayouts()
    {
        var sheet = Blueprint.Clone(Resources.Load<SceneItem>("Blueprints/BattlePass/Strip/Layouts")!, WindowManager.instance.Transform);
        WindowManager.instance.SetEventSystemState(WindowType.WDGT);
        var data = MenuShortcuts.Passes.GetConfig().GetBattlePasses();
        // OfType drops seasons whose final reward is null. A free lot may hold several rewards, so
        // seven lots can add more than seven entries.
        List<IReward> rewards =
        [
            .. data.Select(season => season.FinalReward).OfType<IReward>(),
            .. data[0].GetFreeLots().Take(7).SelectMany(lot => lot.GetRewards()),
        ];
        var custom = sheet.GetInChildren<CustomRewardElementAnimated>()!;
        var rows = sheet.GetInChildren<MultipleGridRewardElementAnimated>()!;
        custom.SetRewards(rewards);
        rows.Init([.. rewards.TakeLast(7)]);
        // Holds only for exactly seven rewards, so the list above must have at least that many.
        Game.Check(rows.RowCount == 2, "Seven rewards must take two rows");
        custom.AnimateShow();
        rows.AnimateShow();
        Game.Rest(2);
        Look("layouts", "MenuStrip");
        // The same widget is filled a second time, with two rewards, to show that it copes with a
        // shorter list.
        custom.SetRewards([.. rewards.TakeLast(2)]);
        rows.AnimateHide();
        Game.Rest(2);
        Look("few", "MenuStrip");
    }
}
