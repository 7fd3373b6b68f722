using System.Globalization;

namespace Tactorix.Events.MiniEvents.Tables;

/// <summary>Cells that the events' tables share.</summary>
internal static class LotCells
{
    /// <summary>A product without a name of its own is "lot_" and the id.</summary>
    public static string Sku(string name, int id) => name.Length > 0 ? name : string.Create(CultureInfo.InvariantCulture, $"lot_{id}");
}
