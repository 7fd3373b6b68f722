namespace Enginekit;

/// <summary>A panel or canvas: what lies below it on the way down, up to the next one, belongs to it.</summary>
internal interface IUiLayer;
