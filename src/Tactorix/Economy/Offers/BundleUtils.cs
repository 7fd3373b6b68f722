namespace Tactorix.Economy.Offers;

// TODO: a beginning: the offers add the rest.

/// <summary>When offers show themselves.</summary>
public static class BundleUtils
{
    /// <summary>A window has come up after which an offer may appear.</summary>
    public static bool ShowForceWindow { get; set; }

    public static string ShowForceWindowName { get; set; } = "";
}
