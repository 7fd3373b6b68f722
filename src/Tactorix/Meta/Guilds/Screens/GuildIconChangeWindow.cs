/*
 * Shows all guild badges in a grid, marks one of them, and hands its name to the caller on
 * confirmation. The static entry point stores the callback and prepares the grid before it asks
 * the window manager to show the window. The badges are created at the first opening and reused
 * later; each opening initializes them again and selects the caller's current badge. A click on a
 * badge only moves the selection, and nothing is reported until the confirm button is pressed.
 */
using System.Numerics;
using Tactorix.Ui.Framework;
using Tactorix.Ui.Framework.Buttons;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Meta.Guilds.Screens;

/// <summary>Lets the player choose a badge.</summary>
public sealed class GuildIconChangeWindow : WindowScriptCore<GuildIconChangeWindow>
{
    /// <summary>
    /// Filled once and kept between openings. It being empty is the sign that the grid has not been
    /// built yet.
    /// </summary>
    private readonly List<GuildBadge> allBadges = [];

    // From the blueprint.
    private WidgetGrid BadgesGrid = null!;
    private SceneItem CloseButton = null!, BgButton = null!, ConfirmBadgeButton = null!;
    private SceneItem GuildBadgeActiveContainer = null!;
    private float Scale = 0.57632f;

    private Action<string>? onConfirmBadge;
    private string _curBadge = "";

    /// <param name="onConfirmBadgeAction">Gets the name of the badge that the player has confirmed.</param>
    public static void ShowGuildIconChangeWindow(string curBadge, Action<string>? onConfirmBadgeAction, Action? onHidedAction)
    {
        instance.onConfirmBadge = onConfirmBadgeAction;
        instance.PrepareForShow(curBadge);
        WindowManager.ShowWindow(NAME, hide_other_windows: false, showFade: false, onHide: onHidedAction);
    }

    protected override void OnStarted()
    {
        ButtonEventListener.AddFunctionToButton(CloseButton, CloseButtonClick);
        ButtonEventListener.AddFunctionToButton(BgButton, CloseButtonClick);
        ButtonEventListener.AddFunctionToButton(ConfirmBadgeButton, ConfirmBadgeButtonClick);
    }

    private static void CloseButtonClick() => WindowManager.HideWindow(NAME);

    private void PrepareForShow(string curBadge)
    {
        if (allBadges.Count == 0)
        {
            // Clears what the grid already holds, so that only the badges created below are laid
            // out.
            BadgesGrid.Transform.RemoveChilds();
            allBadges.AddRange(GuildBadgesLoader.GetAllBadgesBlueprints().Select(template =>
                GuildBadgesLoader.InstantiateBadgeByName(
                    template.Name, BadgesGrid.Transform, Vector3.Zero, new(Scale, Scale, 1), showAllMode: true, select: false)));
            BadgesGrid.Reposition();
        }
        allBadges.ForEach(badge => badge.Init(select: false, showAllMode: true, SelectIcon));
        SelectIcon(curBadge);
    }

    private void SelectIcon(string iconName)
    {
        // Kept even when no badge has this name. Then no badge is selected, the frame stays where
        // it was, and confirming returns the name unchanged.
        _curBadge = iconName;
        foreach (var badge in allBadges)
        {
            badge.Select = badge.Name == iconName;
            if (badge.Select)
                SetGuildBadgeActiveState(badge);
        }
    }

    private void SetGuildBadgeActiveState(GuildBadge newBadge)
    {
        var frame = GuildBadgeActiveContainer.Transform;
        // There is one frame for all badges, and it becomes a child of the selected one. Its local
        // scale and position are reset afterwards so that it sits centred on the new parent at
        // that parent's scale.
        frame.SetParent(newBadge.Transform, keepWorld: false);
        frame.LocalScale = Vector3.One;
        frame.LocalPosition = Vector3.Zero;
    }

    private void ConfirmBadgeButtonClick()
    {
        onConfirmBadge?.Invoke(_curBadge);
        // The callback has run by now; the window closes a frame later, also when there was no
        // callback.
        Initializer.WaitForOneFrame(CloseButtonClick);
    }
}
