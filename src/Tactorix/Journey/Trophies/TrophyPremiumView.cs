/*
 * The window of the premium offer: it holds the parts from the blueprint, displays ready texts and
 * passes clicks to its receiver. The presenter calls Init and InitLabelData, picks one of two
 * layouts with ShowTriple, and fills the grids itself through the getters. The view makes no
 * decision about rewards, time or premium. The settings class at the end supplies the cell sizes
 * for the layouts.
 */
using System.Numerics;
using Tactorix.Config.Texts;
using Tactorix.Journey.Rewards;
using Tactorix.Ui.Framework.Atlases;
using Tactorix.Ui.Framework.CanvasButtons;

namespace Tactorix.Journey.Trophies;

/// <summary>
/// Adds buying to the events of a side track window; OnCloseAction, which the view also binds, is
/// inherited.
/// </summary>
public interface ITrophyPremiumEventReceiver : ISideTrackEventReceiver
{
    void OnBuyPremiumAction();
}

/// <summary>The offer of a trophy's premium track: what it pays at once, and what later.</summary>
public sealed class TrophyPremiumView : SideTrackWindow<TrophyPremiumView>
{
    // From the blueprint.
    private CanvasText _titleLabel = null!, _nextTrophiesLabel = null!,
        _currentTrophiesLabel = null!, _currentTrophiesLabelTripleLine = null!,
        _priceLabel = null!, _remainTimePrefix = null!, _remainTimeLabel = null!;
    private CNVSButtonListener _fadeButton = null!, _buyPremium = null!;
    private SceneItem _nextMulti = null!, _currentMulti = null!, _nextOne = null!;
    private CnvsSpriteLoader _bgLoader = null!;
    private GridInfoCollection _nextRewardsGrid = null!, _currentRewardsGrid = null!, _tripleRewardsGrid = null!;
    private TrophyPremiumElementSettings _elementSettings = null!;
    private Animator _animator = null!;

    public GridInfoCollection GetNextRewardsGridCollectionInfo() => _nextRewardsGrid;

    public GridInfoCollection GetCurrentRewardsGridCollectionInfo() => _currentRewardsGrid;

    /// <summary>That of the layout with one section.</summary>
    public GridInfoCollection GetNextRewardsTripleGridCollectionInfo() => _tripleRewardsGrid;

    public TrophyPremiumElementSettings GetElementSettings() => _elementSettings;

    /// <summary>
    /// The presenter calls this again on an open window when the trophy ends, so whatever is added
    /// here must stand being repeated.
    /// </summary>
    public void Init(ITrophyPremiumEventReceiver eventListener)
    {
        base.Init(eventListener);
        // The fade closes through the receiver and not directly, which lets the presenter ignore
        // the click during a purchase.
        Bind(_fadeButton, eventListener.OnCloseAction);
        Bind(_buyPremium, eventListener.OnBuyPremiumAction);
        _bgLoader.LoadSprite("bg_battle_pass");
    }

    /// <summary>
    /// The label of the one-section layout is not among these: its text depends on which rewards
    /// fill the section, so the presenter sets it later with SetTripleLineLabel.
    /// </summary>
    public void InitLabelData(
        string title, string currentTrophies, string nextTrophies, string price, string remainTimePrefix, string remainTimeTrophy)
    {
        Localization.Localize(_titleLabel, title);
        Localization.Localize(_currentTrophiesLabel, currentTrophies);
        Localization.Localize(_nextTrophiesLabel, nextTrophies);
        Localization.Localize(_priceLabel, price);
        Localization.Localize(_remainTimePrefix, remainTimePrefix);
        SetRemainTime(remainTimeTrophy);
    }

    public override IPromise AnimatedClose() => _animator.PlayToEnd("TrophyPremiumViewOut");

    /// <summary>
    /// The presenter uses this for offers that opened by themselves, and AnimatedClose for those
    /// the player asked for.
    /// </summary>
    public IPromise AnimatedClosePush() => _animator.PlayToEnd("TrophyPremiumViewOutMask");

    public void SetTripleLineLabel(string tripleLine) => Localization.Localize(_currentTrophiesLabelTripleLine, tripleLine);

    /// <summary>
    /// Separate from InitLabelData because the presenter calls it on every window update, when only
    /// the time changes.
    /// </summary>
    public void SetRemainTime(string remainTime) => Localization.Localize(_remainTimeLabel, remainTime);

    public void SetTimerActive(bool showTimer) => _remainTimeLabel.Owner.SetActive(showTimer);

    /// <param name="showTriple">One section instead of two.</param>
    public void ShowTriple(bool showTriple)
    {
        // All three are switched on every call, so the two layouts never show together, whichever
        // was up before.
        _nextOne.SetActive(showTriple);
        _nextMulti.SetActive(!showTriple);
        _currentMulti.SetActive(!showTriple);
    }
}

/// <summary>The sizes of the reward cells in the offer of the premium track.</summary>
public sealed class TrophyPremiumElementSettings : SettingsAsset
{
    /// <summary>In two sections with few rewards.</summary>
    public Vector2 OneLineSize { get; set; }

    /// <summary>In one section.</summary>
    public Vector2 TripleLineSize { get; set; }

    /// <summary>In two sections with <see cref="ElementsCountForMulti"/> rewards or more.</summary>
    public Vector2 MultiLineSize { get; set; }

    /// <summary>
    /// Compared with the rewards of both sections together, after combining; the one-section layout
    /// ignores it. Two sections hold at least one reward each, so a value of 2 or less always leads
    /// to MultiLineSize.
    /// </summary>
    public int ElementsCountForMulti { get; set; }
}
