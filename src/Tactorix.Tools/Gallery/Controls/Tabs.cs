/*
 * Builds a row of five icon tabs and a row of three named tabs, where the scene itself keeps track
 * of which one is chosen. A tap calls Open or Choose with the tab's index, and that method sets
 * the state of every tab in its row. Both are also called once by hand after the rows are
 * complete, so that each starts with its first tab chosen.
 */
using Tactorix.Ui.Framework.Buttons;
using Tactorix.Ui.Framework.Tabs;

namespace Tactorix.Tools.Gallery.Controls;

/// <summary>Rows of tabs, each led by its owner.</summary>
public sealed class Tabs : GalleryScene
{
    private readonly List<TabButton> _icons = [];
    private readonly List<SlotTabButton> _names = [];
    private int _page;

    protected override void Build()
    {
        // The index is a new variable in each round, so each tab's action keeps its own number.
        // The positions run from -176 to 176 in steps of 88.
        foreach (var (icon, i) in new[]
        {
            "icon_helmet", "icon_attack", "icon_armor", "icon_magic", "icon_scroll",
        }.Select((icon, i) => (icon, i)))
        {
            var tab = Stage.Use<TabButton>("Blueprints/UIElements/TabButton", -176 + i * 88, 130);
            tab.SetButtonIcon(icon);
            ButtonEventListener.AddFunctionToButton(tab, () => Open(i));
            _icons.Add(tab);
        }
        foreach (var (name, i) in new[] { "Friends", "Hosts", "Arenas" }.Select((name, i) => (name, i)))
        {
            var tab = Stage.Use<SlotTabButton>("Blueprints/UIElements/SlotTab", -166 + i * 166, 20);
            tab.SetNames(name);
            tab.Init(() => Choose(i));
            _names.Add(tab);
        }
        Open(0);
        Choose(0);

        Step("the third tab pressed", () => Hand.Press(_icons[2].Transform));
        // While pressed, the tab must show a larger icon than its unpressed neighbour.
        Check("has a larger icon", () => _icons[2].button_icon.Transform.LocalScale.X > _icons[1].button_icon.Transform.LocalScale.X);
        Step("and released", () => Hand.Release());
        Check("is the chosen one", () => _page == 2 && _icons[2].isChosen && !_icons[0].isChosen);
        Step("a tap on it", () => Hand.Click(_icons[2].Transform));
        // A chosen tab has its collider switched off, so a second tap cannot reach its action.
        Check("does nothing more", () => !_icons[2].buttonCollider.Enabled);
        // Locked by rank, the tab is unavailable but keeps its collider, so it can still answer a
        // tap.
        Step("one that is not there yet", () => _icons[4].SetEnabled(false, isLockByRank: true));
        Check("can still be tapped", () => !_icons[4].isAvailable && _icons[4].buttonCollider.Enabled);

        Step("another name", () => Hand.Click(_names[1].Transform));
        // The lock comes last, because Choose gives each name a new state and would take it away
        // again.
        Step("a locked name", () => _names[2].SetState(SlotTabButton.State.Locked));
    }

    /// <summary>
    /// Goes through the whole row, so for a page from 0 to 4 exactly one tab is chosen and the one
    /// before is let go.
    /// </summary>
    private void Open(int page)
    {
        _page = page;
        for (var i = 0; i < _icons.Count; i++)
            _icons[i].SetChosen(i == page);
    }

    private void Choose(int name)
    {
        for (var i = 0; i < _names.Count; i++)
            _names[i].SetState(i == name ? SlotTabButton.State.Chosen : SlotTabButton.State.Enable);
    }
}
