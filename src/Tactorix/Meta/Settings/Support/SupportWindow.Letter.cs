/*
 * Checks and sends the letter of the support window. Each change of an input runs CheckInputs,
 * which sets the hints and the yellow send button; OnSendMessage goes on only if that button is
 * active. SetSending then locks the window until OnSendToSupportResponse unlocks it. Two scene
 * items double as state: _yellowButtonSend means that the inputs are valid, _fadeLockWindow that a
 * letter is on its way.
 */
using System.Text.RegularExpressions;
using Tactorix.Config.Screens;
using Tactorix.Config.Texts;
using Tactorix.Meta.Hub;
using Tactorix.Net.Support;
using Tactorix.Ui.Framework.CanvasButtons;
using Tactorix.Ui.Framework.Windows;
using Tactorix.Ui.Tooltips;
using Tactorix.Ui.Tooltips.Views;

namespace Tactorix.Meta.Settings.Support;

// The second page. What the player writes goes into the ticket alone, never into the log.
public sealed partial class SupportWindow
{
    /// <summary>
    /// Compared with the length of the text, so spaces count too: 14 characters are too few, 15 are
    /// enough.
    /// </summary>
    private const int MinimumSymbolsCount = 15;
    private const int HintDelayTimeInSec = 7200; // a hint stays whatever the pointer does

    // From the blueprint.
    private CNVSButtonListener _sendButton = null!;
    private SceneItem _yellowButtonSend = null!;
    private CanvasInput _sendingMessage = null!;
    private CanvasInput _email = null!;
    private SceneItem _fadeLockWindow = null!;
    private HintSource _hintSourceEmail = null!;
    private HintSource _hintSourceMessage = null!;

    // Only one hint is up at a time, that of the address first.
    private bool _showHintEmail;
    private bool _showHintMessage;

    /// <summary>
    /// The whole text must match, so a space or line break at either end fails. After the at sign
    /// there must be a dot with something on both sides: "b.c" passes, "b" doesn't.
    /// </summary>
    [GeneratedRegex(@"\A[a-zA-Z0-9_.+-]+@[a-zA-Z0-9-]+\.[a-zA-Z0-9.-]+\z")]
    private static partial Regex EmailRegex { get; }

    public void OnSendToSupportResponse(bool isOk)
    {
        // The lock goes first, because Close does nothing while it is up. After a failure the
        // window stays open with the text, ready for another try.
        SetSending(false);
        if (isOk)
            WindowManager.HideWindow(NAME, onComplete: () => ShowFlyText("#support_window_ok_descr"));
        else
            ShowFlyText("#support_window_error_descr");
    }

    private static void SetHint(HintSource hint, ref bool isUp, bool isWanted)
    {
        // Runs at every keystroke, so an unchanged state must not show or hide the hint again.
        if (isUp == isWanted)
            return;
        // Written through the ref before the hint is asked to show, because the condition set in
        // BindLetter reads this same field.
        isUp = isWanted;
        if (isWanted)
            hint.SetHideDelay(HintDelayTimeInSec).TryShowHint();
        else
            hint.SetHideDelay(0).TryHideHint();
    }

    private void BindLetter()
    {
        _sendButton.onClick += OnSendMessage;
        _email.ValueChanged += _ => CheckInputs();
        _sendingMessage.ValueChanged += _ => CheckInputs();
        _hintSourceEmail
            .SetModelProvider<HintResourceView, HintTitleTextModel>(() => new("", "#support_tree_email_hint_description"))
            .SetCondition(() => _showHintEmail);
        // The number in the hint comes from the constant that CheckInputs uses, so text and rule
        // agree.
        _hintSourceMessage
            .SetModelProvider<HintResourceView, HintTitleTextModel>(
                () => new("", Localization.Localize("#support_tree_message_hint_description").Replace("%val%", $"{MinimumSymbolsCount}")))
            .SetCondition(() => _showHintMessage);
    }

    private void ClearLetter()
    {
        // Leaves the letter page hidden, so a caller that wants it must call ShowPage afterwards.
        _contentWithEmailAndText.SetActive(false); // the inputs are only checked while they can be seen
        _email.Text = _sendingMessage.Text = "";
        SetHint(_hintSourceEmail, ref _showHintEmail, false);
        SetHint(_hintSourceMessage, ref _showHintMessage, false);
        _yellowButtonSend.SetActive(false);
    }

    private void CheckInputs()
    {
        if (!_contentWithEmailAndText.ActiveSelf)
            return;
        var hasEmail = EmailRegex.IsMatch(_email.Text);
        var hasMessage = _sendingMessage.Text.Length >= MinimumSymbolsCount;
        // With a bad address and a short message, only the address hint shows. Once the address is
        // good, the message hint takes its place, and at 15 characters both are gone and the
        // button lights up.
        SetHint(_hintSourceEmail, ref _showHintEmail, !hasEmail);
        SetHint(_hintSourceMessage, ref _showHintMessage, hasEmail && !hasMessage);
        _yellowButtonSend.SetActive(hasEmail && hasMessage);
    }

    private void OnSendMessage()
    {
        if (!isShown || _fadeLockWindow.ActiveSelf)
            return;
        // An untouched form hasn't been checked since ClearLetter; checking here brings up the
        // hint that tells the player what is missing.
        CheckInputs();
        if (!_yellowButtonSend.ActiveSelf)
        {
            ShowFlyText("#support_window_send_button_inactive_flytext");
            return;
        }
        // Locked before sending: if the answer came during the call, a later lock would never be
        // lifted.
        SetSending(true);
        List<string> subjects = [.. _cachedSubjectList.Select(subject => subject.Replace(SupportTreeData.SupportTreePrefix, ""))];
        SupportHandler.Instance.SendSupportMessage(_sendingMessage.Text, _email.Text, subjects, isCheaterWindow, OnSendToSupportResponse);
    }

    private void SetSending(bool isSending)
    {
        // Acts only on a change, which keeps ShowLoading and HideLoading in pairs. Show can thus
        // call this with false at every opening.
        if (_fadeLockWindow.ActiveSelf == isSending)
            return;
        _fadeLockWindow.SetActive(isSending);
        _backArrowButton.SetInteractable(!isSending);
        if (isSending)
            LoadingWindow.instance.ShowLoading();
        else
            LoadingWindow.instance.HideLoading();
    }
}
