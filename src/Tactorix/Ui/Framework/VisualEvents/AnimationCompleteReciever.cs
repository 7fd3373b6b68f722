namespace Tactorix.Ui.Framework.VisualEvents;

/// <summary>Runs an action each time an animation has ended.</summary>
public sealed class AnimationCompleteReciever(Action onEvent) : DelegateReciever(onEvent, ChangeStateEvent.AnimationCompleted);
