namespace Tactorix.Ui.Framework.Windows;

/// <summary>What a window is built with.</summary>
public enum WindowType
{
    /// <summary>Panels and widgets, ordered by their depth.</summary>
    WDGT = 0,

    /// <summary>Canvases, ordered by the hierarchy.</summary>
    CNVS = 1,

    All = 2,
}
