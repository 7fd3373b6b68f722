using Tactorix.Battle.Data.Monsters;
using Tactorix.Ui.Framework.Lists;

namespace Tactorix.Meta.Heroes.Collection;

/// <summary>The cards on the dresser's shelves.</summary>
public sealed class MetaCarousel : Carousel<MetaMonsterVisual, MetaMonsterVisualAdapter, MetaMonsterDataFacade, MetaClipperObjectsToPool>
{
    public void Dispose() => visualAdapters.ForEach(adapter => adapter.Dispose());
}

public sealed class MetaClipperObjectsToPool : ClipperObjectsToPool<MetaMonsterDataFacade>;

/// <summary>A place on a shelf. It has a card only while it is in view.</summary>
public sealed class MetaMonsterVisualAdapter : CarouselVisualAdapter<MetaMonsterVisual, MetaMonsterDataFacade>
{
    public void PlayShowAnimation() => VisualElement.Live()?.PlayShowAnimation();

    public void PlayHideAnimation() => VisualElement.Live()?.PlayHideAnimation();

    public void Dispose() => VisualElement.Live()?.Dispose();
}
