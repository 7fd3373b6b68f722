namespace Tactorix.Ui.Effects.Skeletons;

/// <summary>
/// Restarts an effect whenever the skeleton on its item raises an animation event, such as treasure bursting out of a chest.
/// </summary>
public sealed class SkeletonEventEffect : SceneNode
{
    // Blueprints fill these by their names.
    [Data] private string eventName = "";
    [Data] private SceneItem effect = null!;

    private SkeletonAnimation _skeleton = null!;
    private AnimationState? _heard;

    protected override void OnCreated() => _skeleton = Get<SkeletonAnimation>()!;

    protected override void OnFrame()
    {
        if (_skeleton.AnimationState == _heard)
            return;
        _heard = _skeleton.AnimationState; // each loaded figure has a new one
        _heard?.Event += OnEvent;
    }

    protected override void OnDisabled() => effect.Live()?.SetActive(false); // otherwise it would play again when the item is enabled

    private void OnEvent(TrackEntry entry, string name)
    {
        if (name != eventName)
            return;
        effect.SetActive(false);
        effect.SetActive(true);
    }
}
