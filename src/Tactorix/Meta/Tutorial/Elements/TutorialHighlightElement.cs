using System.Numerics;
using Tactorix.Ui.Framework;
using Tactorix.Ui.Framework.Pools;

namespace Tactorix.Meta.Tutorial.Elements;

/// <summary>A frame around the target of a lesson; the rest of the screen is dimmed. It follows its target in place and size.</summary>
[DefaultBlueprint("Blueprints/Tutorial/HighlightElement"), PoolSize(1)]
public class TutorialHighlightElement : SceneNodeExt
{
    /// <summary>The frame ignores changes of the size up to this.</summary>
    private protected const int DeadBand = 2;

    // From the blueprint. Whatever else it has must be left out of measuring.
    [Data] private protected Widget _uiWidget = null!; // its size is the target's
    [Data] private Widget _frameWidget = null!; // hangs on it
    [Data] private Panel _panel = null!;

    /// <summary>How long the frame shrinks to its target's size, and how many times as large it is at first.</summary>
    [Data] private float _closingSeconds = 0.35f, _widening = 2;

    private Func<Bounds?>? _boundsFunc;
    private float _shownFor;

    /// <summary>False while its target is hidden or covered.</summary>
    public bool IsShown => _panel.Alpha > 0;

    /// <param name="func">The target's box in this element's world. While it knows none, the frame hides.</param>
    public void SetBoundsCalculator(Func<Bounds?> func)
    {
        _boundsFunc = func;
        _shownFor = 0;
        UpdateBounds();
    }

    public void UpdateBounds()
    {
        if (_boundsFunc == null)
            return;
        var bounds = _boundsFunc();
        _panel.Alpha = bounds == null ? 0 : 1;
        if (bounds is not { } box)
            return;
        Transform.Position = box.Center;
        SetSize(box.Size * (1 + (_widening - 1) * MathF.Pow(Math.Max(0, 1 - _shownFor / _closingSeconds), 3)));
    }

    public virtual void SetSize(Vector3 size)
    {
        var measured = WidgetTools.AbsoluteBounds(Transform, inactive: true).Size;
        var isChanged = Resize(
            (int)MathF.Round(size.X / measured.X * _uiWidget.Width), (int)MathF.Round(size.Y / measured.Y * _uiWidget.Height));
        if (isChanged)
            _frameWidget.UpdateAnchors();
    }

    public void Dispose() => _boundsFunc = null;

    protected override void OnFrame()
    {
        _shownFor += Time.Delta;
        UpdateBounds();
    }

    private protected bool Resize(int width, int height)
    {
        (width, height) = (Math.Max(width, DeadBand), Math.Max(height, DeadBand)); // a frame of no size could not be measured any more
        var (isWider, isHigher) = (Math.Abs(_uiWidget.Width - width) >= DeadBand, Math.Abs(_uiWidget.Height - height) >= DeadBand);
        if (isWider)
            _uiWidget.Width = width;
        if (isHigher)
            _uiWidget.Height = height;
        return isWider || isHigher;
    }
}

/// <summary>A round frame, larger than its target so that its corners are inside.</summary>
[DefaultBlueprint("Blueprints/Tutorial/HighlightElementCircle"), PoolSize(1)]
public sealed class TutorialHighlightElementCircle : TutorialHighlightElement
{
    [Data] private float _spriteToWidgetRatio = 1.3f;

    public override void SetSize(Vector3 size)
    {
        var measured = WidgetTools.AbsoluteBounds(Transform, inactive: true).Size;
        Resize(
            (int)MathF.Round(_spriteToWidgetRatio * (size.X / measured.X * _uiWidget.Width)),
            (int)MathF.Round(_spriteToWidgetRatio * (size.Y / measured.Y * _uiWidget.Height)));
    }
}

/// <summary>A square frame, turned by 45 degrees.</summary>
[DefaultBlueprint("Blueprints/Tutorial/HighlightElementRhombus"), PoolSize(1)]
public sealed class TutorialHighlightElementRhombus : TutorialHighlightElement
{
    [Data] private float _spriteToWidgetRatio = 2;
    private int _tempWidth, _tempHeight; // as last set

    public override void SetSize(Vector3 size)
    {
        var measured = WidgetTools.AbsoluteBounds(Transform).Size;
        var factor = Math.Max(size.X / measured.X, size.Y / measured.Y);
        if (_uiWidget.Width != _uiWidget.Height)
        {
            _uiWidget.Height = _uiWidget.Width;
            return; // it goes on in the next frame
        }
        var height = (int)MathF.Round(_spriteToWidgetRatio * factor * _uiWidget.Height);
        var width = (int)MathF.Round(_spriteToWidgetRatio * factor * _uiWidget.Width);
        if (Math.Abs(_uiWidget.Width - (int)MathF.Round(factor * _uiWidget.Width)) < DeadBand
            || Math.Abs(_tempHeight - height) < DeadBand || Math.Abs(_tempWidth - width) < DeadBand)
            return;
        _uiWidget.Height = height;
        _uiWidget.Width = width;
        _tempWidth = _uiWidget.Width;
        _tempHeight = _uiWidget.Height;
    }
}
