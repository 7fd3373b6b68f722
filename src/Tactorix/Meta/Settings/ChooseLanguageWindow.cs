/*
 * Makes one button for each included language when the window starts, and keeps them for later
 * showings. A click on a button sets the language, locks that button and closes the window through
 * the callback given to Init. OnFocus then brings the locks of the whole list up to date.
 */
using System.Numerics;
using Tactorix.Config.Texts;
using Tactorix.Ui.Framework.CanvasButtons;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Meta.Settings;

/// <summary>The languages of the game, each in its own words. Choosing one changes all texts at once.</summary>
public sealed class ChooseLanguageWindow : CNVSBaseWindow<ChooseLanguageWindow>
{
    // From the blueprint. The button that closes it lies behind the whole window.
    private CNVSButtonListener _closeButton = null!;
    private SceneItem _closeButtonImage = null!;
    private LanguageButtonView _blueprintButtonLanguage = null!;
    private Transform _buttonsContainer = null!;
    private RectTransform _frame = null!; // as high as without any button
    private float _rowHeight;

    private readonly List<LanguageButtonView> _buttons = [];

    public IReadOnlyList<LanguageButtonView> Buttons => _buttons;

    public static void ShowWindow(Action? onHide, bool hideBackArrow)
    {
        // Hides only the picture of the arrow; the button behind the window keeps its listener and
        // still closes it.
        instance._closeButtonImage.SetActive(!hideBackArrow);
        WindowManager.ShowWindow(NAME, hide_other_windows: false, showFade: false, onHide: onHide);
    }

    public static void HideWindow() => WindowManager.HideWindow(NAME);

    public override void OnFocus()
    {
        base.OnFocus();
        // A chosen button updates only itself, so the one for the previous language stays locked
        // until this runs.
        _buttons.ForEach(button => button.UpdateButtonState());
    }

    protected override void OnStarted()
    {
        ButtonEventListener.SetFunctionToButton(_closeButton, HideWindow);
        foreach (var language in Localization.instance.GetLanguagesToInclude())
        {
            _buttons.Add(Blueprint.Clone(_blueprintButtonLanguage, _buttonsContainer));
            _buttons[^1].Owner.SetActive(true);
            _buttons[^1].Init(language, HideWindow);
        }
        // Added to the height of the empty frame: 3 languages with rows of 80 make it 240 higher.
        // Because it adds, it must run only once for a frame.
        _frame.SizeDelta += new Vector2(0, _buttons.Count * _rowHeight);
    }
}

/// <summary>One language. That in use is locked.</summary>
public sealed class LanguageButtonView : SceneNode
{
    // From the blueprint.
    public CanvasText _label = null!;
    private CNVSButtonListener _chooseButton = null!;

    private Language _language;

    public void Init(Language language, Action onChosen)
    {
        _language = language;
        _label.Text = Localization.GetStringByLanguage(language);
        // The label is written in its own language, which may need another font than the language
        // in use.
        LocalizationFonts.Instance.Live()?.CheckAndChangeLabelFontCNVS(_label, language);
        UpdateButtonState();
        ButtonEventListener.SetFunctionToButton(_chooseButton, () =>
        {
            if (_chooseButton.lockedState)
                return;
            // Must be set before UpdateButtonState, which compares with it to decide on the lock.
            Localization.instance.currentLanguage = language;
            Localization.instance.SetPreferedLanguage(language);
            UpdateButtonState();
            onChosen();
        });
    }

    public void UpdateButtonState() => _chooseButton.SetLocked(_language == Localization.instance.currentLanguage);
}
