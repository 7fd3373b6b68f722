namespace Tactorix.Ui.Framework.VisualEvents;

/// <summary>Runs an action each time an animation has ended.</summary>
/// <remarks>Not used yet. For code that waits for a widget's animation.</remarks>
public sealed class AnimationCompleteReciever(Action onEvent) : DelegateReciever(onEvent, ChangeStateEvent.AnimationCompleted);
