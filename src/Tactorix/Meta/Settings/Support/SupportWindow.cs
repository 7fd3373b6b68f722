/*
 * Leads the player from the choice of a subject to the letter. Open records whether the account is
 * locked, and Show resets the form by that flag: a locked account goes straight to the letter,
 * others begin with the first menu. Each closed menu reaches OnSubjectChosen, which opens the next
 * menu or frees the next button. OnNextButton then collects the chosen subjects in
 * _cachedSubjectList, which the sending code reads.
 */
using Tactorix.Config.Screens;
using Tactorix.Config.Texts;
using Tactorix.Meta.Hub;
using Tactorix.Startup;
using Tactorix.Ui.Effects.Texts;
using Tactorix.Ui.Framework.CanvasButtons;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Meta.Settings.Support;

/// <summary>
/// A letter to the support in two pages: up to three menus narrow the subject down, then the player writes. For a locked account the
/// subject is fixed. Every opening begins with an empty form.
/// </summary>
public sealed partial class SupportWindow : CNVSBaseWindow<SupportWindow>, ISupportWindow
{
    private const string DefaultSupportTreeMessage = "#support_tree_default";
    private const string CheaterSupportTreeMessageFirst = "#support_tree_acc";
    private const string CheaterSupportTreeMessageSecond = "#support_tree_cheater";
    /// <summary>
    /// The parent name that marks the subjects of the first menu.
    /// </summary>
    private const string TopLevel = "0";

    // From the blueprint.
    private CNVSButtonListener _backArrowButton = null!;
    private CNVSButtonListener _fadeButton = null!;
    private CNVSButtonListener _nextButton = null!;
    private CNVSButtonListener _backButton = null!;
    /// <summary>
    /// Its active state is also the condition that OnNextButton tests before it turns the page.
    /// </summary>
    private SceneItem _yellowButtonNext = null!;
    private CNVSButtonListener _discordButton = null!;
    private SceneItem _discordWidget = null!;
    private SceneItem _contentWithMenuSupport = null!;
    private SceneItem _contentWithEmailAndText = null!;
    private MenuSupport _firstMenuSupport = null!;
    private MenuSupport _secondMenuSupport = null!;
    private MenuSupport _thirdMenuSupport = null!;
    private CanvasText _textWithProblems = null!;

    private bool isCheaterWindow;
    private List<string> _cachedSubjectList = [];

    /// <summary>
    /// The position in the array is the level that OnSubjectChosen works with.
    /// </summary>
    private MenuSupport[] Menus => [_firstMenuSupport, _secondMenuSupport, _thirdMenuSupport];

    public static void ShowWindow(Action? onAnimation = null, Action? onClose = null) =>
        instance.Open(isCheater: false, onAnimation, onClose);

    /// <summary>For players whose account is locked.</summary>
    public static void ShowCheaterWindow(Action? onAnimation = null, Action? onClose = null) =>
        instance.Open(isCheater: true, onAnimation, onClose);

    void ISupportWindow.ShowWindow(Action? onAnimation, Action? onClose) => ShowWindow(onAnimation, onClose);

    void ISupportWindow.ShowCheaterWindow(Action? onAnimation, Action? onClose) => ShowCheaterWindow(onAnimation, onClose);

    public override void Show(Action? onAnimation, Action? onHideAction = null)
    {
        base.Show(onAnimation, onHideAction);
        SetSending(false);
        // Must come before ShowPage, as it hides the letter page; the other way round, a locked
        // account would see no inputs.
        ClearLetter();
        _backArrowButton.Owner.SetActive(!isCheaterWindow);
        _discordWidget.SetActive(!isCheaterWindow && !string.IsNullOrEmpty(ExternalLinksUtils.DiscordUrl));
        _yellowButtonNext.SetActive(false);
        ShowPage(isLetter: isCheaterWindow);
        if (isCheaterWindow)
        {
            _cachedSubjectList =
            [
                Localization.Localize(CheaterSupportTreeMessageFirst), Localization.Localize(CheaterSupportTreeMessageSecond),
            ];
            _textWithProblems.Text = string.Join('/', _cachedSubjectList);
            return;
        }
        _firstMenuSupport.SetOptions(GetAllSubjectsOfParent(TopLevel));
        // The deeper menus keep the options of the last opening until OnSubjectChosen fills them
        // again, so they must not be seen before that.
        _secondMenuSupport.IsShown = _thirdMenuSupport.IsShown = false;
    }

    /// <summary>Not while a letter is on its way: the back key passes the blockers.</summary>
    public override void Close()
    {
        if (isShown && !_fadeLockWindow.ActiveSelf)
            base.Close();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        _backArrowButton.onClick += Close;
        _fadeButton.onClick += Close;
        _discordButton.onClick += ExternalLinksUtils.OpenDiscordPage;
        _nextButton.onClick += OnNextButton;
        // Going back keeps the menus as they were chosen, but the next button clears the letter
        // again.
        _backButton.onClick += () => ShowPage(isLetter: false);
        _firstMenuSupport.OnValueChange += () => OnSubjectChosen(0);
        _secondMenuSupport.OnValueChange += () => OnSubjectChosen(1);
        _thirdMenuSupport.OnValueChange += () => OnSubjectChosen(2);
        BindLetter();
    }

    /// <summary>
    /// The title comes first, as MenuSupport.SetOptions expects, so the list is never empty and a
    /// count of 1 means no subjects. Two subjects below the parent give three entries; without a
    /// registered tree helper only the title remains.
    /// </summary>
    private static List<string> GetAllSubjectsOfParent(string parent) =>
    [
        DefaultSupportTreeMessage,
        .. Locator.GetService<ISupportTreeDataHelper>()?.SupportTreeData
            .Where(subject => subject.ParentName == parent)
            .Select(subject => subject.Name) ?? [],
    ];

    private static void ShowFlyText(string key) => Locator.GetService<IFlyTexts>()?.MakeFlyingText(Localization.Localize(key));

    private void Open(bool isCheater, Action? onAnimation, Action? onClose)
    {
        // Set before the window is shown, because Show picks the page and the subjects by it.
        isCheaterWindow = isCheater;
        WindowManager.ShowWindow(NAME, onAnimation, hide_other_windows: false, showFade: false, onHide: onClose);
    }

    private void ShowPage(bool isLetter)
    {
        _contentWithMenuSupport.SetActive(!isLetter);
        _contentWithEmailAndText.SetActive(isLetter);
        _nextButton.Owner.SetActive(!isLetter);
        _sendButton.Owner.SetActive(isLetter);
        // A locked account has no way back to the menus, since its subject is fixed.
        _backButton.Owner.SetActive(isLetter && !isCheaterWindow);
    }

    /// <summary>Offers the subjects below the chosen one in the next menu; without any, the player can go on.</summary>
    private void OnSubjectChosen(int level)
    {
        // If the first menu's choice has two subjects below it, options has three entries, so the
        // second menu opens and the next button goes dark. If it has none, the count is 1 and the
        // button lights up. The third menu is always the last, whatever lies below its choice.
        var menus = Menus;
        // Deeper menus belong to the former choice; left visible, they would end up in the
        // subjects that OnNextButton collects.
        foreach (var deeper in menus[(level + 1)..])
            deeper.IsShown = false;
        // GetCaptionKey skips the title, which is right here: a menu drops its title on opening
        // and raises its event only on closing.
        var options = GetAllSubjectsOfParent(menus[level].GetCaptionKey());
        var isLast = options.Count < 2 || level == menus.Length - 1;
        _yellowButtonNext.SetActive(isLast);
        if (isLast)
            return;
        menus[level + 1].IsShown = true;
        menus[level + 1].SetOptions(options);
    }

    private void OnNextButton()
    {
        if (!_yellowButtonNext.ActiveSelf)
        {
            ShowFlyText("#support_window_next_button_inactive_flytext");
            return;
        }
        ClearLetter();
        ShowPage(isLetter: true);
        // Visible menus are the path that was chosen. Two of them give a heading of the form
        // "first/second", in the player's language, while the list keeps the keys.
        var chosen = Menus.Where(menu => menu.IsShown).ToList();
        _textWithProblems.Text = string.Join('/', chosen.Select(menu => menu.GetCaptionText()));
        _cachedSubjectList = [.. chosen.Select(menu => menu.GetCaptionKey())];
    }
}
