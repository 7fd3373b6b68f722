/*
 * Prepares what figures and effects need and then leaves the rest to the derived scene. Build sets
 * the background, opens the interface, registers a source of figures and loads the effects, all
 * before it calls Arrange. BuiltInFigures stands in for downloaded bundles: it loads figures from
 * the built-in resources and reports every bundle as present.
 */
using Tactorix.Assets.Packages;
using Tactorix.Ui.Effects.Templates;

namespace Tactorix.Tools.Gallery.Effects;

/// <summary>A scene with figures and effects, on the felt that rewards are shown on.</summary>
public abstract class EffectsScene : GalleryScene
{
    /// <summary>
    /// Sealed so that a derived scene cannot skip the preparation; it puts its own content in
    /// Arrange.
    /// </summary>
    protected sealed override void Build()
    {
        Camera.Main!.Clear = new Color(0.36f, 0.25f, 0.56f);
        Stage.OpenInterface();
        Locator.Register<IBundleManager>(new BuiltInFigures());
        // The loader and its list of files have to be there before EffectCreator.Init is called.
        new SceneItem("Effects", Stage.Root.Owner).Add<EffectsLoader>().EffectFiles =
        [
            "Stars_Effect", "Tap_Effect", "Tap_Locked_Effect", "Rays_Effect", "Sparks_Effect",
        ];
        EffectCreator.Init();
        Arrange();
    }

    /// <inheritdoc cref="GalleryScene.Build"/>
    protected abstract void Arrange();

    /// <summary>
    /// Hands each figure out after one frame: real packages take as long as the machine likes, and steps don't wait for that.
    /// </summary>
    private sealed class BuiltInFigures : IBundleManager
    {
        public IAssetBundlesLoadIterator BundlesLoadIterator => throw new NotSupportedException();

        /// <summary>
        /// Removes _big from the bundle name, so a large figure comes from the same folder:
        /// chest_epic_big and body lead to Animations/chest_epic/body. The promise is returned
        /// unresolved and resolved a frame later with what Load gives.
        /// </summary>
        public IPromise<T?> LoadObject<T>(string bundleName, string objectName)
            where T : SceneObject
        {
            var loaded = new Deferred<T?>();
            Initializer.WaitForOneFrame(() =>
                loaded.Resolve(Resources.Load<T>($"Animations/{bundleName.Replace("_big", "")}/{objectName}")));
            return loaded;
        }

        public IPromise<T?> LoadObjectAsync<T>(string bundleName, string objectName)
            where T : SceneObject => LoadObject<T>(bundleName, objectName);

        /// <summary>
        /// The promise is already resolved, as there is nothing to fetch ahead.
        /// </summary>
        public IPromise PreloadBundle(string bundleName) => new Deferred().Resolve();

        public IPromise LoadRequiredAssetsAndStartBackgroundLoading(Action? onLoadedFailed) => new Deferred().Resolve();

        public bool IsBundleLoadedIntoMemory(string bundleName) => true;

        public bool IsBundleLoadedToStorage(string bundleName) => true;

        /// <summary>
        /// Does nothing, since no bundle is held here.
        /// </summary>
        public void UnloadBundle(string bundleName)
        {
        }

        public void ReInitData(
            IAssetBundlesStatisticServerHandler statisticServerHandler, IAssetBundlesInfoServerDataProvider serverDataProvider)
        {
        }
    }
}
