/*
 * Arranges the host cards in a carousel and gives the tab those in view. Cards is built from the
 * active adapters at each call, so a list kept from earlier may no longer match the view. CenterOn
 * runs its callback whether or not it finds a card to scroll to.
 */
using Tactorix.Battle.Data.Warlords;
using Tactorix.Ui.Framework;
using Tactorix.Ui.Framework.Lists;

namespace Tactorix.Meta.Customization.Screens.Warlords;

/// <summary>The cards of the hosts.</summary>
public sealed class WarlordSkinSlider
    : Carousel<WarlordSkinLot, WarlordSkinLotCarouselAdapter, WarlordSkinLot.InputData, WarlordSkinClipperObjectToPool>
{
    /// <summary>Those in view.</summary>
    public List<WarlordSkinLot> Cards =>
        [.. visualAdapters.Where(adapter => adapter.Owner.ActiveSelf).Select(adapter => adapter.VisualElement).OfType<WarlordSkinLot>()];

    /// <param name="onFinished">Runs once the cards are in their places.</param>
    public void CenterOn(WarlordData warlord, Action onFinished)
    {
        // Only an active place can be centred on. For a host without one nothing scrolls, but the
        // callback still runs a frame later; otherwise the tab's cards would stay hidden.
        if (visualAdapters.Find(adapter => adapter.Owner.ActiveSelf && adapter.Data.CustomizationItem == warlord).Live() is { } place)
            CenterOnElement(place, animated: false, onFinished);
        else
            this.NextFrame(onFinished);
    }
}

public sealed class WarlordSkinLotCarouselAdapter : CarouselVisualAdapter<WarlordSkinLot, WarlordSkinLot.InputData>;

public sealed class WarlordSkinClipperObjectToPool : ClipperObjectsToPool<WarlordSkinLot.InputData>;
