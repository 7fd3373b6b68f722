using Tactorix.Assets.Packages;
using Tactorix.Assets.Progress;
using Tactorix.Net;

namespace Tactorix.Tests.Assets;

/// <summary>What the player sees of the downloads, with the project's own windows.</summary>
public sealed class ProgressTests : GameTest
{
    protected override string ContentFolder => BuiltContent.Folder;

    [Fact]
    public void The_bar_follows_the_downloads()
    {
        LocalPackages.Offer(BuiltContent.Folder);
        var element = Blueprint.Clone(Resources.Load<LoadingAssetsProgressCNVS>("Blueprints/CanvasElements/LoadingProgress")!);
        var fill = element.Transform.Child("Fill")!.Get<CanvasImage>()!;
        Assert.Equal(0, fill.FillAmount);
        var loading = Locator.Require<IBundleManager>().LoadRequiredAssetsAndStartBackgroundLoading(null);
        Frames(1);
        Assert.InRange(fill.FillAmount, 0.001f, 0.5f);
        Until(() => !BaseDeferred.IsPending(loading));
        // What can wait comes behind the game; large views only when they are asked for.
        Until(() =>
            StaticContentHandler.instance.StaticContentInfoDict.Keys
                .Where(name => !name.EndsWith("_big") && name != "asian_heavy")
                .All(Locator.Require<IBundleManager>().IsBundleLoadedToStorage));
        Frames(1);
        Assert.Equal(1, fill.FillAmount);
        Assert.False(Locator.Require<IBundleManager>().IsBundleLoadedToStorage("radlin_big"));
    }
}
