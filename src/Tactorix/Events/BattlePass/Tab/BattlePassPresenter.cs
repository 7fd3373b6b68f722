using Tactorix.Meta.Hub;
using Tactorix.Net;

namespace Tactorix.Events.BattlePass.Tab;

/// <inheritdoc/>
public sealed class BattlePassPresenter(IBattlePassController battlePassController) : IBattlePassPresenter
{
    private BattlePassView? _battlePassView;

    /// <summary>Its mere presence means that this account has opened the running pass on this device.</summary>
    public static string PREFSKEY_BP_OPENED => "bp_has_been_opened_" + ProfileHandler.Redeem;

    public static bool ShouldShowFirstOpen
    {
        get => !Preferences.Has(PREFSKEY_BP_OPENED);
        set
        {
            if (value)
                Preferences.Delete(PREFSKEY_BP_OPENED);
            else
                Preferences.SetInt(PREFSKEY_BP_OPENED, 1);
            Preferences.Save();
        }
    }

    public bool CanBeClosed => battlePassController != null;

    public void InitBattlePassView(BattlePassView view) => _battlePassView = view;

    public void OnClose() => _battlePassView = null;

    public void OnPremiumBought()
    {
    }

    public void ScrollToEndOnNextShow()
    {
    }
}
