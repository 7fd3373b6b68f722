namespace Tactorix.Assets.Sounds.Loading;

/// <summary>The share of sounds in the progress of the loading screen. They are read when they are first played, so that it never moves.</summary>
public sealed class SoundInitializer : SceneNode
{
    public static SoundInitializer? instance { get; private set; }

    public static bool isDone => false;

    public static float LoadProgress => 0;

    protected override void OnCreated() => instance = this;
}
