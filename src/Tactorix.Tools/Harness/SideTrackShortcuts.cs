using Tactorix.Meta.Results.Ranks;
using Tactorix.Server.Http;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Tools.Harness;

/// <summary>Short ways to the states of the campaign's side tracks.</summary>
internal static class SideTrackShortcuts
{
    /// <summary>
    /// As <see cref="CampaignShortcuts.WinCampaign"/>, with the trophy of the last won fight's sector started now and advanced by its wins.
    /// </summary>
    public static void WinWithTrophy(this ServedGame game, int wins, bool isTold = true)
    {
        const int FightsPerSector = 10;
        game.EditProfile(profile =>
        {
            profile.Bits.Remove("TrophyBit");
            var bit = profile.Bit("TrophyBit", Answers.Date(game.Now));
            bit["trophy_id"] = (wins - 1) / FightsPerSector + 1;
            bit["progress"] = (wins - 1) % FightsPerSector + 1;
            bit["start_datetime"] = Answers.Date(game.Now);
        });
        game.WinCampaign(wins, isTold);
    }

    /// <summary>The one item of the top window that is switched on, and whose path ends like this.</summary>
    public static SceneItem Find(this ServedGame game, string pathEnd)
    {
        var all = new List<Transform>();
        ServedGame.TopWindow!.GetAllInChildren(all, inactive: false);
        var found = all.FindAll(item => ServedGame.PathOf(item.Owner).EndsWith("/" + pathEnd, StringComparison.Ordinal));
        game.Check(found.Count == 1, $"{ServedGame.TopWindow.Name} shows {found.Count} of {pathEnd}");
        return found[0].Owner;
    }

    public static void Press(this ServedGame game, string pathEnd) => game.Click(game.Find(pathEnd));

    /// <summary>Clicks, and waits until the window that this opens has come to rest.</summary>
    public static T Open<T>(this ServedGame game, string path)
        where T : WindowScriptCore<T>
    {
        game.Press(path);
        var window = game.UntilShown<T>();
        game.Rest(1.5f);
        return window;
    }

    /// <summary>Dismisses the rank-ups that experience has brought, and returns their number.</summary>
    public static int CloseRankUps(this ServedGame game)
    {
        var count = 0;
        for (game.Rest(2); RankUpWindow.IsInstantiatedAndShown(); game.Rest(2), count++)
        {
            game.Check(count < 10, "The rank-up window doesn't close");
            game.Press("Take");
        }
        return count;
    }
}
