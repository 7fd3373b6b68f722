/*
 * Puts items into a page's numbered slots by making them children of the slot, and switches slots
 * on and off by index; an index outside the list or a null slot is refused.
 */
using System.Numerics;
using Tactorix.Ui.Framework;

namespace Tactorix.Economy.Shop.Screens;

/// <summary>Numbered slots of a page, each of which holds one item.</summary>
public sealed class BankPageController : SceneNodeExt
{
    public List<Transform?> places { get; set; } = [null, null, null, null, null];

    public bool HaveSlot(int place) => place >= 0 && place < places.Count && places[place] != null;

    /// <summary>Destroys what the slot held before.</summary>
    public void PlaceItem(Transform item, int place)
    {
        if (!HaveSlot(place))
        {
            Log.Error($"Not found place {place} in BankPageController {Name}");
            return;
        }
        var slot = places[place]!;
        // Runs backwards, so the indexes still to come stay right if a child leaves at once. An
        // item that is already in this slot is spared.
        for (var i = slot.ChildCount - 1; i >= 0; i--)
        {
            if (slot[i] != item)
                Destroy(slot[i].Owner);
        }
        item.SetParent(slot, keepWorld: false);
        item.LocalPosition = Vector3.Zero;
        item.LocalScale = Vector3.One;
    }

    /// <summary>
    /// Slots that aren't listed are switched off, so an empty list hides them all.
    /// </summary>
    public void SetActiveSlots(IReadOnlyList<int> activSlotsIndexes)
    {
        for (var i = 0; i < places.Count; i++)
            places[i].Live()?.Owner.SetActive(activSlotsIndexes.Contains(i));
    }
}
