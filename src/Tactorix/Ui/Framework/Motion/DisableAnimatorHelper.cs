namespace Tactorix.Ui.Framework.Motion;

/// <summary>Lets an animation switch its animator off when it has ended, so that code can move the parts again.</summary>
/// <remarks>Not used yet. For animators on items that code moves afterwards.</remarks>
public sealed class DisableAnimatorHelper : SceneNode
{
    private Animator _animator = null!; // from the blueprint

    /// <summary>The animation calls it.</summary>
    public void OnComplete() => _animator.Enabled = false;
}
