using System.Numerics;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Ui.Framework.Layout.SafeAreas;

/// <summary>Moves parts of a screen out of a notch, once or each time the device is turned. Without a notch it does nothing.</summary>
public abstract class SafeAreaScaler : SceneNode
{
    private WindowManager? _manager;
    private bool _isNudged;

    /// <summary>To which side of the screen something belongs.</summary>
    public enum AnchorSide
    {
        Left = 0,
        Right = 1,
    }

    /// <summary>Follows the notch when the device is turned.</summary>
    public bool adaptive { get; set; }

    /// <summary>Takes the notch into account as the device is held now.</summary>
    public void TryToUpdateSafeArea()
    {
        if (!adaptive)
            SetOnce(UIScalerUtils.GetModifiedSafeAreaMargin());
        else if (Screen.Orientation is ScreenOrientation.LandscapeLeft or ScreenOrientation.LandscapeRight)
            SetFor(Screen.Orientation == ScreenOrientation.LandscapeRight, UIScalerUtils.GetModifiedSafeAreaMargin());
    }

    /// <param name="margin">Pixels to keep free.</param>
    protected abstract void SetOnce(float margin);

    /// <param name="isTurned">The notch is at the right.</param>
    /// <param name="margin">Pixels to keep free.</param>
    protected abstract void SetFor(bool isTurned, float margin);

    /// <summary>Moves things a little to the right while the device is turned, and back.</summary>
    protected void Nudge(IEnumerable<Transform> things, bool isTurned)
    {
        if (_isNudged == isTurned)
            return;
        _isNudged = isTurned;
        var way = new Vector3(UIScalerUtils.GetSlightlyAdjustedSpriteMargin() * (isTurned ? 1 : -1), 0, 0);
        foreach (var thing in things)
        {
            if (thing != null)
                thing.Translate(way);
            else
                Log.Error($"[{GetType().Name}] sprite is null for {Name}");
        }
    }

    protected override void OnCreated()
    {
        if (!UIScalerUtils.HasSafeArea())
            return;
        TryToUpdateSafeArea();
        if (!adaptive)
            return;
        _manager = WindowManager.instance;
        _manager.OnOrientationChanged += TryToUpdateSafeArea;
    }

    protected override void OnDestroyed()
    {
        if (_manager != null)
            _manager.OnOrientationChanged -= TryToUpdateSafeArea;
    }
}
