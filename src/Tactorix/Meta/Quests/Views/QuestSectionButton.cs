/*
 * Drives the look of a single tab, while the quest window decides which tab is selected, what its
 * timer says and what a click does. The metatype isn't stored: it only picks the title and decides
 * whether the countdown is hidden. Colours, backgrounds, icons and the timing of the dot come from
 * the blueprint.
 */
using Tactorix.Config.Texts;
using Tactorix.Ui.Framework.CanvasButtons;
using Tactorix.Ui.Framework.Motion;

namespace Tactorix.Meta.Quests.Views;

/// <summary>One tab of the quest window: title, countdown and attention dot.</summary>
public sealed class QuestSectionButton : SceneNode
{
    public const string DailyTitleLocalizationKey = "#daily_quests_tab";
    public const string WeeklyTitleLocalizationKey = "#weekly_quests_tab";
    public const string EpicTitleLocalizationKey = "#epic_quests_tab";
    public const string BattlePassTitleLocalizationKey = "#battle_pass_window_title";

    // From the blueprint.
    private CanvasText titleText = null!;
    private CanvasText titleTimer = null!;
    private CNVSButtonListener button = null!;
    private SceneItem highlightedBackground = null!;
    private SceneItem normalBackground = null!;
    private Color baseColor;
    private Color chosenColor;
    private bool colorTimer;
    private Color baseTimerColor;
    private Color chosenTimerColor;
    private CanvasImage pimp = null!;
    private Animator animator = null!;
    private List<SceneItem> icons = [];
    private float pimpHideDelay = 0.5f;
    private float pimpHideDuration = 0.5f;

    private FadingBadge? _badge;

    public void Initialize(QuestMetatype metatype) => UpdateText(metatype);

    /// <summary>
    /// A metatype without a key here, such as MiniEvents, leaves the title as it is.
    /// </summary>
    public void UpdateText(QuestMetatype metatype)
    {
        var key = metatype switch
        {
            QuestMetatype.Daily => DailyTitleLocalizationKey,
            QuestMetatype.Weekly => WeeklyTitleLocalizationKey,
            QuestMetatype.Epic => EpicTitleLocalizationKey,
            QuestMetatype.BattlePass => BattlePassTitleLocalizationKey,
            _ => null,
        };
        if (key != null)
            Localization.Localize(titleText, key);
        // Epic quests have no countdown. This works one way only: nothing in this class switches
        // the timer on again for another metatype.
        if (metatype == QuestMetatype.Epic)
            titleTimer.Owner.SetActive(false);
    }

    /// <summary>
    /// Exactly one of the two backgrounds is active after this. The timer keeps its own colour
    /// unless colorTimer is set.
    /// </summary>
    public void SetSelectionState(bool isSelected)
    {
        titleText.Color = isSelected ? chosenColor : baseColor;
        highlightedBackground.SetActive(isSelected);
        normalBackground.SetActive(!isSelected);
        if (colorTimer)
            titleTimer.Color = isSelected ? chosenTimerColor : baseTimerColor;
    }

    public void SetOnClickAction(Action action) => ButtonEventListener.SetFunctionToButton(button, action);

    public void UpdateTimer(string text) => Localization.Localize(titleTimer, text);

    public void PlayShowAnimation() => animator.SetTrigger("ShowTrigger");

    /// <summary>
    /// The badge is made on first use because it takes the blueprint's values, which a field
    /// initializer can't read. Later calls reuse it, so that one badge handles both showing and
    /// hiding.
    /// </summary>
    public void SetPimp(bool active) => (_badge ??= new(pimp, pimpHideDelay, pimpHideDuration)).Show(active);

    /// <summary>Shows the icon of that name, or else the first.</summary>
    public void SetIcon(string iconString)
    {
        // Find gives null when no icon has the name. The fallback needs at least one icon in the
        // list, even if the name is unknown.
        var chosen = icons.Find(icon => icon.Name == iconString).Live() ?? icons[0];
        icons.ForEach(icon => icon.SetActive(icon == chosen));
    }
}
