using System.Globalization;

namespace Tactorix.Events.MiniEvents.Tables;

/// <summary>Cells that the events' tables share.</summary>
internal static class LotCells
{
    public static int Int(string cell, int empty = 0) => cell.Length == 0 ? empty : int.Parse(cell, CultureInfo.InvariantCulture);

    public static float Float(string cell) => cell.Length == 0 ? 0 : float.Parse(cell, NumberStyles.Float, CultureInfo.InvariantCulture);

    /// <summary>A product without a name of its own is "lot_" and the id.</summary>
    public static string Sku(string name, int id) => name.Length > 0 ? name : string.Create(CultureInfo.InvariantCulture, $"lot_{id}");
}
