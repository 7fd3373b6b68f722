/*
 * Extends ServedGame with the shop steps that tours share: opening a bank page, sitting through a
 * summon and closing its window. The methods wait for the window they concern to be shown or gone,
 * so the caller can act as soon as they return. CloseSummon clicks a button that WatchSummon waits
 * for, so it belongs after it.
 */
using Tactorix.Economy.Shop.Screens;
using Tactorix.Economy.Shop.Screens.Summons;
using Tactorix.Meta.Heroes;
using Tactorix.Ui.Framework.Buttons;
using Tactorix.Ui.Framework.Windows;
using static Tactorix.Economy.Shop.BankVisualUtils;

namespace Tactorix.Tools.Tours;

internal static class BankShortcuts
{
    public static void OpenBank(this ServedGame game, Page page)
    {
        WindowSwitcher.GoToBank(page);
        game.UntilShown<BankWindow>();
        game.Rest(1.5f);
    }

    /// <summary>Sits through a summon's show, and the new friends that it presents, until its buttons come.</summary>
    public static void WatchSummon(this ServedGame game)
    {
        game.Until(SummonRewardWindow.IsInstantiatedAndShown);
        game.Rest(0.3f);
        while (!SummonRewardWindow.instance.Transform.Child("Buttons")!.Owner.ActiveSelf)
        {
            // Either a new friend's window or the buttons may come first, so the wait ends on both
            // and the loop's condition decides whether to go round again.
            game.Until(() => UnlockMonsterWindow.IsInstantiatedAndShown()
                || SummonRewardWindow.instance.Transform.Child("Buttons")!.Owner.ActiveSelf, frame: 0.1f);
            game.MeetNewFriends();
        }
        game.Rest();
        game.Check(ButtonListener.AllButtonsInteractive, "The buttons must work again after a summon");
    }

    public static void CloseSummon(this ServedGame game)
    {
        game.Click("Buttons/Close");
        game.UntilGone<SummonRewardWindow>();
    }
}
