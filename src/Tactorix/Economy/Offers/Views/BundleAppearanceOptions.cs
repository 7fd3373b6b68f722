using Tactorix.Economy.Rewards.Windows;

namespace Tactorix.Economy.Offers.Views;

/// <summary>Layout settings for a window's pages of offers.</summary>
public sealed class BundleAppearanceOptions : SettingsAsset
{
    public bool StretchHorizontalPage { get; set; }

    public bool StretchNonHorizontalPages { get; set; }

    /// <summary>On narrow screens pages hang from the upper edge in their own size.</summary>
    public bool StickNonHorizontalPagesToTop4X3 { get; set; }
}

/// <summary>Moves a panel above all others while the player's purchase is shown.</summary>
/// <remarks>Not used yet. For offers that show a balance above the bought rewards.</remarks>
public sealed class BringForwardWhenBankRewardsWindowActive : SceneNode
{
    private const int Front = 40;

    private Panel panel = null!; // from the blueprint

    private int _initialDepth;

    protected override void OnCreated()
    {
        _initialDepth = panel.Depth;
        BankRewardWindow.OnBankRewardsWindowShow += BringForward;
        BankRewardWindow.OnBankRewardsWindowHide += PutBack;
    }

    protected override void OnDestroyed()
    {
        BankRewardWindow.OnBankRewardsWindowShow -= BringForward;
        BankRewardWindow.OnBankRewardsWindowHide -= PutBack;
    }

    private void BringForward() => panel.Depth = Front;

    private void PutBack() => panel.Depth = _initialDepth;
}
