/*
 * Asks for a new player name and hands it to NameModule. Opening shows the window and then runs
 * Init, which empties the field, while the handlers are attached once in OnCreated and OnStarted.
 * Typed characters pass through ValidateInput one at a time, and OnButtonOK checks the whole name
 * before it is changed and the window closes. Both report a refusal through Refuse.
 */
using Tactorix.Player.Identity;
using Tactorix.Ui.Effects.Texts;
using Tactorix.Ui.Framework.Buttons;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Meta.Customization.Screens;

/// <summary>Lets the player choose another name, any number of times.</summary>
public sealed class ChangeNameWindow : WindowScriptCore<ChangeNameWindow>
{
    // From the blueprint.
    private LabelWidget PlayerName_TF = null!;
    private SceneItem ChangePlayerNameButton = null!, ButtonBG = null!, _closeButton = null!;
    private ChangeStateButton ButtonOK = null!;
    private WidgetInput PlayerNameInput = null!;
    private Transform HintStartPos = null!;

    internal WidgetInput Field => PlayerNameInput;

    public static void ShowChangeNameWindow()
    {
        WindowManager.ShowWindow(NAME, hide_other_windows: false, showFade: false);
        instance.Init();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        PlayerNameInput.Validator = ValidateInput;
        PlayerNameInput.OnChange += OnPlayerNameInputChanged;
    }

    protected override void OnStarted()
    {
        ButtonEventListener.AddFunctionToButton(ChangePlayerNameButton, () => PlayerNameInput.IsSelected = true);
        ButtonEventListener.AddFunctionToButton(ButtonBG, CloseButtonClick);
        ButtonEventListener.AddFunctionToButton(_closeButton, CloseButtonClick);
        ButtonEventListener.AddFunctionToButton(ButtonOK, OnButtonOK);
    }

    private static void CloseButtonClick() => WindowManager.HideWindow(NAME);

    /// <summary>
    /// The present name becomes the field's default text while its value stays empty, so the last
    /// call locks the OK button until something is typed.
    /// </summary>
    private void Init()
    {
        PlayerName_TF.Text = PlayerNameInput.DefaultText = NameModule.instance.PlayerName;
        PlayerNameInput.Value = "";
        PlayerNameInput.IsSelected = true;
        OnPlayerNameInputChanged();
    }

    private void OnPlayerNameInputChanged() => ButtonOK.SetLocked(PlayerNameInput.Value.Length == 0, disableCollider: true);

    /// <summary>The character, or 0 to refuse it.</summary>
    private char ValidateInput(string text, int position, char next)
    {
        // The text is measured before the character is added: with a limit of 12, the twelfth is
        // accepted at length 11 and the thirteenth refused at length 12. Limit and permitted
        // characters both depend on the type of the text so far.
        if (text.Length >= NameTools.NameMaxSize(NameTools.TypeOf(text)))
            Refuse(NameTools.ErrorType.Long);
        else if (!NameTools.IsCharValid(next, NameTools.TypeOf(text)))
            Refuse(NameTools.ErrorType.NotValid);
        else
            return next;
        return '\0';
    }

    private void OnButtonOK()
    {
        var name = PlayerNameInput.Value;
        // Checking single characters cannot judge the finished name, so it is checked as a whole;
        // on failure the window stays open with the text untouched.
        if (!NameTools.IsValidName(name, NameTools.TypeOf(name), out var error))
        {
            Refuse(error);
            return;
        }
        PlayerNameInput.IsSelected = false;
        NameModule.instance.ChangeName(name);
        PlayerName_TF.Text = name;
        FlyText.ShowNotice("#change_name_text_name_changed");
        CloseButtonClick();
    }

    /// <summary>
    /// The name of the enum member is part of the text key, so Long gives "#change_name_text_Long".
    /// Renaming a member therefore needs a matching text.
    /// </summary>
    private void Refuse(NameTools.ErrorType error) =>
        FlyText.ShowNotice("#change_name_text_" + error, WindowManager.instance.Transform.ToLocal(HintStartPos.Position));
}
