/*
 * Goes through the shop tables one rule after another: enough lots for the instant purchase
 * window, a single lot for the premium track, no lot or store product used twice, idle chests with
 * the rewards whose rates are shown, and links that can be opened. CheckOffers adds the rules for
 * bundle groups and for backgrounds. The rules share no state and may run in any order.
 */
using Tactorix.Content.Reporting;

namespace Tactorix.Content.Checks;

/// <summary>Finds lots and offers that the shop could not sell as they are meant.</summary>
internal sealed class ShopRules : IContentCheck
{
    private const int InstantLots = 3;

    private static readonly (string Table, string Column)[] _products =
    [
        ("BankItems", "name"), ("Subscriptions", "inapp_id"), ("GemFund", "inapp_name"), ("Bundles", "name"), ("EventShopLots", "name"),
        ("EventChainLots", "name"),
    ];

    /// <summary>
    /// The columns whose value must be the name of a background in the MiniEventColorsPreset rows
    /// of VisualHelpers.
    /// </summary>
    private static readonly (string Table, string Column)[] _backgrounds =
    [
        ("Bundles", "visual_pattern"), ("MiniEvents", "background"), ("News", "header_background"),
    ];

    public void Run(ContentSet content, Report report)
    {
        var bank = content.Table("BankItems");
        // An empty BankItems would otherwise bring two errors about missing lots.
        if (bank.Rows.Count > 0)
        {
            foreach (var resource in (string[])["gold", "gems"])
            {
                // Only lots with a single reward count, since the whole text of both cells is
                // compared.
                var lots = bank.Rows.Count(lot =>
                    lot["window_type"] is "both" or "instant_buy_only" && (lot["reward_type"], lot["reward_id"]) == ("resource", resource));
                if (lots < InstantLots)
                    report.Error(
                        new Place("tables/BankItems.yaml"),
                        $"{lots} lots of {resource} for an instant buy: the window shows {InstantLots}");
            }
        }
        // The pattern needs two such lots and names the first two, so a third shows up only when
        // one of them is gone.
        if (bank.Rows.Where(lot => lot["reward_type"] == "battle_pass").ToList() is [var first, var second, ..])
            report.Error(second, $"lot {first["id"]} sells the same premium track");
        foreach (var sharing in content.Table("Trophies").Rows
            .GroupBy(trophy => trophy["premium_lot_id"])
            .Where(trophies => trophies.Count() > 1))
            report.Error(
                sharing.Last().Cell("premium_lot_id"),
                $"trophy {sharing.First()["id"]} has this lot already: one purchase would open both");

        // The cells of all these tables go into one list, so a name in BankItems also clashes with
        // the same name in Bundles. Empty cells mean no store product and are dropped before
        // grouping.
        var products = _products.SelectMany(product => content.Table(product.Table).Rows.Select(row => row.Cell(product.Column)));
        foreach (var twice in products.Where(cell => cell.Text.Length > 0).GroupBy(cell => cell.Text).Where(cells => cells.Count() > 1))
            report.Error(
                twice.Last(), $"the store product \"{twice.Key}\" belongs to {twice.First().Row.Table} {twice.First().Row.Key} already");

        CheckOffers(content, report);
        foreach (var chest in content.Table("IdleChest").Rows)
        {
            var types = chest.Cell("reward_type").Entries;
            // Except leaves the types outside the allowed four, and only the first of them is
            // reported.
            if (types.Except(["monster", "resource", "item", "rank"]).FirstOrDefault() is { } wrong)
                report.Error(chest.Cell("reward_type"), $"the idle chest can't hold {wrong}");
            if (!types.Contains("rank") || !chest.Cell("reward_id").Entries.Contains("gold"))
                report.Error(chest.Cell("reward_type"), "one of the rewards must be gold and one rank: their rates are shown");
        }
        // An empty value passes as a link that isn't set. Any other must be an absolute address,
        // so one without its scheme is refused.
        foreach (var link in content.Table("Constants").Rows
            .Where(row => row["name"].EndsWith("_url", StringComparison.Ordinal) && row["value"].Length > 0))
        {
            if (!Uri.TryCreate(link["value"], UriKind.Absolute, out var address) || address.Scheme is not ("http" or "https"))
                report.Error(link.Cell("value"), "a link begins with http or https");
        }
    }

    private static void CheckOffers(ContentSet content, Report report)
    {
        foreach (var group in content.Table("BundleGroups").Rows)
        {
            if (group["type"].Contains('_'))
                report.Error(group.Cell("type"), "the game splits saved types at \"_\": write it without");
            // The visual type is part of the text's key: a type "gold" needs
            // #bundle_window_page_button_gold.
            if (!content.Texts.English.Has($"#bundle_window_page_button_{group["visual_type"]}"))
                report.Error(group.Cell("visual_type"), $"no English text #bundle_window_page_button_{group["visual_type"]}");
        }

        // The preset is searched as plain text, not parsed. Its cells are joined into one string,
        // which must hold "_bgName":"..." with these very quotes and no space after the colon. The
        // closing quote keeps "snow" from matching "snowfall".
        var colours = string.Concat(
            content.Table("VisualHelpers").Find("MiniEventColorsPreset").SelectMany(row => row.Cells).Select(cell => cell.Text));
        foreach (var (table, column) in _backgrounds)
        {
            foreach (var row in content.Table(table).Rows
                .Where(row => !colours.Contains($"\"_bgName\":\"{row[column]}\"", StringComparison.Ordinal)))
                report.Error(row.Cell(column), $"no \"{row[column]}\" among the backgrounds of MiniEventColorsPreset");
        }
    }
}
