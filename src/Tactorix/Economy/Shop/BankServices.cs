namespace Tactorix.Economy.Shop;

/// <summary>The part of the bank in the start of the game. <c>Startup/GameServices.cs</c> says when each step runs.</summary>
public static class BankServices
{
    public static void RegisterScreens()
    {
    }

    /// <summary>A letter to the support tells of payments, also after an error has taken the profile away.</summary>
    public static void LoadBank() => BankModule.Preload();

    public static void InitializeSubscriptionModule()
    {
    }

    /// <summary>All modules stand.</summary>
    public static void InitializePurchasing(bool isReload)
    {
    }
}
