/*
 * Supplies the sample rewards for the list scenes and draws them on cards and rows. Many makes any
 * number of them by going round the table of kinds, so the same count gives the same rewards on
 * every run. ShowOnCard and ShowOnRow share ShowOn for picture and amount and add what only their
 * own blueprint has.
 */
using System.Globalization;
using Tactorix.Battle.Data.Monsters;
using Tactorix.Ui.Framework.Colors;
using static Tactorix.Battle.Data.Monsters.Rarity;

namespace Tactorix.Tools.Gallery.Lists;

/// <summary>A reward as the lists show it. Its texts are ready, so that showing it allocates nothing.</summary>
internal sealed record Prize(int Number, string Name, string Picture, Rarity Rarity, string Amount)
{
    private static readonly (string Name, string Picture, Rarity Rarity, int Amount)[] Kinds =
    [
        ("Brass Buttons", "icon_coin", COMMON, 250), ("Radlin", "radlin", COMMON, 10), ("Sugar Glass", "icon_gem", RARE, 20),
        ("Sister Selvedge", "sister_selvedge", UNCOMMON, 8), ("Bram Quilthorn", "quilthorn", EPIC, 3),
        ("Cordial", "icon_elixir", UNCOMMON, 15), ("Grandmother Ladle", "grandmother_ladle", LEGENDARY, 1),
        ("Crumbtail", "crumbtail", COMMON, 10), ("Captain Pelicante", "captain_pelicante", RARE, 5),
        ("Good Recipe", "icon_scroll", UNCOMMON, 2), ("Dame Mangle", "dame_mangle", EPIC, 3),
        ("Nettle Ned", "nettle_ned", RARE, 5), ("A parcel", "icon_gift", LEGENDARY, 1),
    ];

    /// <summary>
    /// EPIC gives "card_epic", by which SliderLists also finds its first epic reward. It is worked
    /// out at construction, so a copy made by "with" would keep the old frame.
    /// </summary>
    public string Frame { get; } = "card_" + Rarity.ToString().ToLowerInvariant();

    /// <summary>
    /// The prefix of the picture's name alone decides between friend and thing, so a new kind with
    /// an icon must keep it.
    /// </summary>
    public bool IsFriend => !Picture.StartsWith("icon_", StringComparison.Ordinal);

    public static List<Prize> Many(int count) => [.. Enumerable.Range(0, count).Select(number =>
    {
        var (name, picture, rarity, amount) = Kinds[number % Kinds.Length];
        // Each round through the 13 kinds adds the base amount once more: number 39 is kind 0 in
        // round 3, so 250 × 4 gives "×1,000".
        return new Prize(
            number, name, picture, rarity, "×" + (amount * (1 + number / Kinds.Length)).ToString("N0", CultureInfo.InvariantCulture));
    })];

    /// <summary>On a copy of the blueprint "RewardCard".</summary>
    public void ShowOnCard(Transform card)
    {
        ShowOn(card);
        Part<SpriteWidget>(card, "Frame").SpriteName = Frame;
        Part<SpriteWidget>(card, "Rim").Alpha = IsFriend ? 1 : 0;
    }

    /// <summary>On a copy of the blueprint "RewardRow".</summary>
    public void ShowOnRow(Transform row)
    {
        ShowOn(row);
        Part<LabelWidget>(row, "Name").Text = Name;
        row.Get<ColorPresetElementWdgt>()!.ApplyPreset("rarity_" + Rarity.ToString().ToLowerInvariant());
    }

    /// <summary>
    /// The blueprint must have a child of this name with a T on it; the ! marks check nothing at
    /// run time.
    /// </summary>
    private static T Part<T>(Transform of, string name)
        where T : Widget => of.Child(name)!.Get<T>()!;

    private void ShowOn(Transform view)
    {
        // Both sprites are written each time, as a reused view may still carry the picture of its
        // former reward.
        var (face, icon) = (Part<SpriteWidget>(view, "Face"), Part<SpriteWidget>(view, "Icon"));
        (face.SpriteName, icon.SpriteName) = IsFriend ? (Picture, "") : ("", Picture);
        Part<LabelWidget>(view, "Amount").Text = Amount;
    }
}
