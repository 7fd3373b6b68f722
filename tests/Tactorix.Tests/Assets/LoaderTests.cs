using Tactorix.Assets;
using Tactorix.Assets.Loaders;
using Tactorix.Assets.Packages;

namespace Tactorix.Tests.Assets;

/// <summary>The loaders with the packages that the content compiler has made.</summary>
public sealed class LoaderTests : GameTest
{
    public LoaderTests()
    {
        LocalPackages.Offer(CompiledContent.Folder);
        AssetServices.Register();
    }

    [Fact]
    public void Figures_come_with_their_pictures_and_each_is_asked_for_once()
    {
        var came = new List<SkeletonDataAsset?>();
        void Take(SkeletonDataAsset? figure, bool isRight) => came.Add(isRight ? figure : null);
        AnimationAssetManager.Instance.GetElement("radlin", Take, async: true);
        AnimationAssetManager.Instance.GetElement("radlin", Take, async: true);
        LoaderCore<SkeletonDataAsset>.OnLoadedDelegate gone = (_, _) => Assert.Fail("it was taken back");
        AnimationAssetManager.Instance.GetElement("radlin", gone, async: true);
        AnimationAssetManager.Instance.RemoveWaitingDelegate("radlin", gone);
        Until(() => came.Count == 2);
        Assert.Same(came[0], came[1]);
        Assert.NotNull(came[0]!.GetSkeletonData(quiet: false)!.FindAnimation("hit"));
        Assert.NotEmpty(came[0]!.Atlases[0].Materials);
    }
}
