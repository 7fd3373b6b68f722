/*
 * Loads skeletons, arenas and sprite atlases from the built packages through the game's real
 * loaders. The constructor offers the packages and registers the asset services, which the tests
 * then reach through shared managers. A request answers through a callback: the asynchronous ones
 * need Until to let frames pass, while the others are checked right after the call. The flag
 * passed with a figure tells whether it is the one asked for or a substitute.
 */
using Tactorix.Assets;
using Tactorix.Assets.Loaders;
using Tactorix.Assets.Packages;
using Tactorix.Ui.Effects.Skeletons;

namespace Tactorix.Tests.Assets;

/// <summary>The loaders with the packages that the content compiler has made.</summary>
public sealed class LoaderTests : GameTest
{
    public LoaderTests()
    {
        LocalPackages.Offer(BuiltContent.Folder);
        AssetServices.Register();
    }

    [Fact]
    public void A_skeleton_is_hidden_until_its_figure_is_there_and_lets_it_go_when_told()
    {
        var item = new SceneItem("Host");
        // The item stays inactive while it is put together, so that the loader does not start
        // before its animation name is set.
        item.SetActive(false);
        item.Add<MeshFilter>();
        var (renderer, skeleton, loader) = (item.Add<MeshRenderer>(), item.Add<SkeletonAnimation>(), item.Add<SkeletonUnloaderScript>());
        loader.animationName = "Radlin";
        item.SetActive(true);
        Assert.False(renderer.Enabled);
        Until(() => loader.Loaded);
        Assert.True(renderer.Enabled);
        Assert.True(skeleton.IsLoaded);

        Frames(40); // past its checks
        loader.unload = true;
        Frames(2);
        Assert.False(loader.Loaded);
        // The name was given as "Radlin" and is looked up in lower case. The manager must have
        // dropped the figure too, not just the component.
        Assert.False(AnimationAssetManager.Instance.ElementLoaded("radlin"));
    }

    [Fact]
    public void Figures_come_with_their_pictures_and_each_is_asked_for_once()
    {
        var came = new List<SkeletonDataAsset?>();
        // A substitute is recorded as null, so the checks below fail if a default figure came
        // instead.
        void Take(SkeletonDataAsset? figure, bool isRight) => came.Add(isRight ? figure : null);
        AnimationAssetManager.Instance.GetElement("radlin", Take, async: true);
        AnimationAssetManager.Instance.GetElement("radlin", Take, async: true);
        // Kept in a variable because the removal must be given the same delegate that was handed
        // in.
        LoaderCore<SkeletonDataAsset>.OnLoadedDelegate gone = (_, _) => Assert.Fail("it was taken back");
        AnimationAssetManager.Instance.GetElement("radlin", gone, async: true);
        AnimationAssetManager.Instance.RemoveWaitingDelegate("radlin", gone);
        Until(() => came.Count == 2);
        // Both requests were made before the figure was there, and they share one object instead
        // of loading it twice.
        Assert.Same(came[0], came[1]);
        Assert.NotNull(came[0]!.GetSkeletonData(quiet: false)!.FindAnimation("hit"));
        Assert.NotEmpty(came[0]!.Atlases[0].Materials);

        // Unloading the figure itself must also clear the manager's entry and release the bundle
        // from memory.
        came[0]!.Unload();
        Assert.False(AnimationAssetManager.Instance.ElementLoaded("radlin"));
        Assert.False(Locator.Require<IBundleManager>().IsBundleLoadedIntoMemory("radlin"));
    }

    [Fact]
    public void A_large_view_outlives_the_figure_on_the_board()
    {
        var figures = AnimationAssetManager.Instance;
        figures.LoadElements(["radlin", "radlin_big"], null);
        Until(() => figures.ElementLoaded("radlin") && figures.ElementLoaded("radlin_big"));
        // The two figures are loaded together and one is released. The large one must keep its
        // animations and its atlas material, which would be lost if the release took shared data
        // along.
        figures.UnloadElement("radlin");
        Frames(2);

        SkeletonDataAsset? large = null;
        figures.GetElement("radlin_big", (figure, isRight) => large = isRight ? figure : null);
        Assert.NotNull(large!.GetSkeletonData(quiet: false)!.FindAnimation("win"));
        Assert.True(large.Atlases[0].Materials[0] != null);
    }

    [Fact]
    public void A_request_for_a_missing_figure_gets_the_default_one_or_fails()
    {
        SkeletonDataAsset? radlin = null, other = null;
        var isRight = true;
        // Loaded beforehand, so that the substitute is at hand and the next request can answer at
        // once.
        AnimationAssetManager.Instance.GetElement("radlin", (figure, _) => radlin = figure);
        Until(() => radlin != null);
        AnimationAssetManager.Instance.GetElement("nobody", (figure, right) => (other, isRight) = (figure, right));
        Assert.Same(radlin, other);
        // The caller can tell the substitute by this flag, and the missing name is not entered as
        // loaded.
        Assert.False(isRight);
        Assert.False(AnimationAssetManager.Instance.ElementLoaded("nobody"));
        ExpectLogged("OnElementLoaded nobody");

        // An arena has no substitute: the request is already rejected when the call returns.
        Assert.True(BaseDeferred.IsRejected(BattleArenaLoader.Instance.LoadArena("nowhere", async: false)));
        ExpectLogged("OnElementLoaded nowhere");
        ExpectLogged("Cannot load asset bundle nowhere");
    }

    [Fact]
    public void An_asset_that_cannot_be_prepared_keeps_nobody_waiting()
    {
        var came = 0;
        var loader = new Clumsy();
        // The figure is found but its preparation throws. The callback must still come, exactly
        // once, or the caller would wait for ever.
        loader.GetElement("radlin", (_, _) => came++);
        Until(() => came == 1);
        ExpectLogged("dropped");
    }

    [Fact]
    public void The_sprites_of_an_arena_are_found_in_its_atlas()
    {
        SpriteAtlas? sprites = null;
        BattleDecorLoader.Instance.LoadAtlas("lawn", atlas => sprites = atlas, async: true);
        Until(() => sprites != null);
        // The atlas is named by folder and arena, although the request gave just "lawn".
        Assert.Equal("arenas/lawn", sprites!.Tag);
        Assert.NotNull(sprites.GetSprite("board"));
    }

    /// <summary>
    /// Loads the same kind of asset as the figures' manager, but fails at the step between loading
    /// and handing out.
    /// </summary>
    private sealed class Clumsy : LoaderCore<SkeletonDataAsset>
    {
        protected override string innerName => "SkeletonData";

        protected override void PrepareElement(SkeletonDataAsset element) => throw new InvalidOperationException("dropped");
    }
}
