using Tactorix.Economy.Shop;
using Tactorix.Player.SaveBits;

namespace Tactorix.Economy.Offers;

/// <summary>One offer: a row of the table "Bundles" and, once one of the player's groups contains it, a lot that can be bought.</summary>
public interface IBundleData : IPurchaseLotData
{
    int Id { get; }

    /// <summary>
    /// Identifies this placement of the offer; empty while no group contains it. The same as <see cref="IPurchaseLotData.StringID"/>.
    /// </summary>
    string Unique_Id { get; }

    /// <summary>The category from which groups draw offers; may be empty.</summary>
    string Type { get; }

    /// <summary>The chest in the table "Rewards" that the offer's contents are rolled from.</summary>
    string RewardId { get; }

    BundleRandomViewInfo RandomViewInfo { get; }

    /// <summary>What the profile keeps of this placement.</summary>
    BundleSaveData? SaveData { get; set; }

    /// <summary>The type of the group that holds it.</summary>
    string BundleGroupType { get; set; }

    /// <summary>How often it can be bought while its group lasts; below 1 without a limit.</summary>
    int CanBuyTimes { get; set; }

    /// <summary>Whether it may push itself on the player.</summary>
    bool ShowOn { get; set; }

    /// <summary>The smallest is pushed first.</summary>
    int PriorityForForcePush { get; }

    /// <summary>The smallest comes first on its page.</summary>
    int PriorityForBundleWindow { get; }

    string WindowForShowName { get; }

    /// <summary>
    /// The flags end the keys of texts, the discounts are percentages; nothing is shown for an empty flag and a discount of 0.
    /// </summary>
    string TapeFlag { get; }

    int TapeDiscount { get; }

    string BadgeFlag { get; }

    int BadgeDiscount { get; }

    /// <summary>The name of its look among the colours of events.</summary>
    string VisualPattern { get; }

    /// <summary>The look of its large view, if that has one of its own.</summary>
    string VisualPatternBig { get; }

    string ButtonTape { get; }

    /// <summary>The page of the bank, or else the window, to which the button leads instead of buying.</summary>
    string Redirection { get; }

    bool IsUnlocked { get; }

    UnlockBundlesResolver UnlockBundlesResolver { get; set; }
}
