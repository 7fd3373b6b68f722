namespace Tactorix.Battle.View.Units.Overlays;

/// <summary>
/// The filled part of a bar, which moves smoothly to a new value. It must be cheap, because bars change with every attack.
/// </summary>
internal struct BarFill
{
    private Glide _glide;

    /// <summary>Advances a running movement.</summary>
    public void Step(SpriteWidget? fill, float seconds)
    {
        if (!_glide.IsRunning || fill == null)
            return;
        _glide.Step(seconds);
        fill.FillAmount = _glide.Now.X;
    }

    public void SlideTo(SpriteWidget? fill, float value, float seconds)
    {
        if (fill != null)
            _glide.Start(new(fill.FillAmount, 0, 0), new(value, 0, 0), seconds, Ease.OutQuad);
    }

    public void JumpTo(SpriteWidget? fill, float value)
    {
        _glide.Stop();
        if (fill != null)
            fill.FillAmount = value;
    }
}
