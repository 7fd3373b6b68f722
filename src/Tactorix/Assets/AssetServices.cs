/*
 * Fills the Locator with the bundle manager, battle music and font packages, so that features
 * reach them through interfaces. The two private classes translate those interfaces into calls to
 * SoundManager, AudioMapper and AssetBundleLoader. They look up the instances at each use, so they
 * do not hold on to one that Reset has dropped.
 */
using Tactorix.Assets.Loaders;
using Tactorix.Assets.Packages;
using Tactorix.Assets.Sounds;
using Tactorix.Assets.Sounds.Library;
using Tactorix.Net;

namespace Tactorix.Assets;

/// <summary>Registers the asset services in the <see cref="Locator"/>.</summary>
public static class AssetServices
{
    /// <summary>Called when the game starts, and again after each restart.</summary>
    public static void Register()
    {
        // Keeps a manager that exists from before a restart.
        Locator.Register<IBundleManager>(() => LocalPackages.NewManager(new AssetBundlesConstants()));
        Locator.Register<IBattleMusic>(new BattleMusic());
        Locator.Register<IFontPackages>(new FontPackages());
    }

    /// <summary>
    /// Loaders such as AssetBundleLoader drop their instance here, and the next access to Instance
    /// builds one with an empty cache.
    /// </summary>
    internal static void Reset()
    {
        AnimationAssetManager.Reset();
        AssetBundleRequestToServer.Reset();
        AssetBundleLoader.Reset();
        BackgroundAssetManager.Reset();
        BattleArenaLoader.Reset();
        BattleDecorLoader.Reset();
        PuzzleAssetLoader.Reset();
        SoundManager.Reset();
    }

    private sealed class BattleMusic : IBattleMusic
    {
        private string? _last;

        public void PlayRandomBattleMusic()
        {
            // Without a sound manager or a track, _last keeps its value, so the next call still
            // excludes the track played before.
            if (SoundManager.Instance.Live() is not { } sounds || AudioMapper.instance.GetRandomBattleMusic(_last) is not { } track)
                return;
            _last = track.audioName;
            sounds.Play(track.audioName, SoundManager.SoundType.Music, Priority.Normal, track.audioVolume);
        }
    }

    private sealed class FontPackages : IFontPackages
    {
        public bool IsReady => StaticContentHandler.instance.IsReady;

        public IPromise<Font> LoadFont(string package) => AssetBundleLoader.Instance.LoadAssetBundle(package, async: true).Then(opened =>
        {
            // A package that opens without a font of its name becomes a rejection, so callers have
            // one kind of failure to handle.
            var font = opened.Load<Font>(package);
            return font != null ? new Deferred<Font>().Resolve(font) : new Deferred<Font>().Reject();
        });

        public void Unload(string package) => AssetBundleLoader.Instance.UnloadAssetBundle(package);
    }
}
