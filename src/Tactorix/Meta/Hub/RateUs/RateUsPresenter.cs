/*
 * Runs the rating dialogue as a small state machine. ShowWindow starts it at Main, the window's
 * events arrive through IRateUsEventReceiver, and ChangeState moves to another page and sets its
 * texts. Answers go to the controller, which stores them and opens the store. Since the store
 * takes the player out of the game, two flags track that trip until the focus returns.
 */
using Tactorix.Config.Texts;
using Tactorix.Player.SaveBits;
using Tactorix.Ui.Effects.Texts;

namespace Tactorix.Meta.Hub.RateUs;

public interface IRateUsPresenter
{
    void ShowWindow(Action? onHideAction);
}

public interface IRateUsEventReceiver
{
    void OnAppFocus();
    void OnAppUnfocus();
    void OnCloseAction();
    void OnFeedbackAction();
    void OnSendFeedbackAction(string text);
    void OnRateAction();
    void OnInputChanged(string text);
}

/// <summary>Leads through the window's pages: the question, then the store or a note to the makers, then the thanks.</summary>
public sealed class RateUsPresenter(Func<IRateUsWindow> getWindow, IRateUsController controller, IRateUsViewData viewData)
    : IRateUsPresenter, IRateUsEventReceiver
{
    private RateUsWindowState _windowState;
    /// <summary>
    /// Whether the app has lost focus since it last gained it, and whether the player has chosen to
    /// rate.
    /// </summary>
    private bool _wasUnfocused, _thanksShow;

    public void ShowWindow(Action? onHideAction)
    {
        _wasUnfocused = _thanksShow = false;
        ChangeState(RateUsWindowState.Main);
        getWindow().Show(onHideAction);
    }

    /// <summary>If the store opens, the thanks are shown when the player comes back.</summary>
    public void OnRateAction()
    {
        // Set before the store opens, so that the coming loss and return of focus finds it.
        _thanksShow = true;
        controller.SetClosedState(CloseWindowState.GoodFeedback);
        // Without a store page no focus change will follow, so the thanks come at once.
        if (!controller.OpenStore())
            ChangeState(RateUsWindowState.ThanksFromGood);
    }

    public void OnAppUnfocus() => _wasUnfocused = true;

    public void OnAppFocus()
    {
        // Both flags are needed: a player who merely switches apps on the question page must not
        // be thanked for a rating. The page check keeps thanks already on display from being set
        // again.
        if (_wasUnfocused && _thanksShow && _windowState is (RateUsWindowState.Main or RateUsWindowState.Feedback))
            ChangeState(RateUsWindowState.ThanksFromGood);
        _wasUnfocused = false;
    }

    public void OnFeedbackAction() => ChangeState(RateUsWindowState.Feedback);

    public void OnSendFeedbackAction(string text)
    {
        // A blank note sends nothing and leaves the player on the feedback page with a hint.
        if (string.IsNullOrWhiteSpace(text))
        {
            Locator.GetService<IFlyTexts>()?.MakeFlyingText(Localization.Localize(viewData.FeedBackSendLocked));
            return;
        }
        controller.SendFeedback(text);
        ChangeState(RateUsWindowState.ThanksFromBad);
    }

    public void OnCloseAction()
    {
        // ThanksFromGood is skipped because OnRateAction has already stored that answer. Closing
        // on the question or the unsent note counts as NewAttempt.
        if (_windowState != RateUsWindowState.ThanksFromGood)
            controller.SetClosedState(
                _windowState == RateUsWindowState.ThanksFromBad ? CloseWindowState.BadFeedback : CloseWindowState.NewAttempt);
        getWindow().Close();
    }

    public void OnInputChanged(string text)
    {
    }

    private void ChangeState(RateUsWindowState state)
    {
        var window = getWindow();
        // The page is switched before its labels are filled, and the presenter passes itself along
        // to receive the window's events.
        window.SetState(this, _windowState = state);
        if (state == RateUsWindowState.Main)
            window.InitMainStateLabelsKey(
                viewData.MainTitleKey, viewData.MainDescrKey, viewData.MainNoButtonKey, viewData.MainYesButtonKey);
        else if (state == RateUsWindowState.Feedback)
            window.InitFeedbackStateLabelsKey(
                viewData.FeedbackTitleKey, viewData.FeedbackDescrKey, viewData.FeedbackInputDefaultKey, viewData.FeedbackSendButtonKey);
        else
            window.InitThanksStateLabelKey(viewData.ThanksTitleKey, viewData.ThanksButtonKey);
    }
}
