namespace Tactorix.Analytics;

/// <summary>The outside service that finds out where an install came from.</summary>
public interface IInstallAttribution
{
    /// <summary>Whether the player allows it.</summary>
    bool SendToAppsFlyer { get; }

    /// <summary>Whether it has responded.</summary>
    bool AppsFlyerSendResponse { get; }

    /// <summary>Its response; empty until then.</summary>
    string AppsFlyerConversionData { get; }

    /// <summary>Its id of this install, empty without one.</summary>
    string GetAppsFlyerId();
}
