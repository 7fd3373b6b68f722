using Tactorix.Config.Currencies;

namespace Tactorix.Economy.Shop;

// The shop's windows, as other features use them.

public interface IBankWindow
{
    /// <summary>Does nothing while a page is turning, unless forced.</summary>
    void TrySetBankWindowTab(BankVisualUtils.Page page, bool force = false);

    /// <summary>Opens a page that has a badge.</summary>
    void TrySetPimpedBankWindowTab();
}

/// <summary>Sells what is missing at the moment.</summary>
public interface IInstantBuyWindow
{
    void SetWindow(ResourceType resourceType, int resourceDeficit, string sourceWindow);

    /// <summary>While it is open: offers another resource, and comes back to the first one.</summary>
    void TryToOpenASecondOne(ResourceType resourceType, int resourceDeficit);
}

public interface INotEnoughWindow
{
    /// <summary>Shows how much of a resource is missing, and where to get more.</summary>
    void ShowNotEnoughWindow(ResourceType resType, int neededCount, Action? onHided = null);
}
