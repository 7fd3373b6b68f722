/*
 * Offers a player without a guild the choice between joining and founding one, and arranges the
 * buttons for desktop or phone. Show resets the buttons and the spacing before it hands over to
 * the base window, while OnStarted records the resting sizes and binds the clicks. Off a phone, a
 * click on a choice goes through OpenChoice and runs the action bound to it, if there is one. On a
 * phone the same click locks the tapped choice and unlocks the other. Founding leads to the guild
 * edit window, which gets UpdateButtons as its callback.
 */
using System.Numerics;
using Tactorix.Startup;
using Tactorix.Ui.Framework.Buttons;
using Tactorix.Ui.Framework.VisualEvents;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Meta.Guilds.Screens;

/// <summary>
/// For players without a guild, who can join or found one. On a phone the first tap only opens a choice, whose large button then does it.
/// </summary>
public sealed class GuildFirstWindow : WindowScriptCore<GuildFirstWindow>
{
    private const float ratio16X9 = 16f / 9, Same = 0.0001f, PressedScale = 0.95f;

    // From the blueprint.
    private WidgetGrid ElementsGrid = null!;
    private ChangeStateButton CloseButton = null!;
    private ChangeStateButton JoinGuildButton = null!, CreateGuildButton = null!;
    private ChangeStateButton JoinGuildButtonMobile = null!, CreateGuildButtonMobile = null!;
    private BoxCollider JoinGuildButtonMobileCollider = null!, CreateGuildButtonMobileCollider = null!;
    private ChangeStateElement JoinMouseOver = null!, JoinMobileLocked = null!, CreateMouseOver = null!, CreateMobileLocked = null!;
    private float SensitivityOffset = 0.1f;
    private Vector3 buttonExtand = new(190, 50, 0);

    /// <summary>
    /// The sizes before any press. OnFrame multiplies these and not the current scale, so repeated
    /// presses give 0.95 of the start and not 0.95 of 0.95.
    /// </summary>
    private Vector3 initialJoinGuildMobileScale, initialCreateGuildMobileScale;
    /// <summary>
    /// Set only once the cells have been widened. On a narrower screen it stays false, and the
    /// ratio is checked again at each Show.
    /// </summary>
    private bool positionApplied;

    public static void ShowGuildFirstWindow() =>
        WindowManager.ShowWindow(NAME, GuildHub.Leave<GuildFirstWindow>, hide_other_windows: false, showFade: false);

    public override void Show(Action? onAnimation, Action? onHideAction = null)
    {
        UpdateButtons();
        UpdateScreenPosition();
        base.Show(onAnimation);
    }

    protected override void OnStarted()
    {
        initialJoinGuildMobileScale = JoinGuildButtonMobile.Transform.LocalScale;
        initialCreateGuildMobileScale = CreateGuildButtonMobile.Transform.LocalScale;
        ButtonEventListener.AddFunctionToButton(CloseButton, () => WindowManager.HideWindow(NAME));
        ButtonEventListener.AddFunctionToButton(JoinGuildButton, () => OpenChoice(JoinGuildButton, null));
        ButtonEventListener.AddFunctionToButton(CreateGuildButton, () => OpenChoice(CreateGuildButton, CreateGuild));
        ButtonEventListener.AddFunctionToButton(CreateGuildButtonMobile, CreateGuild);
    }

    protected override void OnFrame()
    {
        if (ApplicationExt.IsMobilePlatform)
            return;
        if (Input.PrimaryUp)
        {
            JoinGuildButtonMobile.Transform.LocalScale = initialJoinGuildMobileScale;
            CreateGuildButtonMobile.Transform.LocalScale = initialCreateGuildMobileScale;
        }
        if (!Input.PrimaryDown || Initializer.UiCamera.Live() is not { } camera)
            return;
        var at = camera.ScreenToWorld(new(Input.Pointer, 0));
        if (IsOver(JoinGuildButtonMobileCollider, at))
            JoinGuildButtonMobile.Transform.LocalScale = initialJoinGuildMobileScale * PressedScale;
        else if (IsOver(CreateGuildButtonMobileCollider, at))
            CreateGuildButtonMobile.Transform.LocalScale = initialCreateGuildMobileScale * PressedScale;
    }

    private static void SetElement(ChangeStateButton button, ChangeStateElement element)
    {
        // The old elements are unregistered while the button still lists them; after the
        // assignment they could no longer be reached through it.
        button.UnregisterElements();
        button.changeStateElements = [element];
        button.RegisterElements();
    }

    private void CreateGuild() => GuildEditWindow.instance.ShowGuildEditWindow(UpdateButtons);

    private void OpenChoice(ChangeStateButton choice, Action? elsewhere)
    {
        if (!ApplicationExt.IsMobilePlatform)
        {
            elsewhere?.Invoke();
            return;
        }
        // Exactly one of the two ends up locked, so tapping the other choice swaps them.
        JoinGuildButton.SetLocked(choice == JoinGuildButton);
        CreateGuildButton.SetLocked(choice == CreateGuildButton);
    }

    private void UpdateButtons()
    {
        CreateGuildButton.SetLocked(false);
        JoinGuildButton.SetLocked(false);
        // While the window is open only the locks are reset. Which elements and large buttons
        // apply depends on the platform alone, so that is settled before the window is shown.
        if (isShown)
            return;
        var isMobile = ApplicationExt.IsMobilePlatform;
        JoinGuildButtonMobile.SetEnabled(isMobile);
        CreateGuildButtonMobile.SetEnabled(isMobile);
        SetElement(CreateGuildButton, isMobile ? CreateMobileLocked : CreateMouseOver);
        SetElement(JoinGuildButton, isMobile ? JoinMobileLocked : JoinMouseOver);
    }

    /// <summary>Spreads the choices on wide screens, once.</summary>
    private void UpdateScreenPosition()
    {
        var ratio = (float)Screen.Width / Screen.Height;
        if (positionApplied || ratio < ratio16X9 + Same)
            return;
        positionApplied = true;
        // Grows with the ratio: at 2400 x 1080 the ratio is 2.222, or 1.25 times 16:9, so with an
        // offset of 0.1 a cell of 400 gains 0.1 * 400 * 1.25 = 50. The result is added to the
        // current width, so a second run would widen it again; positionApplied prevents that.
        ElementsGrid.CellWidth += SensitivityOffset * ElementsGrid.CellWidth * ratio / ratio16X9;
        ElementsGrid.Reposition();
    }

    private bool IsOver(BoxCollider area, Vector3 at)
    {
        // The extension is shared by both sides: a collider of 300 x 100 is tested as 490 x 150,
        // which is 95 more at the left and right and 25 more above and below. The corners are
        // compared along the world's axes, so the test fits an area that is not rotated.
        var (min, max) =
            (area.Transform.ToWorld(area.Center - (area.Size + buttonExtand) / 2),
                area.Transform.ToWorld(area.Center + (area.Size + buttonExtand) / 2));
        return at.X >= min.X && at.X <= max.X && at.Y >= min.Y && at.Y <= max.Y;
    }
}
