namespace Tactorix.Ui.Framework.Motion;

/// <summary>Switches the animator's item off when its state is left.</summary>
/// <remarks>Not used yet. For animators whose item disappears at the end.</remarks>
public sealed class DisableAfterAnimationBehaviour : StateBehaviour
{
    public override void OnExit(Animator animator, int state) => animator.Owner.SetActive(false);
}
