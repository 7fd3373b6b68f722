using System.Numerics;

namespace Tactorix.Ui.Framework.Scrolling;

/// <summary>Blueprints name them.</summary>
public enum SwipeType
{
    Vertical = 0,
    Horisontal = 1,
}

/// <summary>Detects swipes along a band through its item.</summary>
/// <remarks>Not used yet. For pages that are turned by swiping.</remarks>
public sealed class Swiper : SceneNode
{
    private const float Shortest = 50;

    private Action? _onSwipe, _onAntiswipe;
    private Func<bool>? _swipeAllowed;
    private Vector3 _downPosition;

    public SwipeType swipeType { get; set; }

    // How far the band extends from the item in world space: up and down for horizontal swipes, otherwise left and right.
    public float topShift { get; set; }
    public float botShift { get; set; }
    public float leftShift { get; set; }
    public float rightShift { get; set; }

    private static Vector3 Pointer => Camera.Main!.ScreenToWorld(new(Input.Pointer, 0));

    /// <param name="onSwipe">Up, or to the right.</param>
    /// <param name="swipeAllowed">Asked at each release.</param>
    public void Init(Action onSwipe, Action onAntiswipe, Func<bool> swipeAllowed)
    {
        _onSwipe = onSwipe;
        _onAntiswipe = onAntiswipe;
        _swipeAllowed = swipeAllowed;
    }

    /// <summary>1 for a swipe, -1 for one in the opposite direction, otherwise 0.</summary>
    public int CheckSwipe(Vector3 startPosition, Vector3 endPosition)
    {
        var way = swipeType == SwipeType.Vertical ? endPosition.Y - startPosition.Y : endPosition.X - startPosition.X;
        return CheckCollide(startPosition) && CheckCollide(endPosition) && MathF.Abs(way) >= Shortest ? MathF.Sign(way) : 0;
    }

    /// <summary>Whether a world position is inside the band.</summary>
    public bool CheckCollide(Vector3 pos)
    {
        var off = pos - Transform.Position;
        return swipeType == SwipeType.Vertical ? -leftShift < off.X && off.X < rightShift : -botShift < off.Y && off.Y < topShift;
    }

    protected override void OnFrame()
    {
        if (_swipeAllowed == null)
            return;
        if (Input.PrimaryDown)
            _downPosition = Pointer;
        if (Input.PrimaryUp && _swipeAllowed() && CheckSwipe(_downPosition, Pointer) is not 0 and var direction)
            (direction > 0 ? _onSwipe : _onAntiswipe)!();
    }
}
