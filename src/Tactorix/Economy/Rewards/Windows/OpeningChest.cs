using Tactorix.Assets.Loaders;
using Tactorix.Assets.Sounds.Library;

namespace Tactorix.Economy.Rewards.Windows;

/// <summary>The chest that bursts open behind the cards of the reward window.</summary>
public sealed class OpeningChest : SceneNode
{
    // From the blueprint.
    private SkeletonCNVSLoader _figure = null!;
    private SceneItem _burst = null!;
    private string _usualChest = "";
    private float _skippedTime; // of the rattling before it opens

    /// <param name="chest">The name of its figure; null for the usual one.</param>
    public void Open(string? chest)
    {
        _burst.SetActive(false);
        _figure.Init(chest ?? _usualChest);
        _figure.Load(Play);
    }

    protected override void OnDisabled() => _burst.Live()?.SetActive(false); // or it would play again when the window comes back

    private void Play()
    {
        if (_figure.Get<SkeletonGraphic>()!.AnimationState is not { } animation)
            return;
        animation.Event -= OnEvent;
        animation.Event += OnEvent;
        animation.SetAnimation(0, "open", loop: false).Time = _skippedTime;
        animation.AddAnimation(0, "idle_open", loop: true, delay: 0);
    }

    private void OnEvent(TrackEntry entry, string name)
    {
        if (name != "burst")
            return;
        _burst.SetActive(true);
        AudioLibrary.GameUiSounds.ChestOpen();
    }
}
