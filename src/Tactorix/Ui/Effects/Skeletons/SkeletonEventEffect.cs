namespace Tactorix.Ui.Effects.Skeletons;

/// <summary>Plays an effect anew whenever the skeleton on its item passes an event: the treasure that bursts out of a chest.</summary>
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
        _heard = _skeleton.AnimationState; // each figure that is loaded brings a new one
        _heard?.Event += OnEvent;
    }

    protected override void OnDisabled() => effect.Live()?.SetActive(false); // or it would play again when the item comes back

    private void OnEvent(TrackEntry entry, string name)
    {
        if (name != eventName)
            return;
        effect.SetActive(false);
        effect.SetActive(true);
    }
}
