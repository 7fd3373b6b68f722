/*
 * Drives the bar from two numbers: _currentValue, the steps completed, and _maxValue, the steps
 * there are. Init must come first, since it sets _maxValue and makes the cells that the other
 * methods index. SetFillBar then reads the progress again and starts a tween, whose end calls
 * OpenCompletedStep; that writes the description, fills in the monsters and unlocks the cell.
 * PlayShowAnimations runs beside it: its routine shows the cells in turn, then waits until
 * SetDescription has activated the description before it sets the animator's trigger.
 */
using System.Collections;
using System.Globalization;
using System.Numerics;
using Tactorix.Battle.Data.Monsters;
using Tactorix.Config.GameConstants;
using Tactorix.Config.Texts;
using Tactorix.Meta.Hub;
using Tactorix.Meta.Tutorial;
using Tactorix.Ui.Framework.Lists;
using Tactorix.Ui.Framework.Pools;

namespace Tactorix.Meta.Results.NewbieBar;

/// <summary>
/// A new player's first steps in a row. At each showing it fills up to the step just completed, opens that step and says what it has
/// brought. The steps are those of the newbie flow, or else the first casual matches.
/// </summary>
[DefaultBlueprint("Blueprints/Results/NewbieBar")]
public sealed class MatchCompletedNewbieBar : SceneNode
{
    private static readonly int ShowTrigger = Animator.Hash("ShowTrigger");

    // From the blueprint.
    private List<MatchCompletedNewbieBarElement> _newbieBarElements = [];
    private List<MatchCompletedMonsterElement> _monsterElements = [];
    private MatchCompletedBarFinalReward _finalElement = null!;
    private CanvasImage _progressBar = null!;
    private CanvasGroup _bottomCanvasGroup = null!;
    private CanvasText _openedDescription = null!, _descriptionText = null!;
    private float _barFillSpeed, delayFillBar;
    private float delayBetweenElements, delayBetweenMonsters, delayStartElementsAnimation;
    private SceneItem _stepElementsParent = null!;
    private HorizontalLayout _monsterElementsGrid = null!;
    private ScrollRect _scroll = null!;
    private SceneItem _bgContainer = null!;
    private Animator _animator = null!;
    private RectTransform viewPort = null!, content = null!;
    private HorizontalLayout barElementsLayoutGroup = null!;
    private RectTransform elementRect = null!;

    /// <summary>
    /// Built at first use and then kept. In the newbie flow its size comes from _maxValue, so that
    /// must be set before the first access.
    /// </summary>
    private Dictionary<int, string>? _parsedData;
    private int _currentValue, _maxValue;
    private Tween? _filling;

    /// <summary>The unlock texts: by position from 0 in the newbie flow, else by step number.</summary>
    private Dictionary<int, string> ParsedData => _parsedData ??= ParseBarSteps();

    private static INewbieFlowModule NewbieFlowModule =>
        Locator.GetService<INewbieFlowModule>() ?? throw new InvalidOperationException("There is no newbie flow to show");

    /// <summary>Null before the first step and after the last, which has a cell of another kind.</summary>
    private MatchCompletedNewbieBarElement? CompletedCell =>
        _currentValue >= 1 && _currentValue < _maxValue ? _newbieBarElements[_currentValue - 1] : null;

    /// <summary>Lays out the steps, once. The one just completed stays locked until <see cref="SetFillBar"/> opens it.</summary>
    public void Init()
    {
        _descriptionText.Owner.SetActive(false);
        _maxValue = Constants.use_newbie_flow ? NewbieFlowModule.GetNewbieFlowStepsCount() : Constants.NewbieTutorialStepsCount;
        // One cell fewer than there are steps, because the last step belongs to _finalElement.
        // With 5 steps, indices 0 to 3 stand for steps 1 to 4.
        _newbieBarElements.GrowTo(_maxValue - 1, _stepElementsParent.Transform).ShowFirst(_maxValue - 1);
        content.SetSize(Axis.Horizontal, GetCellPosition(_maxValue));
        PrepareBar();
        for (var step = 1; step < _maxValue; step++)
        {
            var cell = _newbieBarElements[step - 1];
            cell.Init(
                ParsedData.ContainsKey(step) ? TextOf(step) : MatchCompletedBarElementTop.EMPTY_STEP_STRING,
                step, isLocked: step >= _currentValue);
            if (step < _currentValue)
                cell.ShowUnlock();
            cell.SetStateForEffect(false);
        }
        ForceScrollTo(_currentValue);
        _finalElement.Init(TextOf(_maxValue), _maxValue, isLocked: _currentValue != _maxValue);
        _progressBar.FillAmount = FillAt(_currentValue - 1);
        // Subscribed only once _maxValue is set. While that is 0, the upper limit in
        // RecalculateElements lies below the lower one, and Math.Clamp throws on such a range.
        _scroll.ValueChanged += RecalculateElements;
    }

    public void PrepareBar()
    {
        _newbieBarElements.ForEach(cell => cell.SetAlpha(0));
        _bottomCanvasGroup.Alpha = 0;
        _bgContainer.SetActive(false);
        _openedDescription.Owner.SetActive(false);
        // Read at each call, so SetFillBar picks up a step completed since Init. The cap keeps any
        // further progress on the last step.
        _currentValue = Math.Min(GameModeUtils.CurrentRankedUnlockStepsCompleted, _maxValue);
    }

    /// <summary>Fills the bar from the step before to the one just completed, and opens that.</summary>
    public void SetFillBar()
    {
        PrepareBar();
        _monsterElementsGrid.Owner.SetActive(false);
        // Ends the effects of the step before: with 3 steps completed, index 1 is step 2. With 0
        // or 1 completed there is none, and Max keeps the index at 0.
        _newbieBarElements[Math.Max(_currentValue - 2, 0)].SetStateForEffect(false);
        _progressBar.FillAmount = FillAt(_currentValue - 1);
        ForceScrollTo(_currentValue);
        // A fill still running is stopped without completing; otherwise two tweens would write the
        // same amount, and the older one could open the step too early.
        _filling?.Kill(complete: false);
        _filling = Tween.Float(() => _progressBar.FillAmount, fill => _progressBar.FillAmount = fill, FillAt(_currentValue), _barFillSpeed)
            .SetEase(Ease.Linear).SetDelay(delayFillBar).SetTarget(this).OnComplete(OpenCompletedStep);
    }

    public void SetDescription()
    {
        var cell = CompletedCell;
        if (_currentValue >= _maxValue)
            _finalElement.UpdateRewardClaimState(isLocked: false);
        Localization.Localize(
            _openedDescription,
            _currentValue >= _maxValue ? "#match_completed_final_reward_description" : cell.Live()?.GetMainDescription() ?? "");
        // This also releases ShowStepsAndWords, which waits for the description to become active.
        _openedDescription.Owner.SetActive(true);
        // The race goes before the class, and its name in lower case ends the text key. Without
        // either, or without a cell, the line and its background are hidden.
        var company = cell.Live()?.GetRace()?.ToString() ?? cell.Live()?.GetClass()?.ToString();
        _bgContainer.SetActive(company != null);
        _descriptionText.Owner.SetActive(company != null);
        if (company != null)
            Localization.Localize(_descriptionText, "#newbie_bar_text_" + company.ToLowerInvariant());
    }

    public void PlayShowAnimations() => RunRoutine(ShowStepsAndWords());

    public void PlayHideAnimations()
    {
        _newbieBarElements.ForEach(cell => cell.PlayHide());
        _monsterElements.ForEach(portrait => portrait.PlayHide());
    }

    /// <summary>Brings the step to the middle of the view.</summary>
    public void ForceScrollTo(int targetNumber)
    {
        Canvas.UpdateAll();
        // With cells 100 wide and 20 apart, step 3 lies at 120 * 3 - 50 = 310; in a view 800 wide,
        // X becomes 400 - 310 = 90. A target of 0 is brought back to step 1 by
        // RecalculateElements.
        content.AnchoredPosition = content.AnchoredPosition with { X = viewPort.Rect.Width / 2 - GetCellPosition(targetNumber) };
        LayoutTools.Rebuild(content);
        RecalculateElements(Vector2.Zero);
    }

    /// <summary>From the content's left edge.</summary>
    public float GetCellPosition(int targetNumber) =>
        (elementRect.Rect.Width + barElementsLayoutGroup.Spacing) * targetNumber - elementRect.Rect.Width / 2;

    /// <summary>Fades the steps' pictures towards the edges of the view, and stops a drag at the first and last step.</summary>
    public void RecalculateElements(Vector2 direction)
    {
        var width = viewPort.Rect.Width;
        // The point of the content that lies in the middle of the view, held between the first and
        // last step. Writing it back below is what stops the drag.
        var centre = Math.Clamp(width * 0.5f - content.AnchoredPosition.X, GetCellPosition(1), GetCellPosition(_maxValue));
        content.AnchoredPosition = content.AnchoredPosition with { X = width * 0.5f - centre };
        for (var i = 0; i < _newbieBarElements.Count; i++)
        {
            var distance = MathF.Abs(centre - GetCellPosition(i + 1));
            if (distance > 0.75f * width)
                continue;
            // In a view 800 wide with cells 100 wide, the picture is opaque at distances under
            // 300, drops to 1 - 50 / 100 = 0.5 at 300 and reaches 0 at 350. Beyond 600 the loop
            // leaves it as it was.
            var beyond = distance - 0.375f * width;
            _newbieBarElements[i].SetAlphaToTopElement(
                beyond < 0 ? 1 : MathF.Max(0, 1 - (elementRect.Rect.Width / 2 + beyond) / (0.125f * width)));
        }
    }

    /// <summary>
    /// Outside the newbie flow, "3:a,7:b" gives 3 = a and 7 = b. An entry without a colon, a key
    /// that is no number or a repeated key throws.
    /// </summary>
    private Dictionary<int, string> ParseBarSteps() => Constants.use_newbie_flow
        ? Enumerable.Range(0, _maxValue).ToDictionary(order => order, order => NewbieFlowModule.GetNewbieFlowDataByOrder(order).BarUnlock)
        : Constants.NewbieTutorialSteps.Split(',')
            .Select(entry => entry.Split(':'))
            .ToDictionary(entry => int.Parse(entry[0], CultureInfo.InvariantCulture), entry => entry[1]);

    /// <summary>
    /// Step 3 has key 2 in the newbie flow and key 3 otherwise. A missing key gives an empty text.
    /// </summary>
    private string TextOf(int step) => ParsedData.GetValueOrDefault(Constants.use_newbie_flow ? step - 1 : step, "");

    /// <summary>
    /// The share of the way to the last step's middle. With 5 steps, 100 wide and 20 apart, step 2
    /// gives 190 / 550, about 0.35.
    /// </summary>
    private float FillAt(int step) => GetCellPosition(step) / GetCellPosition(_maxValue);

    private void OpenCompletedStep()
    {
        SetDescription();
        if (CompletedCell.Live() is not { } cell)
            return;
        if (cell.GetRace() is { } race)
            InitMonsters(MonsterDataHelper.GetCollectableMonstersOfRace(race));
        if (cell.GetClass() is { } monsterClass)
            InitMonsters(MonsterDataHelper.GetCollectableMonstersOfClass(monsterClass));
        cell.SetStateForEffect(true);
        cell.ShowUnlock();
    }

    private void InitMonsters(IReadOnlyList<MonsterData> monsters)
    {
        // Made transparent before the row is activated, so that the portraits don't flash up
        // before ShowInTurn reaches them.
        _monsterElements.GrowTo(monsters.Count, _monsterElementsGrid.Transform).ForEach(portrait => portrait.SetAlpha(0));
        _monsterElementsGrid.Owner.SetActive(true);
        _monsterElements.Fill([.. monsters.OrderBy(monster => monster.rarity)], (portrait, monster) => portrait.Init(monster));
        if (Owner.ActiveInHierarchy) // the player may have tapped on already
            RunRoutine(ShowInTurn(_monsterElements, delayBetweenMonsters));
    }

    private IEnumerator ShowStepsAndWords()
    {
        yield return Wait.Seconds(delayStartElementsAnimation);
        RunRoutine(ShowInTurn(_newbieBarElements, delayBetweenElements));
        yield return Wait.Until(() => _openedDescription.Owner.ActiveSelf);
        _animator.SetTrigger(ShowTrigger);
    }

    private static IEnumerator ShowInTurn(IReadOnlyList<FadingElement> elements, float delay)
    {
        // Goes by index because InitMonsters may lengthen the list while an earlier routine is
        // waiting, and a foreach over a changed list throws.
        for (var i = 0; i < elements.Count; i++)
        {
            elements[i].PlayShow();
            yield return Wait.Seconds(delay);
        }
    }
}
