/*
 * Makes one hub button serve as ranking, news, quests or inventory: the stored type picks its
 * sprite, name, visibility, marker and press action. Init stores the type and wires the button,
 * but leaves visibility and the marker to RefreshUnlocks and RefreshPimp. The quests button also
 * follows the quest module's renewals until it is destroyed.
 */
using Tactorix.Config.GameConstants;
using Tactorix.Config.Texts;
using Tactorix.Config.Unlocks;
using Tactorix.Meta.Quests;
using Tactorix.Net.Rewards;
using Tactorix.Ui.Framework.Buttons;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Meta.Hub.Home;

/// <summary>One button of the hub's right column.</summary>
public sealed class MainWindowRightElement : SceneNode
{
    private const string LeagueWindow = "LeagueWindow", Nothing = "Nothing";

    // From the blueprint.
    private LabelWidget _elementName = null!;
    private SpriteWidget _elementSprite = null!;
    private SceneItem _elementPimp = null!;
    private MenuElementType _currentType;

    private IQuestModule? _questModule;

    /// <summary>
    /// Null for a value outside the four cases; Init and RefreshName then fall back to the literal
    /// "Nothing".
    /// </summary>
    private (string Sprite, string NameKey)? Look => _currentType switch
    {
        MenuElementType.Ranking => ("i_cup_1", "#castle_ranking"),
        MenuElementType.News => ("i_scroll", "#castle_news"),
        MenuElementType.Quests => ("i_book", "#castle_quests"),
        MenuElementType.Inventory => ("i_bag_1", "#castle_inventory"),
        _ => null,
    };

    /// <summary>
    /// Only the quests button depends on a service here; the other types count as present.
    /// </summary>
    private bool IsPresent => _currentType != MenuElementType.Quests || HubFeatures.IsPresent(FeatureUnlockData.FeatureType.quests);

    public void Init(MenuElementType menuElementType)
    {
        _currentType = menuElementType;
        _elementSprite.SpriteName = Look?.Sprite ?? Nothing;
        RefreshName();
        ButtonEventListener.AddFunctionToButton(Owner, OnClick);
        WatchQuests(_currentType == MenuElementType.Quests ? Locator.GetService<IQuestModule>() : null);
    }

    public void RefreshUnlocks() => Owner.SetActive(IsPresent && Constants.MainWindowRightElementUnlocked(_currentType));

    public void RefreshName() => _elementName.Text = Look is { } look ? Localization.Localize(look.NameKey) : Nothing;

    public void RefreshPimp() => _elementPimp.SetActive(PimpIsActive(_currentType));

    /// <summary>
    /// Takes the type as a parameter, so the answer does not depend on this button's own type.
    /// Missing reward data or a missing quest module counts as inactive.
    /// </summary>
    public bool PimpIsActive(MenuElementType menuElementType) => menuElementType switch
    {
        MenuElementType.Ranking => RewardsHandler.Instance.DailyRewardInfo is { CanClaim: true },
        MenuElementType.Quests => Locator.GetService<IQuestModule>()?.QuestPimpIsActive() == true,
        _ => false,
    };

    /// <summary>
    /// Repeats Init with the stored type. If nobody has called Init before, that is the enum's zero
    /// value, Ranking.
    /// </summary>
    protected override void OnStarted() => Init(_currentType);

    protected override void OnDestroyed() => WatchQuests(null);

    private void WatchQuests(IQuestModule? quests)
    {
        // Leaving the old module before joining the new one keeps a single subscription however
        // often Init runs. Passing null only unsubscribes.
        if (_questModule != null)
            _questModule.OnQuestsRenewed -= UpdateQuestState;
        _questModule = quests;
        if (_questModule != null)
            _questModule.OnQuestsRenewed += UpdateQuestState;
    }

    private void UpdateQuestState(QuestMetatype metatype) => RefreshPimp();

    private void OnClick()
    {
        // A quests press without a quest module does nothing; otherwise the module chooses the
        // page to open.
        if (_currentType == MenuElementType.Ranking)
            WindowManager.ShowWindow(LeagueWindow, hide_other_windows: false, showFade: false);
        else if (_currentType == MenuElementType.Quests && Locator.GetService<IQuestModule>() is { } quests)
            WindowSwitcher.GoToQuests(quests.FindPimpedPage());
    }
}

/// <summary>Marks one of the elements at the hub's bottom.</summary>
/// <remarks>Not used yet. For blueprints of the hub.</remarks>
public sealed class MainWindowBottomElement : SceneNode;
