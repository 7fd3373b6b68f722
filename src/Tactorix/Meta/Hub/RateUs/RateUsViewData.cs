/*
 * Supplies the localization keys that the rating presenter puts on the window's pages, kept behind
 * an interface so that the presenter does not hold the strings itself.
 */
namespace Tactorix.Meta.Hub.RateUs;

/// <summary>The keys of the window's texts.</summary>
public interface IRateUsViewData
{
    string MainTitleKey { get; }
    string MainDescrKey { get; }
    string MainYesButtonKey { get; }
    string MainNoButtonKey { get; }
    string FeedbackTitleKey { get; }
    string FeedbackDescrKey { get; }
    string FeedbackInputDefaultKey { get; }
    string FeedbackSendButtonKey { get; }
    /// <summary>
    /// Not a label on a page: the presenter localizes it and shows it as flying text when the note
    /// is blank.
    /// </summary>
    string FeedBackSendLocked { get; }
    /// <summary>
    /// Used for both outcomes, since the good and the bad thanks go through the same branch of
    /// ChangeState.
    /// </summary>
    string ThanksTitleKey { get; }
    string ThanksButtonKey { get; }
}

public sealed class RateUsViewData : IRateUsViewData
{
    public string MainTitleKey => "#rate_window_main_title";
    public string MainDescrKey => "#rate_window_main_descr";
    public string MainYesButtonKey => "#rate_window_main_button_like";
    public string MainNoButtonKey => "#rate_window_main_button_dislike";
    public string FeedbackTitleKey => "#rate_window_feedback_title";
    public string FeedbackDescrKey => "#rate_window_feedback_descr";
    public string FeedbackInputDefaultKey => "#rate_window_feedback_default_text";
    public string FeedbackSendButtonKey => "#rate_window_feedback_button_send";
    public string FeedBackSendLocked => "#rate_window_feedback_send_locked";
    public string ThanksTitleKey => "#rate_window_gratitude_title";
    public string ThanksButtonKey => "#rate_window_gratitude_button_ok";
}
