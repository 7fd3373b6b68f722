namespace Tactorix.Meta.Hub;

// Interfaces of other features' buttons and windows in the hub. A button is a component in Windows/MainWindow.xml; a
// window is found by its name.

/// <summary>The column of offers.</summary>
public interface IHubOfferButtons
{
    bool Inited { get; }

    /// <param name="setMainWindowUIState">Fades the hub's interface out (false) and in.</param>
    void Init(Action<bool> setMainWindowUIState);

    void CheckBundleButtons();
}

public interface IBundleForceShowWindow
{
    const string Name = "BundleForceShowWindow";

    /// <summary>Prepares an offer that may push itself on the player; false when there is none.</summary>
    bool ShowBundleForceShowWindow();
}
