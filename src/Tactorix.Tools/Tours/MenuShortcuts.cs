using Tactorix.Events.BattlePass;
using Tactorix.Events.BattlePass.Tab;
using Tactorix.Meta.Quests.Views;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Tools.Tours;

/// <summary>Short ways to a later state of the Season Menu.</summary>
internal static class MenuShortcuts
{
    public static IBattlePassController Passes => Locator.Require<IBattlePassController>();

    public static IBattlePass Pass => Passes.GetCurrentBattlePass()!;

    /// <summary>Opens the tab as the hub's button does, and waits until the plates are served.</summary>
    public static BattlePassView OpenMenu(this ServedGame game, float rest = 2)
    {
        WindowSwitcher.GoToBattlePass();
        var window = game.UntilShown<QuestWindow>();
        game.Rest(rest);
        return window.GetInChildren<BattlePassView>()!;
    }

    public static void GiveStamps(this ServedGame game, int count) => game.Grant("battle_pass", "points", count);

    /// <summary>Opens the golden row without a purchase.</summary>
    public static void GiveGoldenRow(this ServedGame game) => game.Grant("battle_pass", "premium", 1);
}
