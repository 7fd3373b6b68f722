/*
 * Asks for confirmation before a match is conceded and shows the points at stake. RequestConcede
 * stores both callbacks, fills the labels and shows the window. Each button ends in OnClose, which
 * forgets the callbacks, hides the window and runs onClose; OnConcede then runs onConcede after
 * it. Since the callbacks are taken once, each request is answered at most once.
 */
using System.Globalization;
using Tactorix.Assets.Sounds.Library;
using Tactorix.Config.Texts;
using Tactorix.Ui.Framework.Buttons;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Battle.Screens.Settings;

/// <summary>Confirms that the player wants to concede, and shows the cost.</summary>
public sealed class ConcedeWindow : WindowScriptCore<ConcedeWindow>
{
    // From the blueprint.
    public SceneItem picture = null!;
    public SceneItem pointsContainer = null!;
    private SceneItem closeButton = null!;
    private SceneItem bgButton = null!;
    private SceneItem actionButton = null!;
    private LabelWidget title = null!;
    private LabelWidget actionLabel = null!;
    private LabelWidget label = null!;
    private LabelWidget description = null!;

    private Action? _onClose, _onConcede;

    /// <param name="onClose">Runs after either answer, before <paramref name="onConcede"/>.</param>
    /// <param name="prevPoints">The player's current points.</param>
    public void RequestConcede(Action? onClose, Action? onConcede, int loosePoints, int prevPoints)
    {
        _onClose = onClose;
        _onConcede = onConcede;
        // Picture and points exclude each other: at 0 lost points or fewer the picture is shown,
        // from 1 on the points.
        picture.SetActive(loosePoints < 1);
        pointsContainer.SetActive(loosePoints > 0);
        var (lost, before) = (loosePoints.ToString(CultureInfo.InvariantCulture), prevPoints.ToString(CultureInfo.InvariantCulture));
        Localization.Localize(title, "#battlesettingwarning_title");
        Localization.Localize(actionLabel, "#warning_ok");
        // With 15 points to lose out of 120, %count% becomes 15 and %prevVal% becomes 120.
        label.Text = Localization.Localize("#points_concede_count").Replace("%count%", lost).Replace("%prevVal%", before);
        description.Text =
            Localization.Localize(loosePoints > 0 ? "#concede_descr_points" : "#concede_descr_no_points").Replace("%val%", lost);
        WindowManager.ShowWindow(NAME, hide_other_windows: false, showFade: false);
    }

    public override void Show(Action? onAnimation, Action? onHideAction = null)
    {
        AudioLibrary.TechUiSounds.WindowAppear();
        base.Show(onAnimation);
    }

    public void OnClose()
    {
        // Copied before clearing, as the field is empty by the time the callback runs.
        var onClose = _onClose;
        _onClose = _onConcede = null; // the buttons still react while the window fades
        WindowManager.HideWindow(NAME);
        onClose?.Invoke();
    }

    public void OnConcede()
    {
        // Taken before OnClose, which clears the field. A second press finds null and concedes
        // nothing.
        var onConcede = _onConcede;
        OnClose();
        onConcede?.Invoke();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        // Both of these buttons decline, so neither runs onConcede.
        ButtonEventListener.AddFunctionToButton(closeButton, OnClose);
        ButtonEventListener.AddFunctionToButton(bgButton, OnClose);
        ButtonEventListener.AddFunctionToButton(actionButton, OnConcede);
    }
}
