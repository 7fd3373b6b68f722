/*
 * Keeps the characters of the current step on the stage and lets one of them speak. UpdateState
 * removes those that the step doesn't list, adds the missing ones and makes the speaker current;
 * once all are ready the speaker's bubble starts, and when that is done IsReady turns true. A tap
 * before then only hurries the animations, a later one goes to the listener. _step also identifies
 * the step that pending waits belong to, so replacing or clearing it ends them. Clear returns the
 * characters to the pool.
 */
using System.Numerics;
using Tactorix.Journey.Services;
using Tactorix.Ui.Framework.CanvasButtons;
using Tactorix.Ui.Framework.Pools;

namespace Tactorix.Journey.Story;

public interface IJourneyDialogStateWindowEventListener
{
    /// <summary>The player has tapped while the whole message was visible.</summary>
    void OnNextClick();
}

/// <summary>The story's stage: on each side a front row, a back row and a speech bubble.</summary>
public sealed class JourneyTutorialDialogStateView : SceneNode
{
    /// <summary>
    /// Places of the two sides among their siblings: BringToFront gives the speaker's side the top
    /// one and the other side the bottom one.
    /// </summary>
    private const int TOP_SIBLING_INDEX = 2, BOTTOM_SIBLING_INDEX = 1;

    /// <summary>
    /// The characters now on the stage, matched to a step's records through their Data. The 3 is a
    /// starting capacity, not a limit.
    /// </summary>
    private readonly List<AnimatedTutorialCharacter> _leftCharacters = new(3);
    private readonly List<AnimatedTutorialCharacter> _rightCharacters = new(3);

    // From the blueprint.
    private TutorialDialogSettings _dialogSettings = null!;
    private Transform _leftContainer = null!, _rightContainer = null!;
    private Transform _leftBackCharacterContainer = null!, _leftFrontCharacterContainer = null!;
    private Transform _rightBackCharacterContainer = null!, _rightFrontCharacterContainer = null!;
    private JourneyTutorialDialogBubble _leftBubble = null!, _rightBubble = null!;
    private CNVSButtonListener _nextButton = null!;
    private CanvasGroup _fade = null!;

    /// <summary>
    /// The latest speaker, or null before the first step and after that character has been removed.
    /// </summary>
    private AnimatedTutorialCharacter? _currentCharacter;
    /// <summary>
    /// The speaker before the current one, kept so that HideCharacters can fade it out too.
    /// </summary>
    private AnimatedTutorialCharacter? _previousCharacter;
    private JourneyDialogStepStaticData? _step;
    private ILocalizationService _localizationService = null!;
    private IDelayedActionService _delayedActionService = null!;
    private IJourneyDialogStateWindowEventListener? _listener;

    /// <summary>The step's bubble has appeared and typed its message: a tap goes on.</summary>
    public bool IsReady { get; private set; }

    private IEnumerable<AnimatedTutorialCharacter> Characters => _leftCharacters.Concat(_rightCharacters);

    public void SetEventListener(IJourneyDialogStateWindowEventListener listener) => _listener = listener;

    /// <returns>Resolves when the stage is ready.</returns>
    public IPromise UpdateState(
        JourneyDialogStepStaticData step, ILocalizationService localizationService,
        IDelayedActionService delayedActionService, JourneyDialogStepStaticData? previousStep)
    {
        _localizationService = localizationService;
        _delayedActionService = delayedActionService;
        _step = step;
        IsReady = false;
        // Characters are matched by side and name, so one that changes sides is removed here and
        // created anew on the other side.
        RemoveCharacters(_leftCharacters, staying: step.LeftCharacters);
        RemoveCharacters(_rightCharacters, staying: step.RightCharacters);
        AddCharacters(_leftCharacters, step.LeftCharacters, step, previousStep);
        AddCharacters(_rightCharacters, step.RightCharacters, step, previousStep);
        // Compared only when the promise resolves: a bubble that finishes for a step already
        // replaced must not mark the stage as ready.
        return InitCurrent(step).Done(() => IsReady = ReferenceEquals(_step, step));
    }

    /// <summary>Fades out the last two speakers. All canvas buttons are locked meanwhile.</summary>
    public IPromise HideCharacters() => Waits.Locked(
        isLocked => ButtonEventListener.AllButtonsInteractive = !isLocked,
        () => Deferred.All(Hide(_previousCharacter), Hide(_currentCharacter)), this);

    public void Clear()
    {
        // HideCharacters has faded these two, and the pool may hand them out again, so their alpha
        // is restored. It has to happen before the removal, which sets both fields to null.
        _previousCharacter.Live()?.RestoreAlpha();
        _currentCharacter.Live()?.RestoreAlpha();
        RemoveCharacters(_leftCharacters, staying: []);
        RemoveCharacters(_rightCharacters, staying: []);
        // Waits still pending for the last step see that it is over and are rejected.
        _step = null;
        IsReady = false;
    }

    /// <summary>
    /// Hides both bubbles, so that the window doesn't open with the message of an earlier dialog.
    /// ShowBubble turns the right one on again; the characters are left to Clear.
    /// </summary>
    public void Reset()
    {
        _leftBubble.Owner.SetActive(false);
        _rightBubble.Owner.SetActive(false);
    }

    protected override void OnStarted()
    {
        _fade.Alpha = 0;
        ButtonEventListener.SetFunctionToButton(_nextButton, OnNext);
    }

    private static IPromise Hide(AnimatedTutorialCharacter? character)
    {
        var hidden = new Deferred();
        // With nobody to fade the promise resolves at once. Otherwise HideCharacters would wait
        // forever in a dialog with a single speaker.
        if (character == null)
            return hidden.Resolve();
        character.HideByAlpha(hidden);
        return hidden;
    }

    private void OnNext()
    {
        if (IsReady)
        {
            _listener?.OnNextClick();
            return;
        }
        // The step stays the same, so the player needs another tap to move on.
        foreach (var character in Characters)
            character.ForceFinishAll();
        _leftBubble.ForceFinish();
        _rightBubble.ForceFinish();
    }

    private void RemoveCharacters(List<AnimatedTutorialCharacter> characters, IReadOnlyList<JourneyDialogCharacterStaticData> staying)
    {
        // Backwards, because RemoveAt moves the later items down: after index 1 of three is
        // removed, the old index 2 takes its place, and it has been checked already.
        for (var i = characters.Count - 1; i >= 0; i--)
        {
            var character = characters[i];
            if (staying.Contains(character.Data))
                continue;

            // The pool may reuse it for another character within this very step.
            if (_currentCharacter == character)
                _currentCharacter = null;
            if (_previousCharacter == character)
                _previousCharacter = null;
            characters.RemoveAt(i);
            character.ForgetLastUse();
            InstantiateHelper.Push(character);
        }
    }

    private void AddCharacters(
        List<AnimatedTutorialCharacter> characters, IReadOnlyList<JourneyDialogCharacterStaticData> records,
        JourneyDialogStepStaticData step, JourneyDialogStepStaticData? previousStep)
    {
        foreach (var record in records)
        {
            // Equality ignores the position, so a character listed at 0 before and at 1 now is the
            // same one: it stays and only gets its new index.
            if (characters.Find(character => character.Data == record).Live() is { } known)
            {
                known.ChangeIndex(record.PositionIndex);
                continue;
            }
            var isActive = record == step.CurrentCharacter;
            // A character that spoke in the previous step on the other side is a newcomer here.
            // Its last animation is passed on to Init, so if it was Angry there, Init receives
            // Angry; for others it is Idle.
            var lastAnimation = previousStep?.CurrentCharacter.AnimationName == record.AnimationName
                ? previousStep.AnimationType
                : ECharacterAnimationType.Idle;
            var newcomer = CreateCharacter(record.Side);
            newcomer.Init(record, _dialogSettings.CharacterSettings, isActive, isInitialCharacter: step.StepNum < 2, lastAnimation);
            newcomer.ChangeIndex(record.PositionIndex);
            characters.Add(newcomer);
            // With a speaker already on the stage the word passes here, and InitCurrent then skips
            // its own handover with SetState and Enable. Without one, as in the first step,
            // InitCurrent does all of that.
            if (isActive && _currentCharacter != null)
                PassTheWord(newcomer);
        }
    }

    private AnimatedTutorialCharacter CreateCharacter(Side side)
    {
        var (front, back) = RowsOf(side);
        // The first character of an empty side takes the front row and the next ones the back row,
        // whoever speaks; BringToFront sorts that out later.
        var character = BlueprintCreator.CreateDefault<AnimatedTutorialCharacter>(
            front.ChildCount == 0 ? front : back, usePool: true).Live()
            ?? throw new InvalidOperationException("There is no template for the story's characters");
        // A pooled character may still carry the placement of its last use.
        character.Transform.LocalPosition = Vector3.Zero;
        character.Transform.LocalScale = Vector3.One;
        character.Transform.LocalRotation = Quaternion.Identity;
        return character;
    }

    private void PassTheWord(AnimatedTutorialCharacter speaker)
    {
        _currentCharacter.Live()?.Disable();
        _previousCharacter = _currentCharacter;
        _currentCharacter = speaker;
    }

    private IPromise InitCurrent(JourneyDialogStepStaticData step)
    {
        // First finds a match because the speaker is one of the step's listed characters, and
        // AddCharacters has just put all of those on the stage.
        var speaker = Characters.First(character => character.Data == step.CurrentCharacter);
        if (speaker != _currentCharacter)
        {
            PassTheWord(speaker);
            speaker.SetState(ECharacterAnimationType.Idle);
            speaker.Enable();
        }
        // Also runs when the same character goes on speaking, since each step has its own
        // animation.
        speaker.Animate(step.AnimationType);
        BringToFront(speaker);
        // In the opening step each character fades in as soon as it is ready itself, while the
        // bubble waits for all of them.
        if (step.StepNum == 1)
        {
            foreach (var character in Characters)
                WaitWhileShown(step, () => character.IsReady).Done(() => character.ShowByAlpha());
        }
        return WaitWhileShown(step, () => Characters.All(character => character.IsReady)).Then(() => ShowBubble(step));
    }

    /// <summary>Rejected when the step leaves the stage first.</summary>
    private Deferred WaitWhileShown(JourneyDialogStepStaticData step, Func<bool> condition)
    {
        var met = new Deferred();
        // IsOver is asked first, so the condition isn't evaluated for a step whose characters may
        // be back in the pool. It is asked again afterwards to tell the two reasons for waking
        // apart.
        _delayedActionService.WaitForCondition(() => IsOver() || condition()).Done(() => _ = IsOver() ? met.Reject() : met.Resolve());
        return met;

        // By reference, because steps are records and two different ones with equal contents would
        // compare as equal.
        bool IsOver() => this == null || !ReferenceEquals(_step, step);
    }

    private void BringToFront(AnimatedTutorialCharacter speaker)
    {
        var side = speaker.Data.Side;
        var (front, back) = RowsOf(side);
        (side == Side.Left ? _rightContainer : _leftContainer).SiblingIndex = BOTTOM_SIBLING_INDEX;
        (side == Side.Left ? _leftContainer : _rightContainer).SiblingIndex = TOP_SIBLING_INDEX;
        if (speaker.Transform.Parent != back)
            return;
        // The front row holds one character, so its occupant makes room first. With A in front and
        // B and C behind, a speaking C leaves C in front and B and A behind.
        if (front.ChildCount > 0)
            front[0].SetParent(back, keepWorld: false);
        speaker.Transform.SetParent(front, keepWorld: false);
    }

    private IPromise ShowBubble(JourneyDialogStepStaticData step)
    {
        var side = step.CurrentCharacter.Side;
        _leftBubble.Owner.SetActive(side == Side.Left);
        _rightBubble.Owner.SetActive(side == Side.Right);
        return (side == Side.Left ? _leftBubble : _rightBubble).Init(
            side, _localizationService.Localize(step.TitleKey),
            _localizationService.Localize(step.MessageKey), _dialogSettings.BubbleSettings);
    }

    private (Transform Front, Transform Back) RowsOf(Side side) => side switch
    {
        Side.Left => (_leftFrontCharacterContainer, _leftBackCharacterContainer),
        Side.Right => (_rightFrontCharacterContainer, _rightBackCharacterContainer),
        _ => throw new ArgumentOutOfRangeException(nameof(side)),
    };
}
