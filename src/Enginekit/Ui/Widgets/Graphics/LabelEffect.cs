namespace Enginekit;

/// <summary>What a label draws below its letters.</summary>
public enum LabelEffect
{
    None,
    Shadow,
    Outline,
}

/// <summary>What a label does with a text that doesn't fit.</summary>
public enum LabelOverflow
{
    /// <summary>The letters get smaller.</summary>
    Shrink,

    /// <summary>Lines without room are left out.</summary>
    Clip,

    /// <summary>The widget gets the size of the text, which is not wrapped.</summary>
    Resize,

    /// <summary>The widget keeps its width and gets as high as the text.</summary>
    ResizeHeight,
}

/// <summary>Stores a label's normal scale, and updates it when the label's font has changed.</summary>
public interface IScaleKeeper
{
    void UpdateNormalScale();
}
