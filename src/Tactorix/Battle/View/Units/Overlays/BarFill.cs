namespace Tactorix.Battle.View.Units.Overlays;

/// <summary>The filled part of a bar, which slides to a new value. Bars change with every blow, so this must cost nothing.</summary>
internal struct BarFill
{
    private Glide _glide;

    /// <summary>Slides on, if it does.</summary>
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
