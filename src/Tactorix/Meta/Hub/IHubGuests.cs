namespace Tactorix.Meta.Hub;

// What the hub asks of other features' buttons and windows. A button is a component in Windows/MainWindow.xml; a window is found by its name.

/// <summary>The column of offers.</summary>
public interface IHubOfferButtons
{
    bool Inited { get; }

    /// <param name="setMainWindowUIState">Fades the hub's interface out (false) and in.</param>
    void Init(Action<bool> setMainWindowUIState);

    void CheckBundleButtons();
}

/// <summary>The campaign's chest as the hub shows it on the jetty.</summary>
public interface IIdleChestPictures
{
    /// <param name="fill">0 to 1.</param>
    string GetFillSpriteName(float fill);
}

public interface IBundleForceShowWindow
{
    const string Name = "BundleForceShowWindow";

    /// <summary>Prepares an offer that may push itself on the player; false when there is none.</summary>
    bool ShowBundleForceShowWindow();
}
