namespace Tactorix.Events.BattlePass.Premium;

/// <inheritdoc/>
public sealed class BattlePassPremiumController : IBattlePassPremiumController
{
    private readonly IBattlePassController _battlePassController;
    private readonly BattlePassPremiumPushHandler _premiumPushHandler;
    private bool _hasSeenCurrentBundle;

    public BattlePassPremiumController(IBattlePassController battlePassController)
    {
        _battlePassController = battlePassController;
        _premiumPushHandler = new(battlePassController);
    }

    public event Action? OnBundleChange;

    public void ShowWindow(Action? onCloseAction, Action? onCompleteShow)
    {
    }

    public void ShowPushWindow(Action? onCloseAction, Action? onCompleteShow) => ShowWindow(onCloseAction, onCompleteShow);

    public bool IsPremiumBundleDiscounted() => false;

    public IBattlePassPremiumPushHandler GetPremiumPushHandler() => _premiumPushHandler;

    public void ReinitBundle() => OnBundleChange?.Invoke();

    public bool HasSeenOffer() => _battlePassController.GetCurrentBattlePass()?.IsPremium == true || _hasSeenCurrentBundle;

    public void SetSeenOffer(bool seen) => _hasSeenCurrentBundle = seen;
}
