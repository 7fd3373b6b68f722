/*
 * Owns a screen edge's buttons in an ordered list, and that order alone decides where each one
 * stands. AddButton builds a button from the template, fills it and inserts it; RemoveButton takes
 * it out and destroys it. Both end with Place, which lays out all buttons anew, so no gaps remain.
 * Names serve as keys and are unique within the list.
 */
using System.Numerics;
using Tactorix.Ui.Framework;
using Tactorix.Ui.Framework.Buttons;

namespace Tactorix.Meta.Hub.SideButtons;

/// <summary>Keeps named buttons in columns of four along a screen's edge. Further columns grow away from that edge.</summary>
public sealed class MapSideButtonController : SceneNodeExt
{
    private const float ELEMENTS_GAP = 90;
    private const int PerColumn = 4;
    private const string Template = "Blueprints/MapSideButton";

    private readonly List<MapSideButton> buttons = [];

    /// <summary>In their order.</summary>
    public IReadOnlyList<MapSideButton> Buttons => buttons;

    /// <param name="placeNum">From 0; beyond the last one for the end.</param>
    /// <param name="signalAction">Fills the button now, and whenever it is refreshed.</param>
    /// <param name="updateAction">Runs in every frame.</param>
    public void AddButton(
        int placeNum, string name, string image, Action<MapSideButton>? signalAction,
        Action<MapSideButton>? updateAction, Action? onClicked, bool setLocked)
    {
        // A name that is taken leaves the existing button as it was, with its picture, place and
        // callbacks.
        if (HasButton(name))
            return;
        var button = Owner.AddChild(Resources.Load<SceneItem>(Template)!).Get<MapSideButton>()!;
        button.Name = name;
        button.Init(name, image, updateAction, signalAction);
        button.SetPimpEnabled(false, "");
        button.SetLockEnabled(setLocked);
        // Runs after the defaults above, so signalAction can override the lock and the pimp. The
        // button isn't in the list yet, so HasButton still says false for it here.
        button.UpdateButton();
        if (onClicked != null)
            ButtonEventListener.AddFunctionToButton(button, onClicked);
        // With three buttons, place 10 becomes 3 and appends, while -1 becomes 0.
        buttons.Insert(Math.Clamp(placeNum, 0, buttons.Count), button);
        Place();
    }

    public void RemoveButton(string name)
    {
        if (buttons.Find(button => button.buttonName == name).Live() is not { } removed)
            return;
        buttons.Remove(removed);
        Destroy(removed.Owner);
        Place();
    }

    public void RemoveButtonsWithPrefix(string prefix, IReadOnlyCollection<string>? except = null)
    {
        // Walks over a copy of the names, because RemoveButton changes the list during the loop.
        foreach (var name in buttons.ConvertAll(button => button.buttonName))
        {
            if (name.StartsWith(prefix, StringComparison.Ordinal) && except?.Contains(name) != true)
                RemoveButton(name);
        }
    }

    public bool HasButton(string name) => buttons.Exists(button => button.buttonName == name);

    public void RefreshButton(string name) => buttons.Find(button => button.buttonName == name).Live()?.UpdateButton();

    /// <summary>
    /// A signalAction that runs from here must not add or remove buttons: List.ForEach throws when
    /// its list changes.
    /// </summary>
    public void FireButtonsUpdate() => buttons.ForEach(button => button.UpdateButton());

    private void Place()
    {
        // The sign of the position tells the edge: negative is left, where columns grow to the
        // right; zero counts as right.
        var side = Transform.Position.X < 0 ? -1 : 1;
        // Index 5 is in the second column, second row: on the right edge it stands at (-90, -90),
        // on the left at (90, -90).
        foreach (var (i, button) in buttons.Index())
            button.Transform.LocalPosition = new Vector3(-side * (i / PerColumn), -(i % PerColumn), 0) * ELEMENTS_GAP;
    }
}
