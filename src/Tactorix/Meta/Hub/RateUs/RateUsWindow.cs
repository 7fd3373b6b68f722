/*
 * Runs the rating dialog as one window with four pages, which share a single set of texts and
 * buttons. A caller opens it through the interface, picks a page with SetState and fills in its
 * texts with the label method for that page, since SetState changes no text. SetState stores the
 * receiver, shows or hides the page's parts and binds the buttons anew, so the yes button rates,
 * sends or closes depending on the page. Clicks, typed text and changes of the app's focus all go
 * to the receiver, which decides what comes next.
 */
using Tactorix.Config.Texts;
using Tactorix.Ui.Framework.Atlases;
using Tactorix.Ui.Framework.CanvasButtons;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Meta.Hub.RateUs;

public enum RateUsWindowState
{
    Main = 0,
    Feedback = 1,
    ThanksFromGood = 2,
    ThanksFromBad = 3,
}

public interface IRateUsWindow
{
    /// <summary>
    /// The yes button under another name: on the feedback page the same button sends the text.
    /// </summary>
    Transform SendButton { get; }

    void Init(IRateUsEventReceiver receiver);
    void Show(Action? onHide);
    void Close();
    void SetState(IRateUsEventReceiver receiver, RateUsWindowState windowState);
    void InitMainStateLabelsKey(string title, string description, string noButton, string yesButton);
    void InitFeedbackStateLabelsKey(string title, string description, string defaultInput, string sendButton);
    void InitThanksStateLabelKey(string title, string yesButton);
}

/// <summary>Asks the player for a rating, after something good has happened.</summary>
public sealed class RateUsWindow : CNVSBaseWindow<RateUsWindow>, IRateUsWindow
{
    // From the blueprint.
    private CanvasText _title = null!, _description = null!, _noButtonLabel = null!, _yesButtonLabel = null!, _placeholder = null!;
    private CNVSButtonListener _yesButton = null!, _noButton = null!, _backButton = null!;
    private CnvsSpriteLoader _defaultGirl = null!, _thanksGirl = null!;
    private SceneItem _stars = null!;
    private CanvasInput _feedbackInput = null!;

    /// <summary>
    /// Null until Init or SetState has run; focus changes and input that arrive earlier are
    /// dropped.
    /// </summary>
    private IRateUsEventReceiver? _eventReceiver;

    /// <summary>Whether the player has just reached a new league.</summary>
    public static bool LeagueUp { get; set; }

    /// <summary>Whether the player has just received a legendary monster.</summary>
    public static bool SummonLegendary { get; set; }

    public Transform SendButton => _yesButton.Transform;

    public void Init(IRateUsEventReceiver receiver)
    {
        _eventReceiver = receiver;
        ButtonEventListener.SetFunctionToButton(_backButton, receiver.OnCloseAction);
        // SetState runs Init for each page, so the handler is taken off before it is added.
        // Otherwise every page change would report each typed character once more.
        _feedbackInput.ValueChanged -= OnInputChanged;
        _feedbackInput.ValueChanged += OnInputChanged;
    }

    /// <summary>
    /// If the window can't be shown, onHide runs all the same, so a caller that waits for it is not
    /// left hanging.
    /// </summary>
    void IRateUsWindow.Show(Action? onHide) =>
        WindowManager.ShowWindow(NAME, hide_other_windows: false, showFade: false, onHide: onHide).Fail(() => onHide?.Invoke());

    public void SetState(IRateUsEventReceiver receiver, RateUsWindowState windowState)
    {
        Init(receiver);
        Arrive(); // a double click must not answer the next page, too
        // Both thanks pages look and act alike here; what differs is the text that the caller
        // sets.
        var thanks = windowState is RateUsWindowState.ThanksFromGood or RateUsWindowState.ThanksFromBad;
        _description.Owner.SetActive(!thanks);
        _noButton.Owner.SetActive(windowState == RateUsWindowState.Main);
        _feedbackInput.Owner.SetActive(windowState == RateUsWindowState.Feedback);
        _stars.SetActive(windowState != RateUsWindowState.Feedback);
        _thanksGirl.Owner.SetActive(thanks);
        _defaultGirl.Owner.SetActive(!thanks);
        // Bound on every page, though the button can be seen on the main page alone.
        ButtonEventListener.SetFunctionToButton(_noButton, receiver.OnFeedbackAction);
        // The feedback text is read at the click, not now, so the receiver gets what the player
        // has typed by then. An undefined state throws here, after the parts above have been
        // switched already.
        ButtonEventListener.SetFunctionToButton(_yesButton, windowState switch
        {
            RateUsWindowState.Main => receiver.OnRateAction,
            RateUsWindowState.Feedback => () => receiver.OnSendFeedbackAction(_feedbackInput.Text),
            _ when thanks => receiver.OnCloseAction,
            _ => throw new ArgumentOutOfRangeException(nameof(windowState)),
        });
    }

    public void InitMainStateLabelsKey(string title, string description, string noButton, string yesButton)
    {
        InitThanksStateLabelKey(title, yesButton);
        Localization.Localize(_description, description);
        Localization.Localize(_noButtonLabel, noButton);
    }

    public void InitFeedbackStateLabelsKey(string title, string description, string defaultInput, string sendButton)
    {
        // The input outlives a page change, so text from an earlier visit would otherwise hide the
        // placeholder.
        _feedbackInput.Text = "";
        InitThanksStateLabelKey(title, sendButton);
        Localization.Localize(_description, description);
        Localization.Localize(_placeholder, defaultInput);
    }

    /// <summary>
    /// Title and yes button appear on all pages, so the other two label methods call this one, too.
    /// </summary>
    public void InitThanksStateLabelKey(string title, string yesButton)
    {
        Localization.Localize(_title, title);
        Localization.Localize(_yesButtonLabel, yesButton);
    }

    public override void Dispose()
    {
        base.Dispose();
        _defaultGirl.UnloadSprite();
        _thanksGirl.UnloadSprite();
    }

    /// <summary>
    /// The receiver learns of both directions, for instance when the player leaves for another app
    /// and comes back.
    /// </summary>
    protected override void OnAppFocusChanged(bool focused)
    {
        if (focused)
            _eventReceiver?.OnAppFocus();
        else
            _eventReceiver?.OnAppUnfocus();
    }

    /// <summary>
    /// Looks the receiver up at each change, so after SetState the newest one is told.
    /// </summary>
    private void OnInputChanged(string text) => _eventReceiver?.OnInputChanged(text);
}
