/*
 * Fills the ribbon and the badge from the flags and discounts of the current offer. InitMarks
 * first lets the concrete view make room for the ribbon, then passes both marks through ShowMark,
 * which chooses between a one-part and a two-part layout and writes the labels of both. Parts that
 * the blueprint lacks are skipped.
 */
using Tactorix.Config.Texts;

namespace Tactorix.Economy.Offers.Views;

// The ribbon and the badge. Each says a word, a percentage, or both.
public abstract partial class BundleCore
{
    private SceneItem? _bundleTapeDiscountBaseContainer, _bundleTapeDiscountContainer, _bundleTapeDiscount2Container;
    /// <summary>
    /// The copies get the same text as their labels, which is why ShowMark takes spans.
    /// </summary>
    private CanvasText? _bundleTapeDiscountValue, _bundleTapeDiscountValueCopy;
    private CanvasText? _bundleTapeDiscount2LeftText, _bundleTapeDiscount2LeftTextCopy, _bundleTapeDiscount2RightText;
    private SceneItem? _bundleDiscountBaseContainer, _bundleDiscountContainer, _bundleDiscount2Container;
    private CanvasText? _bundleDiscountValue, _bundleDiscount2TopText, _bundleDiscount2BottomText;

    /// <summary>Makes room for the ribbon.</summary>
    protected virtual void UpdateVisualsForTape(bool hasTape)
    {
    }

    /// <summary>
    /// An empty flag and a discount of 0 mean that the part is absent. No flag and 30 gives the
    /// single layout with "30%"; a flag and 30 gives the double one, with "30%" in first and the
    /// localised word in second; a flag and 0 gives the word alone.
    /// </summary>
    private static void ShowMark(
        string flag, int discount, bool isSoldOut, (SceneItem? Root, SceneItem? One, SceneItem? Two) parts,
        ReadOnlySpan<CanvasText?> single, ReadOnlySpan<CanvasText?> first, CanvasText? second)
    {
        var (hasFlag, hasDiscount) = (flag.Length > 0, discount != 0);
        // With neither part the root is off, which also hides the "0%" that is then written to the
        // single labels.
        parts.Root.Live()?.SetActive(!isSoldOut && (hasFlag || hasDiscount));
        parts.One.Live()?.SetActive(!(hasFlag && hasDiscount));
        parts.Two.Live()?.SetActive(hasFlag && hasDiscount);
        var word = hasFlag ? Localization.Localize("#bundle_lot_" + flag) : "";
        Write(single, hasFlag ? word : $"{discount}%");
        Write(first, $"{discount}%");
        Write([second], word);

        static void Write(ReadOnlySpan<CanvasText?> labels, string text)
        {
            foreach (var label in labels)
                label.Live()?.Text = text;
        }
    }

    private void InitMarks()
    {
        var (offer, isSoldOut) = (BundleData, BundleUtils.IsSoldOut(BundleData));
        UpdateVisualsForTape(offer.TapeFlag.Length > 0 || offer.TapeDiscount != 0);
        ShowMark(
            offer.BadgeFlag, offer.BadgeDiscount, isSoldOut,
            (_bundleDiscountBaseContainer, _bundleDiscountContainer, _bundleDiscount2Container),
            [_bundleDiscountValue], [_bundleDiscount2TopText], _bundleDiscount2BottomText);
        ShowMark(
            offer.TapeFlag, offer.TapeDiscount, isSoldOut,
            (_bundleTapeDiscountBaseContainer, _bundleTapeDiscountContainer, _bundleTapeDiscount2Container),
            [_bundleTapeDiscountValue, _bundleTapeDiscountValueCopy],
            [_bundleTapeDiscount2LeftText, _bundleTapeDiscount2LeftTextCopy], _bundleTapeDiscount2RightText);
    }
}
