/*
 * Drives the collection, a friend's page and the profile by simulated clicks, so that tours can
 * name what they want by id instead of by place. The methods that open a window click, wait until
 * it is shown, rest and then return it. The others work on a window that is already open, through
 * its static instance or as the top window, so the opening step has to come first.
 */
using Tactorix.Meta.Customization.Screens;
using Tactorix.Meta.Customization.Screens.Fields;
using Tactorix.Meta.Customization.Screens.Warlords;
using Tactorix.Meta.Heroes;
using Tactorix.Meta.Heroes.Collection;
using Tactorix.Meta.Heroes.Info;
using Tactorix.Meta.Hub.Home;
using Tactorix.Meta.Hub.PlayerPanel;
using Tactorix.Ui.Framework.Buttons;

namespace Tactorix.Tools.Tours;

/// <summary>Ways through the collection and a friend's page, for tours and tests.</summary>
internal static class FriendShortcuts
{
    public const string PromoteButton = "Numbers/Promote/Button";

    public static MetaWindow OpenCollection(this ServedGame game)
    {
        game.Rest();
        game.Click("Interface/BottomLeft/Tiles/Heroes");
        var collection = game.UntilShown<MetaWindow>();
        game.Rest();
        return collection;
    }

    /// <summary>Scrolls to the friend's card and clicks it.</summary>
    public static MonsterInfoWindow OpenFriend(this ServedGame game, int monsterId)
    {
        var cards = MetaWindow.instance.Cards;
        // First throws when no adapter holds the id. VisualElement is read only after the card has
        // been centred and given half a second, since it may be null for a card out of view.
        var place = cards.visualAdapters.First(adapter => adapter.Data.monterData.monsterId == monsterId);
        cards.CenterOnElement(place, animated: false);
        game.Rest(0.5f);
        game.Click(place.VisualElement!);
        var page = game.UntilShown<MonsterInfoWindow>();
        game.Rest();
        return page;
    }

    /// <summary>Clicks, and lets the screen come to rest.</summary>
    public static void Tap(this ServedGame game, string path)
    {
        game.Click(path);
        game.Rest();
    }

    /// <summary>
    /// Finds the path under the top window once, before the press, and keeps the hand down for the
    /// given seconds.
    /// </summary>
    public static void Hold(this ServedGame game, string path, float seconds)
    {
        game.Hand.Press(ServedGame.PlaceOf(ServedGame.TopWindow!.Transform.Child(path)!.Owner));
        game.Rest(seconds, ServedGame.Frame);
        game.Hand.Release();
        game.Rest(2, ServedGame.Frame);
    }

    /// <summary>
    /// Single throws unless exactly one active cell of the open page has this uid.
    /// </summary>
    public static EquipItem PageCell(string uid) => PageCells().Single(cell => cell.GetData()!.UID == uid);

    /// <summary>What lies in the drawer of the friend's page.</summary>
    public static List<EquipItem> PageCells()
    {
        var cells = new List<EquipItem>();
        MonsterInfoWindow.instance.TabsView.InventoryPage.GetAllInChildren(cells, inactive: false);
        return cells;
    }

    public static CustomizationWindow OpenProfile(this ServedGame game)
    {
        game.Rest();
        game.Click(MainWindow.instance.GetInChildren<PlayerInfoElement>()!.GetInChildren<ButtonListener>()!);
        var window = game.UntilShown<CustomizationWindow>();
        game.Rest();
        return window;
    }

    public static void SelectHost(this ServedGame game, string id)
    {
        // The cast throws unless the warlords' skins are the tab now open.
        game.Click(((WarlordSkinTab)CustomizationWindow.instance.CurrentTab!).Slider.Cards.Single(card => card.Warlord.Id == id));
        game.Rest();
    }

    public static FieldPreviewElement SelectArena(this ServedGame game, string id)
    {
        var selected = ((FieldsTab)CustomizationWindow.instance.CurrentTab!).Cards.Single(card => card.ArenaID == id);
        game.Click(selected);
        game.Rest();
        return selected;
    }
}
