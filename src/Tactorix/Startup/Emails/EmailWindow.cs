using Tactorix.Config.Texts;
using Tactorix.Ui.Framework.Buttons;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Startup.Emails;

/// <summary>The state of a request, shown in the panel over an e-mail window.</summary>
public enum SupportStates
{
    OK = 0,
    ERROR = 1,
    WAITING = 2,
}

/// <summary>
/// Base of the windows for e-mail accounts: input fields with restricted characters, and a panel with the result of a request.
/// </summary>
public abstract class EmailWindow<T> : WindowScriptCore<T>
    where T : EmailWindow<T>
{
    private const string Marks = "._!?})(<>{][@#$%^&*~-+=|\\/,`:;";

    // From the blueprint.
    private SceneItem _closeButton = null!;
    private SceneItem ProgressContainer = null!, ProgressContainerBackground = null!, CorrectSprite = null!, ErrorSprite = null!;
    private LabelWidget Create_TF = null!;

    /// <summary>The state that the panel shows.</summary>
    public SupportStates curState { get; private set; }

    protected abstract IReadOnlyList<WidgetInput> Inputs { get; }

    public override void Show(Action? onAnimation, Action? onHideAction = null)
    {
        base.Show(onAnimation, onHideAction);
        Clear();
        UpdateProgressState(false, "", SupportStates.OK);
    }

    public void UpdateProgressState(bool isShowing, string text, SupportStates updState)
    {
        curState = updState;
        ProgressContainer.SetActive(isShowing);
        CorrectSprite.SetActive(updState == SupportStates.OK);
        ErrorSprite.SetActive(updState == SupportStates.ERROR);
        _closeButton.SetActive(updState != SupportStates.WAITING); // the back key would press it through the panel
        Create_TF.Text = text;
        Arrive(); // a double click on the button must not close the answer
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        foreach (var input in Inputs)
        {
            input.Validator = (_, _, next) => IsRight(next) ? next : '\0';
            input.OnChange += CheckButtons;
        }
    }

    protected override void OnStarted()
    {
        ButtonEventListener.AddFunctionToButton(_closeButton, Close);
        ButtonEventListener.AddFunctionToButton(ProgressContainerBackground, OnProgressTapped);
    }

    protected static void Close() => WindowManager.HideWindow(NAME);

    protected static bool IsRightMessageInput(string text) => text.Length > 0 && text.All(IsRight);

    protected static bool IsRightEmail(string email) => email.Contains('@') && IsRightMessageInput(email);

    protected static void SetReady(ChangeStateButton button, bool isReady)
    {
        button.SetLocked(!isReady);
        button.SetEnabled(isReady);
    }

    /// <summary>Locks the buttons whose fields are not filled.</summary>
    protected abstract void CheckButtons();

    /// <summary>Runs when the player has closed the panel with the result.</summary>
    protected abstract void OnTold(SupportStates outcome);

    protected void Tell(SupportStates state, string key) => UpdateProgressState(true, Localization.Localize(key), state);

    protected void Clear()
    {
        foreach (var input in Inputs)
            input.Value = "";
        CheckButtons();
    }

    private static bool IsRight(char next) => char.IsAsciiLetterOrDigit(next) || char.IsDigit(next) || Marks.Contains(next);

    private void OnProgressTapped()
    {
        if (curState == SupportStates.WAITING)
            return;
        var outcome = curState;
        UpdateProgressState(false, "", SupportStates.OK);
        OnTold(outcome);
    }
}
