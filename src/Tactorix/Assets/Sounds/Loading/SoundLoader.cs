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

    /// <summary>The names of clips that are worth loading before they are asked for.</summary>
    public virtual List<string> GetPreloadSounds() => [];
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

/// <summary>Loose Ogg files in a folder "sounds" beside the content, for trying recordings out. The game itself asks for none.</summary>
public sealed class LocalSoundLoader : SoundLoader
{
    private static readonly string[] Preloaded = ["int_", "fight_", "vo_"];

    private static string Folder => Path.Combine(Folders.Data, "..", "sounds");

    public override void LoadSound(string soundName, Action<AudioClip?> onCompleted)
    {
        if (Path.GetFileName(soundName) != soundName) // names stand in the server's tables: none may lead out of the folder
            onCompleted(null);
        else
            AudioClip.ReadOggAsync(Path.Combine(Folder, soundName + ".ogg")).Completed += loading => onCompleted((AudioClip?)loading.Result);
    }

    public override List<string> GetPreloadSounds() => !Directory.Exists(Folder) ? [] :
    [
        .. Directory.EnumerateFiles(Folder, "*.ogg").Select(file => Path.GetFileNameWithoutExtension(file))
            .Where(name => Preloaded.Any(prefix => name.StartsWith(prefix, StringComparison.Ordinal))).Order(StringComparer.Ordinal),
    ];
}
