using System.Numerics;

namespace Tactorix.Ui.Framework.Appearing;

/// <summary>
/// Slides or pops an item into its place whenever it is switched on. Runs in real time, and follows a layout that moves the item meanwhile.
/// </summary>
public sealed class Entrance : SceneNode
{
    private const float Unseen = 0.001f; // a scale of 0 can't be inverted

    private Vector3 _restPosition, _restScale, _shownPosition, _shownScale;
    private float _elapsed;
    private bool _isPlaying, _isLeaving;
    private Action? _onLeft;

    /// <summary>Where the item starts, from its place.</summary>
    public Vector2 Shift { get; set; }

    /// <summary>The scale it starts at, as a share of its own. An item that grows is not seen while it waits.</summary>
    public Vector2 Scale { get; set; } = Vector2.One;

    public float Seconds { get; set; } = 0.25f;
    public float Delay { get; set; }

    /// <summary>Added to the delay for each active sibling before the item, so that the items of a row appear one by one.</summary>
    public float Step { get; set; }

    /// <summary>The item whose siblings <see cref="Step"/> counts, if that is not this one.</summary>
    public Transform? Row { get; set; }

    public Ease Ease { get; set; } = Ease.OutBack;

    /// <summary>Where an item stands and how large it is at rest, also while its entrance plays.</summary>
    public static (Vector3 Position, Vector3 Scale) RestOf(SceneItem item)
    {
        var (position, scale) = (item.Transform.LocalPosition, item.Transform.LocalScale);
        return item.Get<Entrance>().Live() is not { _isPlaying: true } entrance ? (position, scale)
            : (entrance.Shift == Vector2.Zero ? position : entrance._restPosition, entrance.Scale == Vector2.One
                ? scale
                : entrance._restScale);
    }

    public void Play()
    {
        Finish();
        _restPosition = _shownPosition = Transform.LocalPosition;
        _restScale = _shownScale = Transform.LocalScale;
        _elapsed = -Delay - Step * PlaceInRow();
        _isPlaying = true;
        Show(0);
    }

    /// <summary>
    /// The way back. The item stays away until it is switched off or <see cref="Play"/> is called, and is at rest again then.
    /// </summary>
    /// <param name="onLeft">Runs in any case.</param>
    public void Leave(Action? onLeft = null)
    {
        Finish();
        _restPosition = _shownPosition = Transform.LocalPosition;
        _restScale = _shownScale = Transform.LocalScale;
        _elapsed = 0;
        _isPlaying = true;
        _isLeaving = true;
        _onLeft = onLeft;
    }

    /// <summary>Puts the item at rest at once.</summary>
    public void Finish()
    {
        if (!_isPlaying)
            return;
        _elapsed = Seconds;
        Show(1);
        _isPlaying = _isLeaving = false;
        EndLeaving();
    }

    protected override void OnEnabled() => Play();

    protected override void OnDisabled() => Finish();

    protected override void OnFrame()
    {
        if (!_isPlaying)
            return;
        _elapsed += Time.RealDelta;
        if (_isLeaving)
        {
            Show(1 - Easing.At(Ease.InQuad, MathF.Min(1, _elapsed / Seconds)));
            if (_elapsed >= Seconds)
                EndLeaving();
        }
        else if (_elapsed >= Seconds)
            Finish();
        else
            Show(Easing.At(Ease, MathF.Max(0, _elapsed) / Seconds));
    }

    private void EndLeaving()
    {
        var onLeft = _onLeft;
        _onLeft = null;
        onLeft?.Invoke();
    }

    private void Show(float done)
    {
        if (Shift != Vector2.Zero)
        {
            if (Vector3.DistanceSquared(Transform.LocalPosition, _shownPosition) > 0.01f)
                _restPosition = Transform.LocalPosition;
            Transform.LocalPosition = _shownPosition = _restPosition + new Vector3(Shift * (1 - done), 0);
        }
        if (Scale != Vector2.One)
        {
            if (Transform.LocalScale != _shownScale)
                _restScale = Transform.LocalScale;
            var share = _elapsed < 0 ? new(Unseen) : Vector2.Max(new(Unseen), Vector2.Lerp(Scale, Vector2.One, done));
            Transform.LocalScale = _shownScale = done == 1 ? _restScale : _restScale * new Vector3(share, 1);
        }
    }

    private int PlaceInRow()
    {
        const int LastToWait = 12; // the end of a long list is out of view anyway
        var member = Row.Live() ?? Transform;
        if (Step == 0 || member.Parent is not { } row)
            return 0;
        var place = 0;
        for (var i = 0; place < LastToWait && row[i] != member; i++)
        {
            if (row[i].Owner.ActiveSelf)
                place++;
        }
        return place;
    }
}
