using System.Numerics;
using Tactorix.Journey.Rewards;
using Tactorix.Ui.Framework.CanvasButtons;

namespace Tactorix.Journey.IdleChest;

/// <summary>What the windows of idle chest and fast rewards have in common: a grid of rewards over the dimmed map.</summary>
public abstract class ChestRewardsWindow<T> : SideTrackWindow<T>
    where T : ChestRewardsWindow<T>
{
    private const float FadeTime = 0.35f;

    // From the blueprint.
    protected CNVSButtonListener _fadeButton = null!;
    private readonly List<GridInfoCollection> _gridCollectionInfos = [];
    private CanvasGroup _fadeCanvasGroup = null!;
    private Vector2 _rewardItemSize = new(100, 100);

    private Tween? _fading;

    public Vector2 RewardItemSize => _rewardItemSize;

    public IReadOnlyList<GridInfoCollection> GetGridCollectionInfos() => _gridCollectionInfos;

    /// <summary>For the claim window, which brings its own.</summary>
    public void HideFadeBackground() =>
        _fading = Tween.Float(() => _fadeCanvasGroup.Alpha, alpha => _fadeCanvasGroup.Alpha = alpha, 0, FadeTime).SetTarget(this);

    public void ShowFadeBackground()
    {
        _fading?.Kill();
        _fadeCanvasGroup.Alpha = 1;
    }
}
