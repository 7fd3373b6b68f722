/*
 * Pictures what a step of the bar opens, and explains it by text, sound and hint. Init keeps the
 * unlock text, and SetMainImage sorts it into a race, a class, an empty step or a default picture;
 * that type then steers the other methods. Races and classes share one badge, while default
 * pictures are chosen by name from a list. SetStateForEffect enlarges and lights the step that has
 * just been opened.
 */
using System.Numerics;
using Tactorix.Assets.Sounds.Library;
using Tactorix.Battle.Data.Monsters;
using Tactorix.Config.Texts;
using Tactorix.Meta.Heroes;
using Tactorix.Ui.Framework.CanvasButtons;
using Tactorix.Ui.Tooltips;

namespace Tactorix.Meta.Results.NewbieBar;

/// <summary>
/// Decides which of the two pictures is used: the badge for a race or class, the default element
/// for the rest.
/// </summary>
public enum CompletedBarElementType
{
    RaceElement = 0,
    ClassElement = 1,
    DefaultElement = 2,
    EmptyStep = 3,
}

/// <summary>The picture of what a step opens. Its unlock text names a race, a class or one of the default pictures.</summary>
public sealed class MatchCompletedBarElementTop : SceneNode
{
    /// <summary>
    /// Compared with the unlock text letter by letter, so the case counts, unlike in the search for
    /// a race or class.
    /// </summary>
    public const string FOUR_STAR_STRING = "4star", RANKED_STRING = "Ranked", EMPTY_STEP_STRING = "EmptyStep";

    // From the blueprint.
    private RaceClassElement _raceClassElement = null!;
    private SceneItem _defaultElement = null!;
    /// <summary>
    /// The name of each has to equal an unlock text exactly, or it is never shown.
    /// </summary>
    private List<MatchCompletedChangeColorElement> _defaultElementImages = [];
    private SceneItem _openedEffect = null!, _starEffect = null!;
    private ColorEffect _rankedGreyScale = null!;
    private float _multiplyScale = 1;
    private float _nonClassElementYOffset = 6.77f;
    private CNVSButtonListener _buttonListener = null!;
    private CanvasGroup _canvasGroup = null!;

    private CompletedBarElementType _elementType;
    /// <summary>
    /// Zero means not measured yet. The first read of BaseScale copies the badge's current scale,
    /// so it has to come before anything enlarges the badge.
    /// </summary>
    private Vector3 _baseScale;
    private string _inputString = "";

    /// <summary>The badge's scale from before the step was opened.</summary>
    public Vector3 BaseScale => _baseScale != Vector3.Zero ? _baseScale : _baseScale = _raceClassElement.Transform.LocalScale;

    private bool HasBadge => _elementType is CompletedBarElementType.RaceElement or CompletedBarElementType.ClassElement;

    public void Init(string input, bool isLocked)
    {
        // Must be stored before SetMainImage, because RecolorElement finds the picture by it.
        _inputString = input;
        SetMainImage(input, isLocked);
        _rankedGreyScale.Enabled = isLocked && input == RANKED_STRING;
    }

    public void SetMainImage(string input, bool isLocked)
    {
        var race = MonsterDataUtils.GetRaceByString(input.ToLowerInvariant());
        var monsterClass = MonsterDataUtils.GetClassByString(input.ToLowerInvariant());
        // The first match wins: race, then class, then the exact empty step. Any other text, even
        // an unknown one, becomes a DefaultElement, for which RecolorElement may find no picture.
        _elementType = race != Race.No ? CompletedBarElementType.RaceElement
            : monsterClass != Class.NoClass ? CompletedBarElementType.ClassElement
            : input == EMPTY_STEP_STRING ? CompletedBarElementType.EmptyStep
            : CompletedBarElementType.DefaultElement;
        _defaultElement.SetActive(!HasBadge);
        _raceClassElement.Owner.SetActive(HasBadge);
        if (race != Race.No)
            _raceClassElement.Init(race, isLocked, isFaded: false);
        else if (monsterClass != Class.NoClass)
            _raceClassElement.Init(monsterClass, isLocked, isFaded: false);
        else
            RecolorElement(!isLocked);
    }

    /// <param name="state">Whether the step is open.</param>
    public void RecolorElement(bool state)
    {
        // Leaves visible only what is named after the unlock text. The flag is turned round on its
        // way to SetColor, which asks whether the step is locked.
        foreach (var picture in _defaultElementImages)
        {
            picture.Owner.SetActive(picture.Name == _inputString);
            if (picture.Name == _inputString)
                picture.SetColor(!state);
        }
    }

    public Race? TryGetRaceForMonsters() => _elementType == CompletedBarElementType.RaceElement ? _raceClassElement.GetRace() : null;

    public Class? TryGetClassForMonsters() => _elementType == CompletedBarElementType.ClassElement ? _raceClassElement.GetClass() : null;

    /// <summary>
    /// Redraws only a badge; default pictures are lit by SetStateForEffect.
    /// </summary>
    public void TryToUnlockRaceClassElement()
    {
        if (HasBadge)
            SetMainImage(_inputString, isLocked: false);
    }

    /// <summary>Says what the step has opened, and plays the sound of it.</summary>
    public string GetMainDescription()
    {
        // An empty step has nothing to announce, so it leaves before the sound. For other steps
        // each call plays the sound again, so ask for the text only when it is to be shown.
        if (_elementType == CompletedBarElementType.EmptyStep)
            return "";
        AudioLibrary.GameUiSounds.Craft();
        if (TryGetRaceForMonsters() is { } race)
            return Localization.Localize("#match_tutorial_bar_open_race").Replace("%race%", MonsterDataUtils.GetPluralRaceName(race));
        if (TryGetClassForMonsters() is { } monsterClass)
            return Localization.Localize("#match_tutorial_bar_open_class")
                .Replace("%class%", MonsterDataUtils.GetPluralClassName(monsterClass));
        // The unlock text completes the key: "4star" gives "#match_tutorial_bar_open_4star".
        return Localization.Localize("#match_tutorial_bar_open_" + _inputString);
    }

    /// <summary>The look of the step that has just been opened: larger, and lit.</summary>
    public void SetStateForEffect(bool state)
    {
        var scale = state ? _multiplyScale : 1;
        // Always counted from the base scale, so repeated calls don't add up: with a factor of
        // 1.5, a second call gives 1.5 times the base again, not 2.25.
        if (HasBadge)
            _raceClassElement.Transform.LocalScale = BaseScale * scale;
        if (_elementType == CompletedBarElementType.DefaultElement)
            _defaultElement.Transform.LocalScale = Vector3.One * scale;
        // Badges are lit through TryToUnlockRaceClassElement instead. Here the height is set
        // outright rather than added, so repeating the call moves nothing further.
        if (state && _elementType == CompletedBarElementType.DefaultElement)
        {
            _defaultElement.Transform.LocalPosition = _defaultElement.Transform.LocalPosition with { Y = _nonClassElementYOffset };
            _rankedGreyScale.Enabled = false;
            RecolorElement(true);
        }
        _openedEffect.SetActive(state && _elementType != CompletedBarElementType.EmptyStep);
        _starEffect.SetActive(state && _inputString == FOUR_STAR_STRING);
    }

    public void SetAlphaToTopElement(float alpha) => _canvasGroup.Alpha = alpha;

    public void OnHintClick()
    {
        // A badge without a synergy shows no hint, and neither does an empty step, since the
        // second branch accepts default pictures only.
        if (HasBadge && _raceClassElement.GetWholeSynergy() is { } synergy)
            HintUtil.ShowCompletedBarInfoSynergyViewHint(Owner, synergy);
        else if (_elementType == CompletedBarElementType.DefaultElement)
            HintUtil.ShowRewardItemHint(
                Owner, Localization.Localize("#completed_bar_default_hint_title_" + _inputString),
                Localization.Localize("#completed_bar_default_hint_description_" + _inputString));
    }

    protected override void OnStarted() => ButtonEventListener.SetFunctionToButton(_buttonListener, OnHintClick);
}
