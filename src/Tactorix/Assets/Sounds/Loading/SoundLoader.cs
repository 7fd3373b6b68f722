using Tactorix.Assets.Packages;
using Tactorix.Assets.Sounds.Library;

namespace Tactorix.Assets.Sounds.Loading;

/// <summary>Where a clip comes from.</summary>
public enum LoadType
{
    Resources,
    Local,
    StaticContent,
}

/// <summary>Fetches clips by name.</summary>
public abstract class SoundLoader
{
    private static readonly SoundLoader Resource = new ResourceSoundLoader(), StaticContent = new StaticContentSoundLoader();

    /// <summary>The loader for a clip: most are built in, some come in packages.</summary>
    public static SoundLoader For(string soundName) =>
        AudioMapper.instance.GetLoadFromServerSounds().Contains(soundName) ? StaticContent : Resource;

    /// <summary>Always calls back, with null when there is no such clip.</summary>
    public abstract void LoadSound(string soundName, Action<AudioClip?> onCompleted);
}

/// <summary>Clips that are built in. It calls back inside the call.</summary>
public sealed class ResourceSoundLoader : SoundLoader
{
    public override void LoadSound(string soundName, Action<AudioClip?> onCompleted)
    {
        var clip = Resources.Load<AudioClip>("NewSounds/" + soundName);
        if (clip == null)
            Log.Warning($"There is no sound {soundName}.");
        onCompleted(clip);
    }
}

/// <summary>Clips that come in a package of their own name.</summary>
public sealed class StaticContentSoundLoader : SoundLoader
{
    public override void LoadSound(string soundName, Action<AudioClip?> onCompleted)
    {
        if (Locator.GetService<IBundleManager>() is { } packages)
            packages.LoadObject<AudioClip>(soundName, soundName).Done(onCompleted).Fail(() => onCompleted(null));
        else
            onCompleted(null);
    }
}
