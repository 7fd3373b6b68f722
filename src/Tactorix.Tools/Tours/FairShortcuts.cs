using Tactorix.Events.MiniEvents;
using Tactorix.Events.Views;

namespace Tactorix.Tools.Tours;

/// <summary>Short ways for tours and tests to the live events.</summary>
internal static class FairShortcuts
{
    public static IMiniEventDataController Events => Locator.Require<IMiniEventDataController>();

    /// <summary>Unlocks the fair, and with it everybody's first week.</summary>
    public static void OpenFair(this ServedGame game)
    {
        game.ReachLeague(6);
        game.WinCampaign(9);
        game.Restart();
        game.Rest();
    }

    /// <summary>From the hub, by its button.</summary>
    public static MiniEventsMainWindow EnterFair(this ServedGame game)
    {
        game.Click("RightColumn/Events");
        var window = game.UntilShown<MiniEventsMainWindow>();
        game.Rest(1.5f);
        return window;
    }

    /// <summary>Lets days pass until an event runs.</summary>
    public static void WaitForEvent(this ServedGame game, int eventId)
    {
        for (var day = 0; !IsRunning(); day++)
        {
            game.Check(day < 60, $"The event {eventId} does not come");
            game.Skip(TimeSpan.FromDays(1));
            game.Restart();
            game.Rest();
        }

        bool IsRunning() => Events.ActiveShopDatas.ContainsKey(eventId) || Events.ActiveQuestDatas.ContainsKey(eventId)
            || Events.ActiveChainDatas.ContainsKey(eventId) || Events.ActiveRouletteDatas.ContainsKey(eventId);
    }

    /// <param name="type">A group of events, or "news".</param>
    public static void OpenSection(this ServedGame game, string type)
    {
        game.Click(MiniEventsMainWindow.instance.Sections.First(tab => tab.SectionType == type));
        game.Rest(2);
    }

    /// <summary>Clicks the tab of an event, which lies in the section that is open.</summary>
    public static void OpenEvent(this ServedGame game, int eventId)
    {
        game.Click(MiniEventsMainWindow.instance.Tabs.First(tab => tab.DataId == eventId));
        game.Rest(2);
    }
}
