using Tactorix.Assets.Packages;
using Tactorix.Assets.Sounds.Library;

namespace Tactorix.Assets.Sounds.Loading;

/// <summary>Source of a clip.</summary>
public enum LoadType
{
    Resources,
    Local,
    StaticContent,
}

/// <summary>Loads clips by name.</summary>
public abstract class SoundLoader
{
    private static readonly SoundLoader Resource = new ResourceSoundLoader(), StaticContent = new StaticContentSoundLoader();

    /// <summary>Returns the loader for a clip. Most clips are built in, some are in packages.</summary>
    public static SoundLoader For(string soundName) =>
        AudioMapper.instance.GetLoadFromServerSounds().Contains(soundName) ? StaticContent : Resource;

    /// <summary>Always calls back, with null when there is no such clip.</summary>
    public abstract void LoadSound(string soundName, Action<AudioClip?> onCompleted);

    /// <summary>Names of clips to preload.</summary>
    public virtual List<string> GetPreloadSounds() => [];
}

/// <summary>Loads built-in clips. The callback runs before the method returns.</summary>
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

/// <summary>Loads clips from packages of the same name.</summary>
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

/// <summary>Loads Ogg files from a folder "sounds" beside the content, for testing recordings.</summary>
/// <remarks>Not used yet. For makers of sounds.</remarks>
public sealed class LocalSoundLoader : SoundLoader
{
    private static readonly string[] Preloaded = ["int_", "fight_", "vo_"];

    private static string Folder => Path.Combine(Folders.Data, "..", "sounds");

    public override void LoadSound(string soundName, Action<AudioClip?> onCompleted)
    {
        if (Path.GetFileName(soundName) != soundName) // names come from the server's tables and must not lead out of the folder
            onCompleted(null);
        else
            AudioClip.ReadOggAsync(Path.Combine(Folder, soundName + ".ogg")).Completed += loading =>
                onCompleted((AudioClip?)loading.Result);
    }

    public override List<string> GetPreloadSounds() => !Directory.Exists(Folder) ? [] :
    [
        .. Directory.EnumerateFiles(Folder, "*.ogg").Select(file => Path.GetFileNameWithoutExtension(file))
            .Where(name => Preloaded.Any(prefix => name.StartsWith(prefix, StringComparison.Ordinal))).Order(StringComparer.Ordinal),
    ];
}
