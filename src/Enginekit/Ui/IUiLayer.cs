namespace Enginekit;

/// <summary>A panel or canvas. It owns everything below it in the hierarchy, down to the next layer.</summary>
internal interface IUiLayer;
