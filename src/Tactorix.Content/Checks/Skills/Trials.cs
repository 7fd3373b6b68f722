using Tactorix.Content.Reporting;
using Tactorix.Content.Tables;

namespace Tactorix.Content.Checks.Skills;

/// <summary>Lets the game's own readers say what is wrong with a text.</summary>
internal static class Trials
{
    /// <summary>Runs a reader; what it throws becomes an error of the cell.</summary>
    /// <param name="hint">Put behind the reader's words.</param>
    public static void Try(this Report report, Cell cell, Action read, string hint = "")
    {
        try
        {
            read();
        }
        catch (Exception e) // readers refuse a text with whatever fits
        {
            report.Error(cell, e.Message + hint);
        }
    }
}
