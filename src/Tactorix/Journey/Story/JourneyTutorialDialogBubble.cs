/*
 * Shows one message: Init fills in the texts and starts two tweens side by side, one that types
 * and one that slides, and its promise resolves once both have completed. ForceFinish completes
 * whichever of them is still running. A tween's field is set back to null on completion, so there
 * is nothing left to force afterwards.
 */
using System.Numerics;
using Tactorix.Config.Texts;

namespace Tactorix.Journey.Story;

/// <summary>The speech bubble of one side: it slides in and types its message.</summary>
public sealed class JourneyTutorialDialogBubble : SceneNode
{
    // From the blueprint.
    private Transform _dialogContainer = null!;
    private CanvasText _nameTF = null!;
    private CanvasText _messageTF = null!;
    private CanvasText _tapToContinueTF = null!;

    private Tween? _appearTween;
    private Tween? _typingTween;

    /// <returns>Resolves when the bubble is in place and the whole message is visible.</returns>
    public IPromise Init(Side side, string title, string message, TutorialDialogBubbleSettings settings)
    {
        Localization.Localize(_nameTF, title);
        Localization.Localize(_messageTF, "");
        Localization.Localize(_tapToContinueTF, "#tap_to_continue");
        return Deferred.All(Type(message, settings), Appear(side, settings));
    }

    public void ForceFinish()
    {
        _typingTween?.Complete();
        _appearTween?.Complete();
    }

    public void ShiftBubble(float x) => _dialogContainer.LocalPosition += new Vector3(x, 0, 0);

    private IPromise Type(string message, TutorialDialogBubbleSettings settings) => Steps.When(done =>
    {
        _typingTween?.Kill();
        // The whole text is set first and only the number of visible characters grows, so the
        // layout is that of the full message from the start.
        _messageTF.Text = message;
        _messageTF.ForceUpdate();
        _messageTF.MaxVisibleCharacters = 0;
        // The duration follows the length to keep the typing speed constant: 60 characters at 30
        // per second take 2 seconds.
        _typingTween = Tween.Int(
            () => _messageTF.MaxVisibleCharacters, count => _messageTF.MaxVisibleCharacters = count,
            message.Length, message.Length / settings.symbolsPerSecond)
            .SetEase(settings.textTypingEase).SetTarget(this).OnComplete(() =>
            {
                _typingTween = null;
                done();
            });
    });

    private IPromise Appear(Side side, TutorialDialogBubbleSettings settings) => Steps.When(done =>
    {
        // The bubble is pushed outwards, then slides to the fixed point zero. With a distance of
        // 200 a resting left bubble starts at -200; the shift adds to the current position, but
        // the absolute target keeps it from drifting.
        ShiftBubble(side == Side.Left ? -settings.shiftDistance : settings.shiftDistance);
        _appearTween?.Kill();
        _appearTween = Tween.LocalMove(_dialogContainer, Vector3.Zero, settings.appearDuration)
            .SetEase(settings.appearEase)
            .OnComplete(() =>
            {
                _appearTween = null;
                done();
            });
    });
}
