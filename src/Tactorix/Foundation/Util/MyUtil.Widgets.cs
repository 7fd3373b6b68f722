namespace Tactorix.Foundation.Util;

public static partial class MyUtil
{
    /// <summary>The shader that draws widgets; looked up when the main scene starts.</summary>
    public static Shader? standartBigShader { get; private set; }

    public static void InitMonsterShaders() => standartBigShader = Shader.Find("Widgets/TransparentColoured");

    /// <summary>Sets the alpha of all widgets on the item and its descendants; inactive items are skipped.</summary>
    public static void SetAlphaRecursively(SceneItem gObject, float alpha)
    {
        foreach (var widget in ActiveWidgets(gObject))
            widget.Alpha = alpha;
    }

    /// <summary>Tweens the alpha of the same widgets linearly. If there are none, <paramref name="OnComplete"/> is never called.</summary>
    public static void TweenAlphaRecursively(SceneItem gObject, float alpha, float time, Action? OnComplete = null)
    {
        foreach (var widget in ActiveWidgets(gObject))
        {
            var tween = widget.FadeTo(alpha, time).SetEase(Ease.Linear);
            if (OnComplete != null)
                tween.OnComplete(OnComplete);
            OnComplete = null; // only the first widget's tween calls it
        }
    }

    /// <summary>Restores the sprite's native aspect ratio and keeps its height.</summary>
    public static void ResizeSpriteByHeight(SpriteWidget _spr)
    {
        var height = _spr.Height;
        _spr.MakePixelPerfect();
        Resize(_spr, (float)height / _spr.Height);
    }

    /// <summary>Restores the sprite's native aspect ratio and keeps its width.</summary>
    public static void ResizeSpriteByWidth(SpriteWidget _spr)
    {
        var width = _spr.Width;
        _spr.MakePixelPerfect();
        Resize(_spr, (float)width / _spr.Width);
    }

    private static void Resize(SpriteWidget sprite, float factor)
    {
        if (float.IsFinite(factor)) // otherwise there is no picture
            (sprite.Width, sprite.Height) = ((int)MathF.Round(sprite.Width * factor), (int)MathF.Round(sprite.Height * factor));
    }

    private static List<Widget> ActiveWidgets(SceneItem item)
    {
        var widgets = new List<Widget>();
        item.GetAllInChildren(widgets, inactive: false);
        return widgets;
    }
}
